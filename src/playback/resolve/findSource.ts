import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { JellyfinClient } from "../../jellyfin/JellyfinClient";
import type { VersionSources } from "../versions/createVersionSources";

type Wanted = { titleId: string; episodeId?: string; versionId?: string };

type PlayableSource = {
  /** The item through which the version plays. */
  itemId: string;
  source: JellyfinMediaSource;
  playSessionId?: string;
};

/** The version that the user chose, or else the best one, as the server is ready to play it now. */
export const findSource = async (
  loadSources: VersionSources["loadSources"],
  client: JellyfinClient,
  userId: string,
  { titleId, episodeId, versionId }: Wanted,
): Promise<PlayableSource> => {
  const isChosen = ({ Id }: JellyfinMediaSource) => Id === versionId;
  let versions = await loadSources(titleId, episodeId);
  if (versionId && !versions.sources.some(isChosen)) {
    versions = await loadSources(titleId, episodeId, { needFull: true });
  }
  const listed = versions.sources.find(isChosen) ?? versions.sources[0];
  if (!listed) throw new Error("No playable version found.");

  const itemId = listed.VelmoriaPlaybackItemId ?? versions.itemId;
  const info = await client
    .getPlaybackInfo(itemId, userId, { isPlayback: true, mediaSourceId: listed.Id })
    .catch(() => undefined);
  const answered = info?.MediaSources?.find(({ Id }) => Id === listed.Id) ?? info?.MediaSources?.[0];
  return { itemId, source: { ...listed, ...answered }, playSessionId: info?.PlaySessionId ?? versions.playSessionId };
};
