import type { SyncedDownload } from "../../../source/contract/downloads";
import type { PublishedDevice } from "./syncDocuments";

/** What a device last told, and when. */
export type Published = { fingerprint: string; at: number };

/** Other devices drop what they haven't heard of for long, so a device speaks up even without news. */
const KEEPALIVE_MS = 6 * 60 * 60_000;

const PROGRESS_STEPS = 20;

/** The FNV-1a hash. */
const hashOf = (text: string) => {
  let hash = 2166136261;
  for (let place = 0; place < text.length; place += 1) hash = Math.imul(hash ^ text.charCodeAt(place), 16777619);
  return (hash >>> 0).toString(36);
};

/** Stays the same for as long as there is nothing new to tell. A transfer's progress is new every 5 %. */
export const publishFingerprint = (
  { id, name, platform, acceptsRequests }: PublishedDevice,
  rows: readonly SyncedDownload[],
) => {
  const keyOf = ({ titleId, episodeId = "" }: SyncedDownload) => `${titleId}|${episodeId}`;
  const lists = [...rows]
    .sort((one, other) => keyOf(one).localeCompare(keyOf(other)))
    .map(({ titleId, episodeId = "", name, episodeLabel = "", image = "", quality, state, progress = 0, sizeGb = 0 }) =>
      // biome-ignore format: as they stand in the text that is hashed
      [titleId, episodeId, name, episodeLabel, image, quality, state, Math.floor(progress * PROGRESS_STEPS), sizeGb],
    );
  const text = JSON.stringify([id, name, platform, acceptsRequests, lists]);
  return `${hashOf(text)}.${text.length.toString(36)}`;
};

/** A clock that was set back would silence the device until it has caught up. */
export const shouldPublish = (previous: Published | undefined, { fingerprint, at }: Published) =>
  !previous || previous.fingerprint !== fingerprint || at - previous.at >= KEEPALIVE_MS || at < previous.at;
