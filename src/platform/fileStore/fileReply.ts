import type { FileReply, FileRequest } from "./types";

/** The headers that ask for a part of a file, and only of the file that the kept part came from. */
export const partHeaders = ({ from, most, modified }: FileRequest): Record<string, string> => ({
  ...((from > 0 || most !== undefined) && { Range: `bytes=${from}-${most === undefined ? "" : from + most - 1}` }),
  ...(from > 0 && modified && { "If-Range": modified }),
});

const numberOf = (text: string | null | undefined) => (text && /^\d+$/.test(text) ? Number(text) : null);

/** Judges a reply by its head, before anything of it is written. */
export const readReply = (
  request: FileRequest,
  status: number,
  header: (name: string) => string | null | undefined,
): FileReply & { length: number | null } => {
  const { from, most, total: known } = request;
  const length = numberOf(header("Content-Length"));
  const isRest = status === 206 && most === undefined;
  const stated = numberOf(header("Content-Range")?.split("/")[1]);
  const total = stated ?? (length !== null && (status === 200 || isRest) ? (status === 200 ? 0 : from) + length : null);
  const isPage = /^text\/html/i.test(header("Content-Type") ?? "");
  const isPart = status === 206 || (status === 200 && from === 0);
  const isOther = from > 0 && known !== undefined && total !== null && total !== known;
  return {
    status,
    taken: isPart && !isPage && !isOther,
    isPage,
    total,
    modified: header("Last-Modified") ?? undefined,
    length,
  };
};

/** Some engines end a broken reply as if it were whole. */
export const assertWhole = (received: number, length: number | null) => {
  if (length !== null && received !== length) throw new TypeError("network: the reply ended early");
};
