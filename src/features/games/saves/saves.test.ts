// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import { createSampleServer, type SampleServer } from "../../../../server/createSampleServer";
import { wait } from "../../../lib/wait";
import type { RomSaveTarget } from "../../../source/contract/gameSaves";
import { openDevice } from "../testing/openDevice";
import { isNewest } from "./newestSave";

/**
 * One server for all tests. It is reset before each, since they expect exact lists of saves, and
 * some set faults that have no `times`.
 */
let server: SampleServer;
beforeAll(async () => {
  server = await createSampleServer();
});
beforeEach(() => server.control.reset({}));
afterAll(() => server.close());

const SAVE = { kind: "save" } as const;
const RESUME = { kind: "resume" } as const;
const bytes = (text: string) => new TextEncoder().encode(text);

type Device = Awaited<ReturnType<typeof openDevice>>;

/**
 * All tests but one write to the game "rom" alone, so the id is fixed here.
 */
const read = async ({ api }: Device, target: RomSaveTarget = SAVE) =>
  new TextDecoder().decode(await api.readRomSave("rom", target));

/** All that the account holds, the current save first. */
const allSaves = async (device: Device) => {
  // The list gives only versions and times, so each save's bytes are read one by one;
  // `Promise.all` keeps the order of the history. Without a current save the answer is empty,
  // whatever the history holds.
  const { save, history } = await device.api.listRomSaves("rom");
  const earlier = history.map(({ version }) => read(device, { kind: "save", version }));
  return save ? [await read(device), ...(await Promise.all(earlier))] : [];
};

/** Times count in milliseconds here, and in minutes where people save. */
const later = () => wait(50);

/**
 * Leaves the device offline. The wait at the end gives whatever is saved next a later time, which
 * the order of saves depends on.
 */
const saveOffline = async (device: Device, text: string, target: typeof SAVE | typeof RESUME = SAVE) => {
  device.connect("offline");
  expect(await device.api.writeRomSave("rom", target, bytes(text))).toBe("pending");
  await later();
};

/**
 * Awaiting `flush` tells the test when the sending is over, so it can look at the account right
 * after.
 */
const comeBack = async (device: Device) => {
  device.connect("online");
  await device.flush();
};

const openTwo = () => Promise.all([openDevice(server, "phone"), openDevice(server, "tv")]);

// Both saves have the same owner, game and kind, and so the same key. The second replaces the
// first on the device, and the account never sees "one star", not even among the earlier saves.
test("a save made without a connection follows once there is one, the latest of several", async () => {
  const [phone, tv] = await openTwo();
  await saveOffline(phone, "one star");
  await saveOffline(phone, "two stars");
  const told: string[] = [];
  phone.context.subscribe((topics) => told.push(...topics));
  await comeBack(phone);
  expect(await allSaves(tv)).toEqual(["two stars"]);
  expect(told).toContain("games:saves:rom");
  expect(await phone.pending.owners()).toEqual([]);
});

test.each([0, 3_600_000])(
  "a device that comes back with an older save, its clock %i ms ahead, leaves the newer one in its place, and loses neither",
  async (ahead) => {
    const [phone, tv] = await openTwo();
    await saveOffline(phone, "on the train");
    // Puts the save back with the time a fast clock would have given it. An `at` that is given is
    // kept, and the key stays the same, so this replaces the entry.
    for (const save of await phone.pending.all(phone.context.owner()))
      await phone.pending.put({ ...save, at: save.at + ahead });
    // The server's clock then reads an hour less than the device's. A save marked T + 3,600,000
    // gets an offset of about -3,600,000 and counts as made at T, before the one on the sofa.
    // Without the offset it would go on top.
    const RequestReceptionTime = new Date(Date.now() - ahead).toISOString();
    server.control.fault({ path: "/GetUtcTime", status: 200, body: JSON.stringify({ RequestReceptionTime }) });
    await tv.api.writeRomSave("rom", SAVE, bytes("on the sofa"));
    await comeBack(phone);
    expect((await allSaves(tv)).slice(0, 2)).toEqual(["on the sofa", "on the train"]);
    expect(await phone.pending.owners()).toEqual([]);
  },
);

// The phone never heard of the sofa's save, so nothing tells what its own grew from, and the later
// time alone brings it on top.
test("a device that comes back with a newer save brings it on top", async () => {
  const [phone, tv] = await openTwo();
  phone.connect("offline");
  await tv.api.writeRomSave("rom", SAVE, bytes("on the sofa"));
  await later();
  await saveOffline(phone, "on the train");
  await comeBack(phone);
  expect(await allSaves(tv)).toEqual(["on the train", "on the sofa"]);
});

test("a connection that breaks while saves are put in order leaves the newer one on top in the end", async () => {
  const [phone, tv] = await openTwo();
  await saveOffline(phone, "on the train");
  await tv.api.writeRomSave("rom", SAVE, bytes("on the sofa"));
  // By then the phone's save is marked with `below` and uploaded, and only lifting the sofa's save
  // back fails. So the wrong one is on top after the first flush. The second finds its own bytes
  // in the account and uses the mark to restore the other, without a second upload.
  server.control.fault({ path: "/Velmoria/games/saves/restore", status: 503, times: 1 });
  await comeBack(phone);
  expect((await allSaves(tv))[0]).toBe("on the train");
  await phone.flush();
  expect((await allSaves(tv)).slice(0, 2)).toEqual(["on the sofa", "on the train"]);
});

