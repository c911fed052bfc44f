import { expect, test } from "vitest";
import type { JellyfinClient } from "./createJellyfinClient";
import { testClient } from "./testing/testClient";

type Call = (client: JellyfinClient, id: string) => Promise<unknown>;

/** Ids come from links, files and other devices. */
const CALLS: [string, Call][] = [
  ["getItem", (client, id) => client.getItem(id, "u")],
  ["getItem's user", (client, id) => client.getItem("i", id)],
  ["getItems", (client, id) => client.getItems({ userId: id })],
  ["getPlaybackInfo", (client, id) => client.getPlaybackInfo(id, "u", { isPlayback: true })],
  ["getPluginTitle", (client, id) => client.getPluginTitle(id)],
  ["setPlayed", (client, id) => client.setPlayed("u", id, true)],
  ["sessionPlaystate", (client, id) => client.sessionPlaystate({ sessionId: id, command: "Stop" })],
  ["getPlaylistItems", (client, id) => client.getPlaylistItems("u", id)],
  ["installPackage", (client, id) => client.installPackage({ name: id, guid: "g", version: "1", repositoryUrl: "" })],
];

test.each(CALLS)("an id given to %s can't lead to another route", async (_, call) => {
  const { client, sent } = testClient();
  await call(client, "../System/Restart?");
  expect(new URL(sent[0]?.url ?? "").pathname).toContain("..%2FSystem%2FRestart%3F");

  await expect(call(client, "..")).rejects.toThrow('An id can\'t be "." or "..".');
  expect(sent).toHaveLength(1);
});
