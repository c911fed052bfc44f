import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { testClient } from "../testing/testClient";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("changes to the server, whatever text answers them", async () => {
  const { client, sent } = testClient(() => new Response("OK"));
  await client.installPackage({
    name: "Velmoria Companion",
    guid: "g",
    version: "1.0",
    repositoryUrl: "https://r.test/a?b",
  });
  await client.createLibrary({ name: "Films", collectionType: "movies", path: "/srv/films, old" });
  await client.setRepositories([{ Name: "R", Url: "https://r.test", Enabled: true }]);
  await client.restartServer();
  expect(sent.map(({ line, body }) => [line, body])).toEqual([
    [
      "POST /Packages/Installed/Velmoria%20Companion?assemblyGuid=g&version=1.0&repositoryUrl=https%3A%2F%2Fr.test%2Fa%3Fb",
      undefined,
    ],
    [
      "POST /Library/VirtualFolders?name=Films&collectionType=movies&refreshLibrary=true",
      { LibraryOptions: { EnableRealtimeMonitor: true, PathInfos: [{ Path: "/srv/films, old" }] } },
    ],
    ["POST /Repositories", [{ Name: "R", Url: "https://r.test", Enabled: true }]],
    ["POST /System/Restart", undefined],
  ]);
});

test("a restarting server is asked with a short time-out", async () => {
  const { client } = testClient(() => new Promise(() => {}));
  const failure = expect(client.getSystemInfo(5000)).rejects.toThrow("timed out after 5000ms: /System/Info");
  await vi.advanceTimersByTimeAsync(5000);
  await failure;
});
