import type { FetchedSound } from "./types";

/** Larger files would weigh on a television's memory. */
const LARGEST = 64 * 2 ** 20;

/** Fetches a song whole, so that a lost connection can't end it. Nothing where that isn't worth it. */
export const fetchSound = async (url: string, signal: AbortSignal): Promise<FetchedSound | undefined> => {
  const reply = await fetch(url, { signal });
  if (!reply.ok || Number(reply.headers.get("Content-Length")) > LARGEST) return void reply.body?.cancel();
  const address = URL.createObjectURL(await reply.blob());
  return { url: address, release: () => URL.revokeObjectURL(address) };
};
