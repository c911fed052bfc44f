/*
 * A plugin reply of 429 must reject the source test with a MemberTvError whose wait comes from
 * Retry-After: "90" gives 90, and "soon", which is no number, gives null.
 */
import { expect, test } from "vitest";
import { testClient } from "../testing/testClient";
import { memberTvRoutes } from "./memberTvRoutes";

test.each([
  ["90", 90],
  ["soon", null],
])("after too many tests, the plugin asks to wait: %s", async (wait, retryAfterSec) => {
  const { client } = testClient(() => new Response("", { status: 429, headers: { "Retry-After": wait } }));
  const test = memberTvRoutes(client).testSource({ kind: "playlist", playlistUrl: "https://tv.example" });
  await expect(test).rejects.toMatchObject({ name: "MemberTvError", status: 429, said: null, retryAfterSec });
});
