/*
 * These tests check how old activity is worded, and how the account lists and signs out a user's
 * devices. The wording is tested directly with a fixed time. The other tests go through a test
 * account: `setUp` gives it answers for two requests and signs ana in, and each test then reads
 * the list or the requests that were sent.
 */
import { beforeEach, expect, test } from "vitest";
import { ageText } from "./signedInDevices";
import { createTestAccount } from "./testing/createTestAccount";

beforeEach(() => localStorage.clear());

/**
 * Months count from zero here, so 5 is June. A fixed time keeps the expected texts independent of
 * the day of the run.
 */
const now = Date.UTC(2025, 5, 1, 12);
/**
 * A negative number gives a time after `now`.
 */
const minutesAgo = (minutes: number) => new Date(now - minutes * 60_000).toISOString();

test.each([
  [undefined, ""],
  ["someday", ""],
  [minutesAgo(-5), "Now"], // the server's clock is ahead
  [minutesAgo(1), "Now"],
  [minutesAgo(59), "59 min ago"],
  [minutesAgo(90), "2 h ago"],
  [minutesAgo(1440), "1 day ago"],
])("an activity at %s was %j", (at, text) => {
  // 90 minutes are one and a half hours and must read "2 h ago", so cutting off the fraction would
  // fail.
  expect(ageText(at, now)).toBe(text);
});

const setUp = async (sessions: () => unknown) => {
  const account = await createTestAccount({ "GET /Sessions": sessions, "DELETE /Devices": () => undefined });
  await account.source.signIn("https://home.example", "ana", "secret");
  return { ...account, ownDevice: account.services.clientDeviceId() };
};

test("a user sees their own devices, this one marked", async () => {
  // Ben's session must drop out, and the one without a `DeviceName` still needs a name to show.
  const { source, ownDevice } = await setUp(() => [
    { Id: "1", UserId: "ana", DeviceId: "tv", DeviceName: "TV", Client: "VelmoriaNative" },
    { Id: "2", UserId: "ben", DeviceId: "phone" },
    { Id: "3", UserId: "ana", DeviceId: ownDevice },
  ]);
  expect(await source.getSignedInDevices()).toMatchObject([
    { id: "tv", key: "1", name: "TV", client: "Velmoria", current: false },
    { id: ownDevice, name: "Device", current: true },
  ]);
});

test("a device that the server doesn't list yet stands among the others", async () => {
  const { source } = await setUp(() => [{ Id: "1", UserId: "ana", DeviceId: "tv", DeviceName: "TV" }]);
  expect((await source.getSignedInDevices()).map(({ name }) => name)).toEqual(["This browser", "TV"]);
});

test("without an answer this device stands alone, and can't be signed out as another", async () => {
  // The failed request counts as an empty list and doesn't reach the caller as an error.
  const { source, servers, ownDevice } = await setUp(() => new Response("", { status: 500 }));
  const [device, ...others] = await source.getSignedInDevices();
  expect([device?.name, others]).toEqual(["This browser", []]);

  for (const id of ["", device!.id, ownDevice]) {
    await expect(source.signOutDevice(id)).rejects.toThrow("This device signs out with the Sign out button above.");
  }
  await source.signOutDevice("tv");
  // Only "tv" was sent: the three ids above are refused before any request.
  expect(servers.sent.filter(({ line }) => line.startsWith("DELETE")).map(({ query }) => query.get("id"))).toEqual([
    "tv",
  ]);
});
