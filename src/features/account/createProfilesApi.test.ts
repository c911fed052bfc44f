/*
 * Drives the profile operations end to end against a fake server that keeps its own set of valid
 * tokens. The tests start from accounts signed in on one device, then switch, lock, leave or
 * remove profiles, and check three places: the open session, the stored profiles and the server's
 * tokens. A token can be gone from one side and still exist on the other, and many cases are built
 * by breaking just one side. Tabs and restarts are played by creating further accounts over the
 * same storage and credentials.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { StorageListener } from "../../platform/storage/types";
import { memoryCredentials } from "../../platform/testing/memoryCredentials";
import { memoryStorage } from "../../platform/testing/memoryStorage";
import { TOKEN_SERVICE_PREFIX } from "../../session/createTokenStore";
import { openProfile } from "../../session/openSession";
import { PROFILES_KEY } from "../../session/profiles/profilesDocument";
import { createTestServices } from "../../session/testing/createTestServices";
import { createTestAccount } from "./testing/createTestAccount";

// Some cases put their page storage, or keys of their own, in the real localStorage, which would
// otherwise carry over to the next test.
beforeEach(() => localStorage.clear());
afterEach(() => void vi.useRealTimers());

const home = "https://home.example";
const anaId = `${home}|ana`;
const benId = `${home}|ben`;

/** Ben signed in first, then Ana, whose session is open. */
const setUp = async (options = {}) => {
  const account = await createTestAccount({}, options);
  // The order counts: the last to sign in has the open session, and the tiles keep Ben first.
  for (const user of ["ben", "ana"]) await account.source.signIn(home, user, "secret");
  const tokenOf = (id: string) => account.services.profilesStore.getState().tokenOf(id);
  const openUser = () => account.session().userId;
  return { ...account, tokenOf, openUser };
};

/** Ben has a PIN, as he would have set it in his own session. */
const lockBen = async ({ source }: Awaited<ReturnType<typeof setUp>>) => {
  // A PIN is set for the open profile only, so Ben has to be inside first. Going back to Ana needs
  // no PIN, as she has none.
  await source.switchProfile(benId);
  await source.setProfilePin("0123");
  await source.switchProfile(anaId);
};

test("another profile opens with its own token, and nothing of the first user remains", async () => {
  const { source, context, session, tokenOf, emitted } = await setUp();
  // The kept set and the started read stand for Ana's data: the switch has to empty the one and
  // outdate the other, or a late answer of hers could land in Ben's session.
  const known = context.keep(new Set(["of ana"]));
  const read = context.startRead();
  emitted.length = 0;
  expect(await source.switchProfile(benId)).toBe(true);
  expect(session()).toMatchObject({ userId: "ben", token: await tokenOf(benId) });
  expect([known.size, context.isCurrent(read)]).toEqual([0, false]);
  expect(emitted).toContainEqual([]);
  expect(source.getProfiles().map(({ id, active }) => [id, active])).toEqual([
    [benId, true],
    [anaId, false],
  ]);
});

test("a profile whose token its server refuses is signed out; one that can't be asked opens", async () => {
  const { source, servers, tokenOf, openUser } = await setUp();
  const token = await tokenOf(benId);
  // Only the server forgets the token. The device still holds it, so the switch has to ask, hears
  // "rejected" and marks the profile as signed out.
  servers.tokens.delete(token!);
  expect(await source.switchProfile(benId)).toBe(false);
  expect(source.getProfiles()).toContainEqual(expect.objectContaining({ id: benId, signedOut: true }));
  // The second attempt sends nothing: a signed-out profile without a PIN is turned away before its
  // token is checked.
  const sent = servers.sent.length;
  expect(await source.switchProfile(benId)).toBe(false);
  expect([servers.sent.length, openUser()]).toEqual([sent, "ana"]);

  await source.signIn(home, "ben", "secret", benId);
  // Ana's token can't be checked now. Only a clear refusal keeps a profile shut, so she gets in.
  vi.stubGlobal("fetch", () => Promise.reject(new TypeError("Failed to fetch")));
  expect(await source.switchProfile(anaId)).toBe(true);
});

