// @vitest-environment node
import { afterAll, beforeAll, expect, test } from "vitest";
import { createSampleServer, type SampleServer } from "../../../server/createSampleServer";
import { pause } from "../../lib/pause";
import { createJellyfinClient } from "../createJellyfinClient";
import type { DisplayPreferences } from "../replies";

let server: SampleServer;
beforeAll(async () => {
  server = await createSampleServer();
});
afterAll(() => server.close());

/** Ben's document of that name, as one of his devices reads and changes it. */
const openDocument = async (deviceId: string, id: string) => {
  const client = createJellyfinClient({
    serverUrl: server.url,
    appName: "Velmoria",
    appVersion: "1",
    deviceName: deviceId,
    deviceId,
  });
  const { AccessToken, User } = await client.authenticate("Ben", "ben");
  client.setAccessToken(AccessToken);
  const document = { id, userId: User.Id, client: "velmoria-web" };
  const read = async () => (await client.getDisplayPreferences(document)).CustomPrefs;
  const save = (CustomPrefs: DisplayPreferences["CustomPrefs"]) =>
    client.updateDisplayPreferences({ ...document, preferences: { CustomPrefs } });
  return { read, save, add: async (entries: Record<string, string>) => save({ ...(await read()), ...entries }) };
};

const requestsFor = (id: string) => server.requests().filter(({ url }) => url.includes(`/${id}?`)).length;

test("two devices that save a document side by side lose nothing of what it held", async () => {
  const desk = await openDocument("desk", "shared");
  const phone = await openDocument("phone", "shared");
  await desk.save({ kept: "for years" });
  for (const laterMs of [0, 10, 20, 30, 40, 50, 60]) {
    const late = pause(laterMs).then(() => phone.add({ phone: String(laterMs) }));
    await Promise.all([desk.add({ desk: String(laterMs) }), late]);
    expect(await desk.read()).toMatchObject({ kept: "for years" });
  }
});

test("one device's requests for a document don't meet", async () => {
  const { read, save } = await openDocument("desk", "busy");
  await Promise.all([save({ value: "1" }), read(), save({ value: "2" }), read()]);
  expect(await read()).toEqual({ value: "2" });
  expect(requestsFor("busy")).toBe(5);
});

test("a document that was never written is answered at once, an emptied one as empty", async () => {
  const { read, save } = await openDocument("desk", "new");
  expect(await read()).toEqual({});
  expect(requestsFor("new")).toBe(1);
  await save({});
  expect(await read()).toEqual({});
});

test("a server that goes on failing has failed", async () => {
  const { read } = await openDocument("desk", "broken");
  server.control.fault({ path: "/DisplayPreferences/broken", status: 500 });
  await expect(read()).rejects.toThrow("Jellyfin request failed: 500");
  server.control.clearFaults();
  server.control.fault({ path: "/DisplayPreferences/broken", status: 403 });
  const before = requestsFor("broken");
  await expect(read()).rejects.toThrow("Jellyfin request failed: 403");
  expect(requestsFor("broken")).toBe(before + 1);
  server.control.clearFaults();
});
