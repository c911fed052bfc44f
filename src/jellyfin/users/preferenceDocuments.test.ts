// @vitest-environment node
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from "vitest";
import { createSampleServer, type SampleServer } from "../../../server/createSampleServer";
import { wait } from "../../lib/wait";
import { createJellyfinClient } from "../createJellyfinClient";
import { JellyfinRequestError } from "../errors";
import type { DisplayPreferences } from "../replies";
import type { SendRequest } from "../request/createConnection";
import { createPreferenceDocuments } from "./createPreferenceDocuments";

/**
 * One server serves the tests that sign in; each of them opens a document of its own name, so
 * contents and request counts don't mix.
 */
let server: SampleServer;
beforeAll(async () => {
  server = await createSampleServer();
});
afterAll(() => server.close());

/** Ben's document of that name, as one of his devices reads and changes it. */
const openDocument = async (deviceId: string, id: string) => {
  // Each device signs in with its own client, so a queue kept by one client can't order the
  // requests of another.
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
  // A read and a save in two steps. Another device may save in between, and its entry is then
  // lost, since a save replaces the whole document.
  return { read, save, add: async (entries: Record<string, string>) => save({ ...(await read()), ...entries }) };
};

/**
 * Counts reads and saves alike, as both go to the same path.
 */
const requestsFor = (id: string) => server.requests().filter(({ url }) => url.includes(`/${id}?`)).length;

test("two devices that save a document side by side lose nothing of what it held", async () => {
  const desk = await openDocument("desk", "shared");
  const phone = await openDocument("phone", "shared");
  await desk.save({ kept: "for years" });
  // The growing delay shifts the phone's read and save against the desk's, to try different
  // overlaps.
  for (const laterMs of [0, 10, 20, 30, 40, 50, 60]) {
    const late = wait(laterMs).then(() => phone.add({ phone: String(laterMs) }));
    await Promise.all([desk.add({ desk: String(laterMs) }), late]);
    // Only `kept` is certain to survive: `desk` and `phone` may overwrite each other's latest
    // entry.
    expect(await desk.read()).toMatchObject({ kept: "for years" });
  }
});

test("one device's requests for a document don't meet", async () => {
  const { read, save } = await openDocument("desk", "busy");
  await Promise.all([save({ value: "1" }), read(), save({ value: "2" }), read()]);
  expect(await read()).toEqual({ value: "2" });
  // Four requests and the last read make five. A try repeated after a 500 would raise the count.
  expect(requestsFor("busy")).toBe(5);
});

test("a document that was never written is answered at once, an emptied one as empty", async () => {
  const { read, save } = await openDocument("desk", "new");
  expect(await read()).toEqual({});
  // A reply that looked half saved would have been asked for up to six times.
  expect(requestsFor("new")).toBe(1);
  await save({});
  expect(await read()).toEqual({});
  // One read, one save and one read. The save of nothing puts in the marker, so the emptied
  // document isn't taken for a half-saved one.
  expect(requestsFor("new")).toBe(3);
});

/** A document on a server that the test makes slow, by what it answers at each moment. */
const openSlow = () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  // `contentOf` drops `tvhome`, so this reads as the accent alone, while `emptied` has just the
  // sign of a save under way.
  const whole = { CustomPrefs: { tvhome: "", accent: "red" } };
  const emptied = { CustomPrefs: { tvhome: "" } };
  const request = vi.fn(async (): Promise<unknown> => whole);
  const documents = createPreferenceDocuments({ request: request as SendRequest });
  const read = async () => {
    const reading = documents.getDisplayPreferences({ id: "slow", userId: "ben", client: "velmoria-web" });
    // Turns a failure into its message before the clock moves, so that no rejection goes unhandled
    // meanwhile.
    const outcome = reading.then(
      ({ CustomPrefs }) => CustomPrefs,
      (error: Error) => error.message,
    );
    // Six tries have five pauses, 100 to 1600 ms, together 3100 ms and at most 4650 ms when
    // stretched by half.
    await vi.advanceTimersByTimeAsync(6000);
    return outcome;
  };
  return { request, read, whole, emptied };
};

test("a save that takes the server long never makes a document look empty", async () => {
  const { request, read, whole, emptied } = openSlow();
  // Even the shortest pauses add up to 1550 ms, so the last try comes after this moment.
  const savedAt = Date.now() + 1200;
  request.mockImplementation(async () => (Date.now() < savedAt ? emptied : whole));
  expect(await read()).toEqual({ accent: "red" });
  request.mockResolvedValue(emptied);
  // The content is known by now, but an empty document must stay so for 30 seconds before the
  // known content stands in for it.
  expect(await read()).toBe("The server is still saving this.");
  request.mockResolvedValue(whole);
  expect(await read()).toEqual({ accent: "red" });
});

test("what a broken save wiped comes back from a device that knows it, and holds up nobody for ever", async () => {
  for (const [isKnown, content] of [
    [true, { accent: "red" }],
    [false, {}],
  ]) {
    const { request, read, emptied } = openSlow();
    // This first read is what fills `known.content`. In the second round the documents are new and
    // know nothing, so the result is empty.
    if (isKnown) await read();
    request.mockResolvedValue(emptied);
    expect(await read()).toBe("The server is still saving this.");
    // The failed read noted when the emptiness began; from there, more than 30 seconds have passed
    // at the next read.
    await vi.advanceTimersByTimeAsync(30_000);
    expect(await read()).toEqual(content);
  }
});

// Only a 500 is tried again; another status is thrown at the first try.
test.each([
  [500, 6], // as of two requests at once
  [403, 1],
])("a server that goes on failing with %i has failed, after %i tries", async (status, tries) => {
  const { request, read } = openSlow();
  request.mockRejectedValue(new JellyfinRequestError(status, "/DisplayPreferences/slow", ""));
  expect(await read()).toMatch(`Jellyfin request failed: ${status}`);
  expect(request).toHaveBeenCalledTimes(tries);
});