// A repeated sending finds the same bytes as the current save and stops there, so the list holds
// the save once and the device lets go of it.
test("a save whose answer got lost isn't sent over again", async () => {
  const [phone, tv] = await openTwo();
  await saveOffline(phone, "on the train");
  phone.connect("loses answers");
  await phone.flush();
  await comeBack(phone);
  expect(await allSaves(tv)).toEqual(["on the train"]);
  expect(await phone.pending.owners()).toEqual([]);
});

test("a game that saves while an older save is still on its way has the last word", async () => {
  const [phone, tv] = await openTwo();
  await saveOffline(phone, "old");
  // The list takes 150 ms and the new save comes after about 50, while the old one still holds the
  // lane. The new one waits for its turn and so lands on top.
  server.control.fault({ path: "/Velmoria/games/saves/list", delayMs: 150, times: 1 });
  phone.connect("online");
  const flushed = phone.flush();
  await later();
  await phone.api.writeRomSave("rom", SAVE, bytes("new"));
  await flushed;
  expect((await allSaves(tv))[0]).toBe("new");
  expect(await phone.pending.owners()).toEqual([]);
});

// Resume points have no history: an older one is dropped without being uploaded, and a newer one
// replaces what is there.
test("of two resume points the newer stays, whichever device comes last", async () => {
  const [phone, tv] = await openTwo();
  await saveOffline(phone, "left the train", RESUME);
  await tv.api.writeRomSave("rom", RESUME, bytes("left the sofa"));
  await comeBack(phone);
  expect(await read(tv, RESUME)).toBe("left the sofa");
  await later();
  await saveOffline(phone, "left the bus", RESUME);
  // The resume point still waits on the device, so the picture joins it and both go up in one
  // flush.
  expect(await phone.api.writeRomSave("rom", { kind: "resume-shot" }, bytes("picture"))).toBe("pending");
  await comeBack(phone);
  expect(await read(tv, RESUME)).toBe("left the bus");
  expect(await read(tv, { kind: "resume-shot" })).toBe("picture");
});

test("a save that the server refuses for good holds back no other", async () => {
  const [phone, tv] = await openTwo();
  phone.connect("offline");
  await phone.api.writeRomSave("gone", SAVE, bytes("of a game that was removed"));
  await saveOffline(phone, "on the train");
  // The fault hits just one request for a list, that of "gone". A 404 is an answer, so the flush
  // goes on with the next save, and the refused one stays on the device.
  server.control.fault({ path: "/Velmoria/games/saves/list", status: 404, times: 1 });
  await comeBack(phone);
  expect(await allSaves(tv)).toEqual(["on the train"]);
  expect((await phone.pending.all(phone.context.owner())).map(({ romId }) => romId)).toEqual(["gone"]);
});

// Two ways to fail: a state is never kept on the device, and a save that the server answered with
// an error isn't either, so nothing is pending afterwards.
test("what can't wait on the device fails with the reason", async () => {
  const phone = await openDevice(server, "phone");
  phone.connect("offline");
  await expect(phone.api.writeRomSave("rom", { kind: "state", slot: 1 }, bytes("x"))).rejects.toThrow(
    "Failed to fetch",
  );
  phone.connect("online");
  server.control.fault({ path: "/Velmoria/games/saves/write", status: 507, body: { error: "The disk is full." } });
  await expect(phone.api.writeRomSave("rom", SAVE, bytes("x"))).rejects.toThrow("The disk is full.");
  expect(await phone.api.pendingRomSave("rom", "save")).toBeNull();
});

test("whoever deletes or restores a save doesn't meet the device's own copy again", async () => {
  const [phone, tv] = await openTwo();
  await tv.api.writeRomSave("rom", SAVE, bytes("first"));
  await tv.api.writeRomSave("rom", SAVE, bytes("second"));
  await later();
  await saveOffline(phone, "third");
  phone.connect("online");
  const { history } = await phone.api.listRomSaves("rom");
  // "second" is the current save, so the first of the history is "first". Restoring it sets
  // "third" aside, and the flush then puts that below the restored save, which is the later one.
  await phone.api.restoreRomSave("rom", history[0]!.version);
  await phone.flush();
  expect((await allSaves(tv)).slice(0, 2)).toEqual(["first", "third"]);

  await saveOffline(phone, "fourth");
  phone.connect("online");
  // Were "fourth" still waiting, the flush would find an account without a save and upload it at
  // once, and the deleted game would have one again.
  await phone.api.deleteRomSave("rom", SAVE);
  await phone.flush();
  expect(await allSaves(tv)).toEqual([]);
});

// The first two are older by their time, 1000 against 9000, and count as newest through what they
// grew from: the same bytes, or the same time. With other bytes or nothing known the time decides,
// and equal times, 9000 and 9000, speak for the device.
test("a clock that is behind doesn't make a save old that grew from the account's own", () => {
  const account = { updatedAt: 9000, data: bytes("a") };
  expect(isNewest({ at: 1000, follows: bytes("a") }, account)).toBe(true);
  expect(isNewest({ at: 1000, follows: 9000 }, account)).toBe(true);
  expect(isNewest({ at: 1000, follows: bytes("b") }, account)).toBe(false);
  expect(isNewest({ at: 1000 }, account)).toBe(false);
  expect(isNewest({ at: 9000 }, account)).toBe(true);
});