test("without its server, a profile whose session was ended opens by its PIN alone, until the server answers", async () => {
  const account = await setUp();
  const { source, servers, services, openUser, tokenOf } = account;
  await lockBen(account);
  // Both sessions have ended on the server and on the device, but only Ben has a PIN. The token is
  // read first because marking the profile needs it.
  for (const id of [anaId, benId]) {
    const token = (await tokenOf(id))!;
    servers.tokens.delete(token);
    await services.profilesStore.getState().markSignedOut(id, token);
  }
  // With no profile open, neither of the two can pass as the one already inside.
  services.sessionStore.getState().signOut();
  await source.checkProfilePin(benId, "0123");
  // The server is there and refuses the token, so the right PIN isn't enough. This attempt also
  // uses up the PIN that was entered.
  expect(await source.switchProfile(benId)).toBe(false);

  const answer = fetch;
  vi.stubGlobal("fetch", () => Promise.reject(new TypeError("Failed to fetch")));
  // Ana fails for want of a PIN, Ben because his entry was spent on the attempt before. He has to
  // enter it again to get in.
  expect([await source.switchProfile(anaId), await source.switchProfile(benId)]).toEqual([false, false]);
  await source.checkProfilePin(benId, "0123");
  expect(await source.switchProfile(benId)).toBe(true);
  expect(openUser()).toBe("ben");

  vi.stubGlobal("fetch", answer);
  // Any request will do: the server's refusal is what ends the session that was opened offline.
  // The call's own failure doesn't matter here.
  await services
    .getJellyfinClient()
    .getCurrentUser()
    .catch(() => {});
  await expect.poll(openUser).toBeNull();
});

test.each([
  ["lost", true],
  ["made unreadable", false],
])("a profile whose token the device has %s can be signed in again", async (_how, isLost) => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  // The test holds on to the credentials so that it can break them after both users have signed
  // in.
  const credentials = memoryCredentials();
  const { source } = await setUp({ services: await createTestServices({ credentials }) });
  if (isLost) credentials.texts.clear();
  else credentials.broken.reading = true;
  expect(await source.switchProfile(benId)).toBe(false);
  expect(source.getProfiles()).toContainEqual(expect.objectContaining({ id: benId, signedOut: true }));
  // Passing the profile's id signs in to the existing profile.
  expect(await source.signIn(home, "ben", "secret", benId)).toMatchObject({ userId: "ben" });
});

test("a token that can't be read for a moment isn't lost", async () => {
  const credentials = memoryCredentials();
  const { source } = await setUp({ services: await createTestServices({ credentials }) });
  const { read } = credentials;
  let failures = 1;
  credentials.read = async (service) => {
    // Ben's key is compared first, so reads of other tokens don't use up the failure. His first
    // read sees 1 > 0 and throws, the next sees 0 > 0 and goes through.
    if (service === TOKEN_SERVICE_PREFIX + benId && failures-- > 0) throw new Error("The device is waking up.");
    return read(service);
  };
  expect(await source.switchProfile(benId)).toBe(true);
});

test("a PIN opens a profile once, and isn't asked for the open one", async () => {
  const account = await setUp();
  const { source, openUser } = account;
  await lockBen(account);
  expect(await source.switchProfile(benId)).toBe(false);
  expect(await source.checkProfilePin(benId, "9999")).toMatchObject({ ok: false });
  expect(await source.switchProfile(benId)).toBe(false);
  expect(await source.checkProfilePin(benId, "0123")).toEqual({ ok: true });
  expect(await source.switchProfile(benId)).toBe(true);

  await source.checkProfilePin(benId, "0123"); // asked at the start, for the open profile
  await source.switchProfile(anaId);
  // A PIN entered for the profile that is already open isn't noted, so it can't serve as a way
  // back in after Ana has taken over.
  expect(await source.switchProfile(benId)).toBe(false);
  expect(openUser()).toBe("ana");
});

