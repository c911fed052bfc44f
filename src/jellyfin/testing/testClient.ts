import { vi } from "vitest";
import { createJellyfinClient } from "../createJellyfinClient";
import type { JellyfinClientOptions } from "../request/createConnection";

export type SentRequest = {
  /** Method and path with query, below the server's address, without the name of the device that reads. */
  line: string;
  url: string;
  headers: Headers;
  body: unknown;
  signal?: AbortSignal | null;
};

/**
 * A signed-in client, and what it sends. `answer` gives the reply: a Response, a value to send as JSON, or undefined
 * for a reply without content; a promise that never settles stands for a silent server.
 */
export const testClient = (
  answer: (request: SentRequest) => unknown = () => ({}),
  options: Partial<JellyfinClientOptions> = {},
) => {
  const sent: SentRequest[] = [];
  vi.stubGlobal("fetch", async (url: string, { method = "GET", headers, body, signal }: RequestInit = {}) => {
    const request = {
      line: `${method} ${url.replace("https://media.test", "").replace(/[?&]deviceId=device-1$/, "")}`,
      url,
      headers: new Headers(headers),
      body: typeof body === "string" ? JSON.parse(body) : body,
      signal,
    };
    sent.push(request);
    const reply = await Promise.race([answer(request), aborted(signal)]);
    if (reply instanceof Response) return reply;
    return reply === undefined ? new Response(null, { status: 204 }) : new Response(JSON.stringify(reply));
  });
  const client = createJellyfinClient({
    serverUrl: "https://media.test",
    appName: "Velmoria",
    appVersion: "1.2.3",
    deviceName: "Firefox",
    deviceId: "device-1",
    ...options,
  });
  client.setAccessToken("secret-token");
  return { client, sent, lines: () => sent.map((request) => request.line) };
};

const aborted = (signal?: AbortSignal | null) =>
  new Promise((_, reject) => {
    signal?.addEventListener("abort", () => reject(new DOMException("Aborted", "AbortError")));
  });
