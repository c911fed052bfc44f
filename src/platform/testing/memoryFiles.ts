/*
 * Keeps files as byte arrays in a map, and lets `receive` fetch over real requests, resuming at
 * `from`. `bytesOf` makes reading, changing or removing a missing file throw, while `size` answers
 * 0 and `address` null. `held` is returned too, so a test can look at or plant bytes.
 */
import { assertWhole, partHeaders, readReply } from "../fileStore/fileReply";
import type { DeviceFiles } from "../fileStore/types";

/** A device's files for tests, which hold what real requests bring. */
export const memoryFiles = (portion?: number) => {
  const held = new Map<string, Uint8Array<ArrayBuffer>>();
  const bytesOf = (name: string) => {
    const bytes = held.get(name);
    if (!bytes) throw new Error("No such file");
    return bytes;
  };

  const files: DeviceFiles = {
    kind: "native",
    portion: () => portion,
    async receive(request) {
      const { name, url, from, signal, onProgress } = request;
      const response = await fetch(url, { headers: partHeaders(request), signal });
      const { length, ...reply } = readReply(request, response.status, (header) => response.headers.get(header));
      // When the reply isn't taken, the held bytes stay as they are and the count remains at
      // `from`.
      if (!reply.taken) return { ...reply, bytes: from };
      // Bytes beyond `from` are dropped, since the new pieces follow right there.
      const pieces = [(held.get(name) ?? new Uint8Array()).slice(0, from)];
      let bytes = from;
      try {
        for await (const piece of response.body as unknown as AsyncIterable<Uint8Array<ArrayBuffer>>) {
          pieces.push(piece);
          bytes += piece.length;
          onProgress?.(bytes, reply);
        }
      } finally {
        // Also runs when the stream breaks off, so what arrived is kept and a later call can go on
        // from it.
        held.set(name, new Uint8Array(await new Blob(pieces).arrayBuffer()));
      }
      assertWhole(bytes - from, length);
      return { ...reply, bytes };
    },
    size: async (name) => held.get(name)?.length ?? 0,
    address: async (name) => (held.has(name) ? `file:///${name}` : null),
    readText: async (name) => new TextDecoder().decode(bytesOf(name)),
    readBytes: async (name, from, to) => bytesOf(name).slice(from, to),
    writeText: async (name, text) => void held.set(name, new TextEncoder().encode(text)),
    async change(name, changes) {
      const before = bytesOf(name);
      // Changes may reach past the end: 4 bytes with 2 put at 3 give max(4, 5) = 5. Gaps stay
      // zero.
      const after = new Uint8Array(Math.max(before.length, ...changes.map(({ at, bytes }) => at + bytes.length)));
      after.set(before);
      for (const { at, bytes } of changes) after.set(bytes, at);
      held.set(name, after);
    },
    names: async () => [...held.keys()],
    remove: async (name) => {
      bytesOf(name);
      held.delete(name);
    },
    space: async () => ({ free: 6, total: 10 }),
  };
  return { files, held };
};