test("a locked profile is open from its PIN until somebody leaves it, in every tab", async () => {
  const listeners: StorageListener[] = [];
  // Shared storage and credentials make the accounts below tabs of one device.
  const device = { storage: memoryStorage(), credentials: memoryCredentials() };
  const openTab = async () =>
    createTestAccount(
      {},
      { services: await createTestServices({ ...device, watchStorage: (listener) => void listeners.push(listener) }) },
    );
  const one = await openTab();
  await one.source.signIn(home, "ana", "secret");
  const other = await openTab();
  expect(other.source.getSession()).toMatchObject({ userId: "ana" });
  await one.source.leaveProfile(); // without a PIN it stays open
  await one.source.setProfilePin("0123");

  // A tab that starts after the PIN was set finds no open session, though the older tabs are still
  // inside.
  const started = await openTab();
  expect([started.session().token, started.session().userId]).toEqual([null, null]);
  // Opens the profile directly, past the PIN check that switchProfile makes.
  await openProfile(started.services, anaId);
  const users = () => [one, other, started].map(({ source }) => source.getSession()?.userId);
  expect(users()).toEqual(["ana", "ana", "ana"]);
  await started.source.leaveProfile();
  // The memory storage is told by hand to the tabs: each listener hears that the profiles have
  // changed, as another tab's write would announce it.
  for (const hear of listeners) hear(PROFILES_KEY);
  await expect.poll(users).toEqual([undefined, undefined, undefined]);
  expect(await one.source.switchProfile(anaId)).toBe(false);
  // Leaving isn't signing out: the token stays, so the PIN is enough to come back.
  expect(await one.services.profilesStore.getState().tokenOf(anaId)).toBeTruthy();
});

test("a PIN changes only for those who know it", async () => {
  const { source } = await setUp();
  const isLocked = () => source.getProfiles().find(({ id }) => id === anaId)?.locked;
  await expect(source.setProfilePin("12a4")).rejects.toThrow("A PIN is 4 digits.");
  expect(await source.setProfilePin("0123")).toEqual({ ok: true });
  // A missing PIN throws, while a wrong one comes back as a result that isn't ok. In both cases
  // the lock stays.
  await expect(source.setProfilePin(null)).rejects.toThrow("The current PIN is needed.");
  expect(await source.setProfilePin(null, "9999")).toMatchObject({ ok: false });
  expect(isLocked()).toBe(true);
  expect(await source.setProfilePin(null, "0123")).toEqual({ ok: true });
  expect(isLocked()).toBe(false);
});

test("signing out ends the token on the server and takes the user's data off the device", async () => {
  // The first removal fails on purpose, to show that the opened pages and saved screens after it
  // are removed all the same.
  const forget = vi.fn().mockRejectedValueOnce(new Error("full"));
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const { source, servers, session, context, services } = await setUp({ ownedData: [{ what: "a download", forget }] });
  const { token } = session();
  context.queryStore.put("home", "of Ana");
  localStorage.setItem("velmoria:games-opened:home.example|ana", "1");
  await source.signOut();
  expect(session()).toMatchObject({ token: null, userId: null, serverUrl: home });
  expect(source.getProfiles().map(({ id }) => id)).toEqual([benId]);
  // The token is ended in the background, after signOut has returned, hence the polling.
  await expect.poll(() => servers.tokens.has(token!)).toBe(false);
  expect(services.getSessionNotice()).toBeNull();

  expect(forget).toHaveBeenCalledExactlyOnceWith({ serverUrl: home, userId: "ana" });
  expect(console.warn).toHaveBeenCalledWith("Profiles: couldn't remove a download of a removed profile.");
  expect(Object.keys(localStorage).filter((key) => key.includes("opened"))).toEqual([]);
  // Saved screens are read for whoever is signed in, so only Ana's return shows that hers are
  // really gone.
  await source.signIn(home, "ana", "secret");
  expect(await context.queryStore.get("home")).toBeUndefined();
});

test("a token that the device has lost is ended by the session itself", async () => {
  const { source, servers, session, services } = await setUp();
  const { token } = session();
  // With no token in the store, nothing can be set aside to be ended later. The open session has
  // to log out itself before it is cleared.
  vi.spyOn(services.profilesStore.getState(), "tokenOf").mockResolvedValue(null);
  await source.signOut();
  await expect.poll(() => servers.tokens.has(token!)).toBe(false);
});

test("everybody can be removed at once, the open profile last", async () => {
  const removed: string[] = [];
  const forget = async ({ userId }: { userId: string }) => removed.push(userId);
  const { source, servers, session } = await setUp({ ownedData: [{ what: "notes", forget }] });
  // Ben comes first in the list, so with him open the list's order and the expected order differ:
  // Ana goes first, then Ben.
  await source.switchProfile(benId);
  await source.removeAllProfiles();
  expect(removed).toEqual(["ana", "ben"]);
  expect([session().token, source.getProfiles()]).toEqual([null, []]);
  await expect.poll(() => servers.tokens.size).toBe(0);
});

