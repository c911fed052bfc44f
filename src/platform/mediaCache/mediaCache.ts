/*
 * Keeps whole files in the browser's Cache Storage, each as a response under a made-up address
 * that ends in its name. The headers that `put` writes are what `size` and `list` read, so neither
 * has to load a file to describe it. `fetch` only downloads: the caller hands its blob to `put`.
 */
import type { MediaCache } from "./types";

const CACHE = "velmoria-media";
/** Nothing is ever asked for here: a name in the cache has to look like an address. */
const ADDRESS = "https://media.velmoria.invalid/";

const open = () => globalThis.caches.open(CACHE);

const fetchFile: MediaCache["fetch"] = async (url, onProgress) => {
  const response = await fetch(url);
  if (!response.ok || !response.body) throw new Error(`Couldn't download it (${response.status}).`);
  // A missing header or one that is no number becomes 0.
  const total = Number(response.headers.get("Content-Length")) || 0;
  const type = response.headers.get("Content-Type") ?? "application/octet-stream";
  const chunks: Uint8Array<ArrayBuffer>[] = [];
  let bytes = 0;
  const reader = response.body.getReader();
  for (let read = await reader.read(); !read.done; read = await reader.read()) {
    chunks.push(read.value);
    bytes += read.value.byteLength;
    onProgress(bytes, total);
  }
  return new Blob(chunks, { type });
};

const browserCache: MediaCache = {
  async size(name) {
    const kept = await (await open()).match(ADDRESS + name);
    // Undefined passes through for a name that isn't there, while a kept file without a length
    // gives 0, so the two stay apart.
    return kept && (Number(kept.headers.get("Content-Length")) || 0);
  },
  fetch: fetchFile,
  async put(name, file) {
    // A response made by hand gets no length or date by itself; without them `size` and `list`
    // would answer 0.
    const headers = { "Content-Type": file.type, "Content-Length": String(file.size), Date: new Date().toUTCString() };
    await (await open()).put(ADDRESS + name, new Response(file, { headers }));
  },
  get: async (name) => (await (await open()).match(ADDRESS + name))?.blob(),
  async delete(name) {
    await (await open()).delete(ADDRESS + name);
  },
  async list() {
    const cache = await open();
    const describe = async (request: Request) => {
      const date = (await cache.match(request))?.headers.get("Date");
      // A missing date parses to NaN and becomes 0, which makes the file look older than those
      // with a date.
      return { name: request.url.slice(ADDRESS.length), keptAt: Date.parse(date ?? "") || 0 };
    };
    return Promise.all((await cache.keys()).map(describe));
  },
};

/** None where the browser can't keep files, as on pages without https. */
export const mediaCache = (): MediaCache | undefined =>
  typeof window !== "undefined" && globalThis.caches ? browserCache : undefined;
