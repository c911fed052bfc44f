// @vitest-environment node
import { createServer, type RequestListener } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, onTestFinished, test } from "vitest";
import { createJellyfinClient } from "../createJellyfinClient";

/**
 * Port 0 lets the system pick a free one, which is known only once the server listens; hence the
 * wait before the address is read.
 */
const serve = async (answer: RequestListener) => {
  const server = createServer(answer).listen(0, "127.0.0.1");
  onTestFinished(() => void server.close());
  await new Promise((resolve) => server.once("listening", resolve));
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
};

test("no password goes to another host, wherever a reply leads", async () => {
  const seen: unknown[] = [];
  const other = await serve(({ url }, reply) => {
    seen.push(url);
    reply.end("{}");
  });
  // A 307 keeps the method and the body, so a client that followed it would hand the password on.
  const serverUrl = await serve(({ url }, reply) => void reply.writeHead(307, { Location: other + url }).end());
  const identity = { appName: "Test", appVersion: "1", deviceName: "Test", deviceId: "test-1234" };
  await expect(createJellyfinClient({ serverUrl, ...identity }).authenticate("ana", "secret")).rejects.toThrow();
  // The failure alone doesn't prove enough: the other host must not have been asked at all.
  expect(seen).toEqual([]);
});
