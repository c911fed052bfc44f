/*
 * Downloads a file whole into a blob, chunk by chunk, so that progress can be told after each one.
 * It rejects on a status outside 200 to 299 or without a body.
 */
import type { MediaCache } from "./types";

export const fetchFile: MediaCache["fetch"] = async (url, onProgress) => {
  const response = await fetch(url);
  if (!response.ok || !response.body) throw new Error(`Couldn't download it (${response.status}).`);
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
