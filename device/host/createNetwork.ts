/*
 * Carries the app's requests over Node's fetch and reports each outcome as events that bear the
 * request's id. While a request runs, its controller waits under that id, so that an abort can
 * reach it. Request bodies and replies asked for as blobs pass through one map of buffers, which
 * the blob and file reader modules share; an entry stays until it is released.
 */
import type { Emit, Run } from "./AppCalls";

type Body = { string?: string; blob?: { blobId: string } };
type Request = { method: string; url: string; headers: HeadersInit; data: Body; responseType: string };

/** The network and the blobs that React Native's `fetch` stands on, over Node's own. */
export const createNetwork = ({ android, emit, run }: { android: boolean; emit: Emit; run: Run }) => {
  const blobs = new Map<string, Buffer>();
  const running = new Map<number, AbortController>();
  // Numbers kept replies and Apple's requests alike, so either series may have gaps. On Android
  // the caller brings the request's id.
  let lastId = 0;

  const keep = (bytes: Buffer) => {
    const blobId = `reply-${++lastId}`;
    blobs.set(blobId, bytes);
    return { blobId, offset: 0, size: bytes.length };
  };

  const ask = async (id: number, { method, url, headers, data, responseType }: Request) => {
    const aborting = new AbortController();
    running.set(id, aborting);
    // An empty string still counts as the body, since `??` passes over null and undefined only.
    const body = data.string ?? (data.blob && blobs.get(data.blob.blobId));
    try {
      const reply = await fetch(url, { method, headers, body: body as string | undefined, signal: aborting.signal });
      // The whole body is read before the first event, so a connection that breaks halfway yields
      // just the completion with its error.
      const bytes = Buffer.from(await reply.arrayBuffer());
      emit("didReceiveNetworkResponse", [id, reply.status, Object.fromEntries(reply.headers), reply.url]);
      emit("didReceiveNetworkData", [id, responseType === "blob" ? keep(bytes) : bytes.toString()]);
      emit("didCompleteNetworkResponse", [id, null, false]);
    } catch (error) {
      // Aborted requests end here too, because fetch rejects. A status such as 404 does not: it is
      // told as an ordinary response.
      emit("didCompleteNetworkResponse", [id, String(error), false]);
    } finally {
      running.delete(id);
    }
  };

  const sendOnAndroid = (
    method: string,
    url: string,
    id: number,
    headers: [string, string][],
    data: Body,
    responseType: string,
  ) => ask(id, { method, url, headers, data, responseType });

  const sendOnApple = (request: Request, tellId: (id: number) => void) => {
    const id = ++lastId;
    // The caller must know the id before any event carries it, hence before the request starts.
    run(() => tellId(id));
    return ask(id, request);
  };

  return {
    Networking: {
      sendRequest: android ? sendOnAndroid : sendOnApple,
      abortRequest: (id: number) => running.get(id)?.abort(),
    },
    BlobModule: {
      getConstants: () => ({ BLOB_URI_SCHEME: "content", BLOB_URI_HOST: "host" }),
      createFromParts: (parts: { data: string }[], id: string) =>
        void blobs.set(id, Buffer.from(parts.map(({ data }) => data).join(""))),
      release: (id: string) => void blobs.delete(id),
    },
    FileReaderModule: { readAsText: async ({ blobId }: { blobId: string }) => blobs.get(blobId)?.toString() },
  };
};
