import { fetchFile } from "./fetchFile";
import type { MediaCache } from "./types";

const CACHE = "velmoria-media";
/** Nothing is ever asked for here: a name in the cache has to look like an address. */
const ADDRESS = "https://media.velmoria.invalid/";

const open = () => globalThis.caches.open(CACHE);

const browserCache: MediaCache = {
  async size(name) {
    const kept = await (await open()).match(ADDRESS + name);
    return kept && (Number(kept.headers.get("Content-Length")) || 0);
  },
  fetch: fetchFile,
  async put(name, file) {
    const headers = { "Content-Type": file.type, "Content-Length": String(file.size) };
    await (await open()).put(ADDRESS + name, new Response(file, { headers }));
  },
  get: async (name) => (await (await open()).match(ADDRESS + name))?.blob(),
  async delete(name) {
    await (await open()).delete(ADDRESS + name);
  },
};

/** None where the browser can't keep files, as on pages without https. */
export const mediaCache = (): MediaCache | undefined =>
  typeof window !== "undefined" && globalThis.caches ? browserCache : undefined;
