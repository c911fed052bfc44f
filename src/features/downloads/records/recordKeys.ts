import { ownerOf } from "../../../session/ownerKey";
import type { DownloadRecord } from "./DownloadRecord";

export const downloadIdFor = (serverUrl: string, userId: string, itemId: string) =>
  `${ownerOf(serverUrl, userId)}|${itemId}`;

/** The djb2 hash: earlier releases named their files by it. */
export const hashKey = (id: string) => {
  let hash = 5381;
  for (let place = 0; place < id.length; place += 1) hash = (Math.imul(hash, 33) + id.charCodeAt(place)) >>> 0;
  return hash.toString(36);
};

/** The names of a download's files. Apple's player goes by their endings. */
export const fileKeysOf = (id: string) => {
  const hash = hashKey(id);
  return {
    fileKey: `v-${hash}.mp4`,
    posterKey: `p-${hash}.jpg`,
    subtitleKey: (trackId: string) => `s-${hash}-${trackId}.json`,
  };
};

/** The title on whose page a download stands. */
export const titleIdOf = ({ seriesId, itemId }: Pick<DownloadRecord, "seriesId" | "itemId">) => seriesId ?? itemId;
