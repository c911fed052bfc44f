import { refused } from "../../../lib/refused";
import type { DeviceFiles, ReceivedFile } from "../../../platform/fileStore/types";
import type { TransferRequest } from "./DownloadStorage";

const CANT_RESUME = "The server can't resume this download; retry to start it again.";
const NOT_A_FILM = "Something between you and the server answered in its place. Retry once you are through.";

const NOT_IN_FILE = 416;

const stopped = () => Object.assign(new Error("Download paused."), { name: "AbortError" });

/** Brings a file to this device, or the rest of it. Bytes of two files are never mixed, whatever the server does. */
export const transferFile = async (
  files: DeviceFiles,
  name: string,
  { url, resumeFrom, signal, onProgress, inParts = false, ...known }: TransferRequest,
): Promise<number> => {
  // Of a file without a date or a length nobody can say whether it is still the same.
  const isKnown = known.modified !== undefined || known.totalBytes !== undefined;
  const start = resumeFrom > 0 && isKnown ? Math.min(await files.size(name), resumeFrom) : 0;
  let { totalBytes: total, modified } = start > 0 ? known : {};
  let bytes = start;
  // Only its date tells for each part that it comes from the same file; all the rest at once has a length to compare.
  let byParts = inParts && (start === 0 || modified !== undefined);

  const ask = async (most: number | undefined) => {
    const request = { name, url, from: bytes, most, modified, total, signal };
    return files.receive({
      ...request,
      onProgress: (held, reply) => onProgress(held, reply.total ?? total ?? null, reply.modified ?? modified),
    });
  };

  const refuse = async ({ status, isPage }: ReceivedFile) => {
    const isOtherFile = bytes > 0 && (status < 300 || status === NOT_IN_FILE);
    if (isPage && status < 300) throw new Error(NOT_A_FILM);
    if (!isOtherFile) throw refused(`Download failed (${status}).`, status);
    await files.remove(name).catch(() => {});
    throw new Error(CANT_RESUME);
  };

  const transfer = async () => {
    for (;;) {
      const most = byParts ? files.portion(bytes) : undefined;
      const reply = await ask(most);
      const isEnd =
        reply.status === NOT_IN_FILE && bytes > 0 && (total === undefined ? Boolean(modified) : total === bytes);
      if (isEnd) return;
      if (!reply.taken) await refuse(reply);
      const received = reply.bytes - bytes;
      modified ??= reply.modified;
      total = reply.total ?? total;
      const isWhole = most === undefined || reply.status === 200 || received < most || reply.bytes === total;
      byParts = modified !== undefined;
      bytes = isWhole || byParts || total !== undefined ? reply.bytes : 0;
      if (isWhole) return;
    }
  };

  try {
    if (signal.aborted) throw stopped();
    await transfer();
  } catch (error) {
    throw signal.aborted ? stopped() : error;
  }
  return bytes;
};
