import { playedLast } from "../../catalog/mediaSources/ownItem";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import { errorStatus } from "../../jellyfin/errors";
import type { JellyfinItem, JellyfinMediaSource } from "../../jellyfin/items";
import type { PlaybackInfo } from "../../jellyfin/replies";
import type { VersionSources } from "../versions/createVersionSources";

const NOTHING: PlaybackInfo = { MediaSources: [] };
/** In an address for whoever may not have the file as it is, since an administrator limits those outside. */
const LIMIT = /[?&]VideoBitrate=(\d+).*ContainerBitrateExceedsLimit/;

type Wanted = {
  titleId: string;
  episodeId?: string;
  versionId?: string;
  /** Of the user's own item, with the version played last marked. */
  ownItem: Promise<JellyfinItem | undefined>;
  ahead?: boolean;
};

type PlayableSource = {
  /** The item through which the version plays. */
  itemId: string;
  source: JellyfinMediaSource;
  playSessionId?: string;
  /** The most bits per second that the server allows, where the file has more. */
  mostBps?: number;
};

/** The version that the user chose, else the one played last, else the best, as the server is ready to play it now. */
export const findSource = async (
  { loadSources, forgetVersions }: Pick<VersionSources, "loadSources" | "forgetVersions">,
  client: JellyfinClient,
  userId: string,
  { titleId, episodeId, versionId, ownItem, ahead = false }: Wanted,
): Promise<PlayableSource> => {
  const playedLastOf = async (sources: readonly JellyfinMediaSource[]) => {
    if (sources.length < 2) return undefined;
    const last = playedLast((await ownItem) ?? {});
    return sources.find(({ Id }) => Id === last?.Id);
  };
  const isChosen = ({ Id }: JellyfinMediaSource) => Id === versionId;

  /** The limits are asked for apart: with them, the server no longer tells what the account may have converted. */
  const ask = (itemId: string) =>
    Promise.all([
      client.getPlaybackInfo(itemId, userId, { isPlayback: true, onlyAsks: ahead }).catch((error) => {
        // Outside the hours in which an account may be used, the stream would be refused as well.
        if (errorStatus(error) === 403) throw error;
        return errorStatus(error) === 404 ? NOTHING : undefined;
      }),
      client.getPlaybackInfo(itemId, userId, { isPlayback: true, playsAll: true, onlyAsks: true }).catch(() => NOTHING),
    ]);

  const find = async () => {
    const ownId = episodeId ?? titleId;
    // Nearly every version plays through the item itself: nobody has to wait for the list of them first.
    const own = ask(ownId);
    own.catch(() => {}); // The list of versions may fail first.
    let versions = await loadSources(titleId, episodeId);
    if (versionId && !versions.sources.some(isChosen)) {
      versions = await loadSources(titleId, episodeId, { needFull: true });
    }
    const listed = versions.sources.find(isChosen) ?? (await playedLastOf(versions.sources)) ?? versions.sources[0];
    if (!listed) throw new Error("No playable version found.");

    const itemId = listed.VelmoriaPlaybackItemId ?? versions.itemId;
    const [info, limited] = await (itemId === ownId ? own : ask(itemId));
    const sourceIn = ({ MediaSources }: PlaybackInfo) => MediaSources?.find(({ Id }) => Id === listed.Id);
    const answered = info && sourceIn(info);
    return {
      isGone: info !== undefined && !answered,
      itemId,
      // Of what is still being recorded, the server answers the part so far, as if that were all.
      source: { ...listed, ...(answered ?? { ...info?.MediaSources?.[0], Type: listed.Type }) },
      playSessionId: info?.PlaySessionId ?? versions.playSessionId,
      mostBps: Number(LIMIT.exec(sourceIn(limited)?.TranscodingUrl ?? "")?.[1]) || undefined,
    };
  };

  let found = await find();
  if (found.isGone) {
    // The file was replaced since the versions were listed, or deleted.
    forgetVersions(episodeId ?? titleId);
    found = await find().catch((error) => {
      throw errorStatus(error) === 404 ? new Error("The server doesn't have this any more.") : error;
    });
  }
  if (found.source.Type === "Placeholder") throw new Error("This is still being recorded. It plays once it's over.");
  if (ahead && found.source.RequiresOpening) throw new Error("The server opens this only for whoever plays it.");
  return found;
};