test("what was done without a connection is sent while there is still a token for it", async () => {
  const tokens: (string | null)[] = [];
  const flushAll = vi.fn(async () => {});
  const account = await setUp({ offlineWork: [{ startAfterMs: 0, flushAll }] });
  const token = await account.tokenOf(anaId);
  // Notes which token the store holds at the moment of sending. It would be null if the profile
  // were retired first.
  flushAll.mockImplementation(async () => void tokens.push(await account.tokenOf(anaId)));
  await account.source.signOut();
  expect(tokens).toEqual([token]);

  vi.useFakeTimers();
  flushAll.mockReturnValue(new Promise(() => {})); // a server that never answers holds nobody
  // Not awaited yet: the removal waits on the fake clock, which has to move the full 3000 ms
  // before it goes on.
  const removal = account.source.removeProfile(benId);
  await vi.advanceTimersByTimeAsync(3000);
  await removal;
  expect(account.source.getProfiles()).toEqual([]);
});

test("a reload asks nobody who was inside; every other way into the app does", async () => {
  // Here sessionStorage stands for one tab, and only localStorage is cleared before each test.
  sessionStorage.clear();
  const device = { storage: memoryStorage(), credentials: memoryCredentials() };
  const open = async (how: string, tabStorage: Storage = sessionStorage) => {
    // The navigation type is how a start tells a reload from a new visit.
    vi.spyOn(performance, "getEntriesByType").mockReturnValue([{ type: how } as unknown as PerformanceEntry]);
    return createTestAccount({}, { services: await createTestServices({ ...device, tabStorage }) });
  };
  const asks = async (how: string) => (await open(how)).source.pickerAtStart();

  const { source } = await open("navigate");
  for (const user of ["ben", "ana"]) await source.signIn(home, user, "secret");
  expect([await asks("reload"), await asks("reload")]).toEqual([false, false]);

  // A restored tab, or a copy, comes with its storage. Nor does a reload of the picker let anybody in.
  expect([await asks("navigate"), await asks("reload")]).toEqual([true, true]);
  // Ana is still the open profile, but choosing her in the picker notes her as inside, so the next
  // reload doesn't ask.
  await (await open("reload")).source.switchProfile(anaId);
  expect(await asks("reload")).toBe(false);

  // Ben has taken over in another tab: this one would come back as his.
  const elsewhere = await open("navigate", localStorage);
  await openProfile(elsewhere.services, benId);
  expect(await asks("reload")).toBe(true);
});

test("a link opened in a new tab asks nobody who was inside, and no later tab passes for it", async () => {
  sessionStorage.clear();
  localStorage.clear();
  const device = { storage: memoryStorage(), credentials: memoryCredentials(), pageStorage: localStorage };
  // Without a tab storage, each account starts as a new tab that remembers nobody.
  const open = async (tabStorage?: Storage) =>
    createTestAccount({}, { services: await createTestServices({ ...device, tabStorage }) });
  const { source } = await open(sessionStorage);
  for (const user of ["ben", "ana"]) await source.signIn(home, user, "secret");
  expect((await open()).source.pickerAtStart()).toBe(true);

  vi.useFakeTimers();
  document.body.innerHTML = `<a href="#/title/1">Film</a>`;
  // A click with the middle button, which opens a link in a new tab.
  const openLink = () =>
    document.querySelector("a")?.dispatchEvent(new MouseEvent("auxclick", { button: 1, bubbles: true }));
  openLink();
  openLink();
  // Somebody else opens a tab of their own before the link's has loaded.
  expect((await open()).source.pickerAtStart()).toBe(true);
  location.hash = "#/title/1";
  const asked = [];
  for (let tab = 0; tab < 3; tab++) asked.push((await open()).source.pickerAtStart());
  // Two clicks let in two tabs at the link's address, one each. The third finds nothing left and
  // asks. The tab opened before at another address used up neither.
  expect(asked).toEqual([false, false, true]);
  openLink();
  // After 15 seconds a click no longer vouches for a new tab, and its note is gone from the
  // storage.
  vi.advanceTimersByTime(15_000);
  expect((await open()).source.pickerAtStart()).toBe(true);
  expect(localStorage.getItem("velmoria:tab-opening")).toBeNull();
  location.hash = "";
});

test("the app asks who is watching once a run", async () => {
  const { source } = await setUp();
  expect(source.pickerAtStart()).toBe(true);
  await source.removeAllProfiles();
  // The first answer is kept for the whole run, even when no profiles are left.
  expect(source.pickerAtStart()).toBe(true);
});
