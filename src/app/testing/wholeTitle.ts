import { expect } from "vitest";
import type { Source } from "../../source/contract/Source";

/** A title once all its parts are there, as its page asks for it. */
export const wholeTitle = async (source: Source, id: string) => {
  await expect.poll(async () => (await source.getTitle(id)).loading, { timeout: 15_000 }).toBeUndefined();
  return source.getTitle(id);
};
