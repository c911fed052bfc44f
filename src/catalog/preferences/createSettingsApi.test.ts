/*
 * Runs the settings API against a small server in memory and checks what is shown, what is
 * written, and what survives when devices, tabs, users or lost connections get in each other's
 * way. setUp makes one server and one device storage; `restart` opens a further context over the
 * same two, as a new start of the app or as a second tab. Tests play another device by assigning
 * to `server` directly, and read the outcome from `saved`, which looks past the API. Those that
 * use fake timers bring the real ones back when they finish.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import { JellyfinRequestError } from "../../jellyfin/errors";
import type { DisplayPreferences } from "../../jellyfin/replies";
import { memoryStorage } from "../../platform/testing/memoryStorage";
import type { Settings } from "../../source/contract/settings";
import { defaultSettings, recommendedHomeRows } from "../../source/defaultSettings";
import { APP_PREFS_ID, NEXT_PREFS_ID, PREFS_UNAVAILABLE } from "../../source/preferenceDocuments";
import { createTestContext } from "../../source/testing/createTestContext";
import { deferred } from "../../source/testing/deferred";
import { createSettingsApi } from "./createSettingsApi";

/**
 * All settings travel as one JSON text under a single key, so for the server a change to one of
 * them replaces the whole text.
 */
const settingsDocument = (settings: Partial<Settings>): DisplayPreferences => ({
  CustomPrefs: { settings: JSON.stringify(settings) },
});

/** A server that keeps documents as the real one does: whole, by user and name. */
const setUp = (documents: Record<string, DisplayPreferences> = {}, session = {}) => {
  // A shallow copy: writes add or replace documents here without touching the object that a test
  // passed in.
  const server = { ...documents };
  const client = {
    getDisplayPreferences: vi.fn<JellyfinClient["getDisplayPreferences"]>(
      async ({ id, userId }) => server[`${userId} ${id}`] ?? {},
    ),
    updateDisplayPreferences: vi.fn<JellyfinClient["updateDisplayPreferences"]>(async ({ id, userId, preferences }) => {
      // Nothing is merged: an entry that the writer leaves out is gone. The tests of simultaneous
      // changes depend on this.
      server[`${userId} ${id}`] = preferences;
    }),
    // The counts of updated users further down, 3 and "2 of 3", come from this list.
    getUsers: async () => [{ Id: "ana" }, { Id: "ben" }, { Id: "eva" }],
  };
  // Shared by each start, so what one start puts into storage is there for the next.
  const device = { client, session, storage: memoryStorage() };
  const start = () => {
    const test = createTestContext(device);
    return { ...test, ...createSettingsApi(test.context) };
  };
  // A user without a settings document gives {}, so a test can tell "nothing written" from the
  // defaults.
  const saved = (userId = "ana"): Settings =>
    JSON.parse(server[`${userId} ${NEXT_PREFS_ID}`]?.CustomPrefs?.settings ?? "{}");
  return { ...start(), restart: start, server, client, saved };
};

/**
 * Keys in the form that the server above uses: the user, a blank, the document's name.
 */
const anaSettings = `ana ${NEXT_PREFS_ID}`;
const anaPrefs = `ana ${APP_PREFS_ID}`;

test("saved settings lie over the defaults, and new home rows join at the end", async () => {
  const { api } = setUp({
    [anaSettings]: settingsDocument({ accent: "red", homeRows: [{ id: "x", label: "X", enabled: false }] }),
  });
  const settings = await api.getSettings();
  expect(settings).toMatchObject({ accent: "red", theme: "glass-keycap" });
  // The stored row keeps its place in front, and all recommended rows follow, as none of them was
  // stored.
  expect(settings.homeRows.map(({ id }) => id)).toEqual(["x", ...recommendedHomeRows.map(({ id }) => id)]);
});

test("someone without settings gets the defaults, written with the first change", async () => {
  const { api, client, saved } = setUp({ [anaPrefs]: { CustomPrefs: { preferredAudio: "jpn" } } });
  // The earlier client's code "jpn" arrives as the name that settings use. Reading alone must not
  // write, so the update is checked before the first save.
  expect(await api.getSettings()).toEqual({ ...defaultSettings, audioLanguage: "Japanese" });
  expect(client.updateDisplayPreferences).not.toHaveBeenCalled();
  await api.saveSettings({ density: "compact" });
  // The first change writes the full set, with the language taken over from the earlier client,
  // not just the density.
  expect(saved()).toEqual({ ...defaultSettings, audioLanguage: "Japanese", density: "compact" });
});

test.each([
  ["a text that was cut short", '{"accent":"red","homeRo'],
  ["a home row that is none", '{"homeRows":[null]}'],
])("%s doesn't keep settings from being changed", async (_what, settings) => {
  // The first text fails to parse; the second parses, but has null where a row belongs. In both
  // cases the unusable content counts for nothing, and the defaults with the change take its
  // place.
  const { api, saved } = setUp({ [anaSettings]: { CustomPrefs: { settings } } });
  await api.getSettings();
  await api.saveSettings({ density: "compact" });
  expect(saved()).toEqual({ ...defaultSettings, density: "compact" });
});

test("a change is on screen before the server has it", async () => {
  const { api, client, emitted } = setUp({ [anaSettings]: settingsDocument({}) });
  await api.getSettings();
  // The write stays open until `written` resolves, so what shows before then can't depend on the
  // server having taken it.
  const written = deferred<void>();
  client.updateDisplayPreferences.mockReturnValue(written.promise);
  const saving = api.saveSettings({ accent: "red" });
  await expect.poll(() => emitted).toEqual([[]]);
  expect(await api.getSettings()).toMatchObject({ accent: "red" });
  written.resolve();
  expect(await saving).toMatchObject({ accent: "red" });
});

test("quick changes reach the server one after another, and none is lost", async () => {
  const { api, client, saved } = setUp({ [anaSettings]: settingsDocument({}) });
  const update = client.updateDisplayPreferences.getMockImplementation();
  let writing = 0;
  // Two writes at once would bring the counter to 2. The timeout holds each write open long enough
  // for an overlap to show.
  client.updateDisplayPreferences.mockImplementation(async (document) => {
    writing += 1;
    expect(writing).toBe(1);
    await new Promise((resolve) => setTimeout(resolve));
    await update?.(document);
    writing -= 1;
  });
  await Promise.all([
    api.saveSettings({ accent: "red" }),
    api.saveSettings({ density: "compact" }),
    api.saveSettings({ accent: "blue" }),
  ]);
  // The accent was set twice and the later call holds; the density saved between the two must
  // still be there.
  expect(saved()).toMatchObject({ accent: "blue", density: "compact" });
});

test("what another device changed meanwhile survives, and shows", async () => {
  const { api, server, saved, emitted } = setUp({ [anaSettings]: settingsDocument({}) });
  await api.getSettings();
  // Comes after this device has read the document, so the save has to find the theme by reading
  // again.
  server[anaSettings] = settingsDocument({ theme: "midnight" });
  await api.saveSettings({ accent: "red" });
  expect(saved()).toMatchObject({ theme: "midnight", accent: "red" });
  expect(await api.getSettings()).toMatchObject({ theme: "midnight", accent: "red" });
  // One entry for the accent that shows at once, one for the theme that was found on the server.
  expect(emitted).toEqual([[], []]);
});

test("two devices that change settings at the same moment both keep their change", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { api, server, saved } = setUp({ [anaSettings]: settingsDocument({}) });
  await api.saveSettings({ accent: "red" });
  server[anaSettings] = settingsDocument({ theme: "midnight" }); // made from what was read before
  // The accent is looked for again after the save. The server now gives its default, a value held
  // before red was chosen, so this counts as an undone change and red is written once more.
  await vi.runAllTimersAsync();
  expect(saved()).toMatchObject({ theme: "midnight", accent: "red" });
  expect(await api.getSettings()).toMatchObject({ theme: "midnight", accent: "red" });

  // Read before the first of two quick changes, and written after the second.
  await api.saveSettings({ accent: "blue" });
  await api.saveSettings({ accent: "green" });
  // Red is among the values held before green was chosen. Finding it again means that the other
  // device wrote from an old reading, so green is sent again.
  server[anaSettings] = settingsDocument({ accent: "red" });
  await vi.runAllTimersAsync();
  expect(saved().accent).toBe("green");

  await api.saveSettings({ accent: "blue" });
  server[anaSettings] = settingsDocument({ accent: "pink" }); // the other's own choice
  // Pink is none of the values held earlier, and the server had already taken blue, so pink counts
  // as a newer choice and stays.
  await vi.runAllTimersAsync();
  expect(saved().accent).toBe("pink");
});

test("on a slow server, too, another device undoes nothing", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { api, client, server, saved } = setUp({ [anaSettings]: settingsDocument({}) });
  await api.getSettings();
  const read = client.getDisplayPreferences.getMockImplementation()!;
  client.getDisplayPreferences.mockImplementation(async (document) => {
    // The document is picked up first and handed over two seconds later, so it is already old when
    // it arrives. This is why settleChoices goes by the time of asking, not by that of the answer.
    const found = await read(document);
    await new Promise((resolve) => setTimeout(resolve, 2000));
    return found;
  });
  // Not awaited: the clock is a fake one, and the save can't finish until the test moves it on.
  void api.saveSettings({ accent: "red" });
  await vi.advanceTimersByTimeAsync(100);
  void api.saveSettings({ density: "compact" });
  // 2100 ms have now passed, so the first reading, which takes 2000, is over when the other device
  // writes.
  await vi.advanceTimersByTimeAsync(2000);
  server[anaSettings] = settingsDocument({ theme: "midnight" }); // made from what was read before
  await vi.runAllTimersAsync();
  expect(saved()).toMatchObject({ theme: "midnight", accent: "red", density: "compact" });
});

test("a change that the server refuses is told, stays on screen, and goes with the next one", async () => {
  const { api, client, saved } = setUp({ [anaSettings]: settingsDocument({}) });
  // The server answers and refuses, so the save rejects. A write that fails with a TypeError, as
  // for a lost connection, doesn't reject: see the test of choices made without one.
  client.updateDisplayPreferences.mockRejectedValueOnce(new JellyfinRequestError(500, "/DisplayPreferences", ""));
  await expect(api.saveSettings({ accent: "red" })).rejects.toThrow("500");
  expect(await api.getSettings()).toMatchObject({ accent: "red" });
  await api.saveSettings({ density: "compact" });
  // The accent goes along although this save names only the density: a refused choice stays open.
  expect(saved()).toMatchObject({ accent: "red", density: "compact" });
});

test("at the next start the settings are there at once, and what the server knows better follows", async () => {
  const { api, client, restart } = setUp({ [anaSettings]: settingsDocument({ accent: "red" }) });
  await api.getSettings();
  const document = deferred<DisplayPreferences>();
  // The server's answer is held back, so the red seen after the restart can come only from the
  // device.
  client.getDisplayPreferences.mockReturnValueOnce(document.promise);
  const next = restart();
  expect((await next.api.getSettings()).accent).toBe("red");
  document.resolve(settingsDocument({ accent: "pink" }));
  // The call that answered at once has asked the server as well; the difference is announced when
  // the answer comes.
  await expect.poll(() => next.emitted).toEqual([[]]);
  expect((await next.api.getSettings()).accent).toBe("pink");
});

test("without a connection the settings are those of last time, and a change waits for it", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { api, client, restart, saved } = setUp({ [anaSettings]: settingsDocument({ subtitleMode: "always" }) });
  await api.getSettings();
  client.getDisplayPreferences.mockRejectedValue(new TypeError("Failed to fetch"));
  const offline = restart();
  expect(await offline.api.getSettings()).toMatchObject({ subtitleMode: "always" });
  await offline.api.saveSettings({ accent: "red" });
  // Another start over the same storage sees the change, so it was kept on the device and not just
  // in the memory of the start that made it.
  expect(await restart().api.getSettings()).toMatchObject({ accent: "red", subtitleMode: "always" });

  // From here on each read gives this same document, whatever was written. `saved` looks at what
  // the writes left on the server.
  client.getDisplayPreferences.mockResolvedValue(settingsDocument({ density: "compact" }));
  await vi.runAllTimersAsync();
  expect(saved()).toMatchObject({ accent: "red", density: "compact" });
});

test("a server that was set up anew gets back what the user had chosen, and keeps what it knows better", async () => {
  const { api, context, restart, server, saved } = setUp({
    [anaSettings]: settingsDocument({ accent: "red", density: "compact", homeRows: recommendedHomeRows.slice(0, 2) }),
  });
  const chosen = await api.getSettings();
  // The new server knows a density and nothing else; the accent and the rows are gone from it.
  server[anaSettings] = settingsDocument({ density: "comfortable" });
  const anew = restart();
  // Has to come before the first read. It turns what the device keeps into choices of time 0, with
  // the defaults as their earlier values. So red returns where the server has the default accent,
  // while "comfortable", which is no default, is too new for the old choice to beat.
  await anew.outlast(context.owner());
  await anew.api.getSettings();
  await expect.poll(saved).toMatchObject({ accent: "red", homeRows: chosen.homeRows, density: "comfortable" });
  expect(await anew.api.getSettings()).toMatchObject({ accent: "red", density: "comfortable" });
});

test("what another tab has changed without a connection waits on the device, also once that tab is closed", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { api, client, restart, saved } = setUp({ [anaSettings]: settingsDocument({}) });
  await api.getSettings();
  const read = client.getDisplayPreferences.getMockImplementation()!;
  client.getDisplayPreferences.mockRejectedValue(new TypeError("Failed to fetch"));
  const other = restart();
  await other.api.saveSettings({ accent: "red", density: "compact" });
  // Makes blue the later choice. besideOthers lets in another tab's entry only if it is newer than
  // this tab's own, so red is dropped, while the density, which this tab never chose, stays on the
  // device.
  vi.advanceTimersByTime(1);
  await api.saveSettings({ accent: "blue" });
  other.switchUser("ben"); // it does nothing more for Ana

  client.getDisplayPreferences.mockImplementation(read);
  await vi.runAllTimersAsync();
  // This tab sends its own choice alone. The other tab's density still waits in storage and goes
  // out with the next start, below.
  expect(saved()).toMatchObject({ accent: "blue", density: defaultSettings.density });
  await restart().api.getSettings();
  await vi.runAllTimersAsync();
  expect(saved()).toMatchObject({ accent: "blue", density: "compact" });
});

test("a change that a slow server hasn't taken when the app is closed is sent at the next start", async () => {
  const { api, client, restart, saved } = setUp({ [anaSettings]: settingsDocument({}) });
  await api.getSettings();
  // This write never settles, like one that is cut off when the app closes, so the next start has
  // to send the change from the device.
  client.updateDisplayPreferences.mockReturnValueOnce(new Promise(() => {}));
  void api.saveSettings({ theme: "midnight" });
  await expect.poll(() => client.updateDisplayPreferences).toHaveBeenCalled();
  expect(await restart().api.getSettings()).toMatchObject({ theme: "midnight" });
  await expect.poll(() => saved()).toMatchObject({ theme: "midnight" });
});

test.each([
  ["just now beats", 0, "red"],
  ["long ago gives way to", 120_000, "pink"],
])("a choice that was made without a connection %s another device's", async (_when, agoMs, accent) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { api, client, server, flush, saved } = setUp({ [anaSettings]: settingsDocument({}) });
  await api.getSettings();
  client.updateDisplayPreferences.mockRejectedValueOnce(new TypeError("Failed to fetch"));
  await api.saveSettings({ accent: "red" });
  // Moves the date without firing timers, so nothing is sent again before the other device's pink
  // is in place.
  vi.setSystemTime(Date.now() + agoMs);
  server[anaSettings] = settingsDocument({ accent: "pink" });
  await flush();
  // Pink was not held here earlier, so age decides: 0 ms lies within the 60,000 for which a choice
  // made here wins, 120,000 lies beyond.
  expect(saved().accent).toBe(accent);
});

test("home rows that were changed on two devices come together", async () => {
  const { api, server, saved } = setUp({ [anaSettings]: settingsDocument({}) });
  const { homeRows } = await api.getSettings();
  // Copies the rows with all of them enabled except those named, and leaves the original list as
  // it was.
  const without = (...ids: string[]) => homeRows.map((row) => ({ ...row, enabled: !ids.includes(row.id) }));
  server[anaSettings] = settingsDocument({ homeRows: without("mylist").reverse() });
  await api.saveSettings({ homeRows: without("trending") });
  // The other device switched off "mylist" and turned the order round; this one switched off
  // "trending". The merged list has the other's order and both switches.
  expect(saved().homeRows).toEqual(without("mylist", "trending").reverse());
});

test("the user's own settings show by themselves once they can be read", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { api, client, emitted } = setUp({ [anaSettings]: settingsDocument({ accent: "pink" }) });
  // Two refusals are used up in turn, then the server answers as usual. The user's accent has to
  // come from a later attempt that a timer starts, as the test asks for nothing in between.
  client.getDisplayPreferences.mockRejectedValueOnce(new Error("busy")).mockRejectedValueOnce(new Error("busy"));
  // Cyan is the default, shown for as long as nothing of the user's own is known.
  expect((await api.getSettings()).accent).toBe("cyan");
  await vi.runAllTimersAsync();
  expect(emitted).toEqual([[]]);
  expect((await api.getSettings()).accent).toBe("pink");
});

test("a list made from the defaults never replaces the user's own", async () => {
  const ownRows = [{ id: "mylist", label: "My List", enabled: false }];
  const { api, client, saved } = setUp({ [anaSettings]: settingsDocument({ homeRows: ownRows }) });
  client.getDisplayPreferences.mockRejectedValueOnce(new Error("away"));
  const { homeRows } = await api.getSettings();
  // These rows came from the defaults because the reading had failed. Written as they are, they
  // would replace the user's single row, so the save is refused and the stored list stays.
  await expect(api.saveSettings({ homeRows })).rejects.toThrow(PREFS_UNAVAILABLE);
  expect(saved().homeRows).toEqual(ownRows);
  // Turned round, the list holds a change of its own, and the server can be read again, so it is
  // saved.
  await api.saveSettings({ homeRows: [...homeRows].reverse() });
  expect(saved().homeRows[0]?.id).toBe("topratedshows");
});

test("a save that waits while the user changes is refused, and touches nobody's settings", async () => {
  const { api, client, server, switchUser } = setUp();
  const document = deferred<DisplayPreferences>();
  client.getDisplayPreferences.mockReturnValueOnce(document.promise);
  // The save is still waiting for its document when the user changes, and nothing of Ana's
  // settings has been read before.
  const saving = api.saveSettings({ accent: "red" });
  switchUser("ben");
  document.resolve(settingsDocument({ accent: "pink" }));
  await expect(saving).rejects.toThrow("The account changed; nothing was saved.");
  // No document at all may appear, neither for Ana nor for Ben.
  expect(server).toEqual({});
  expect((await api.getSettings()).accent).toBe("cyan");
});

test("a change under way when the user changes is still written for the one who made it", async () => {
  const { api, client, saved, switchUser } = setUp({ [anaSettings]: settingsDocument({}) });
  // Two things differ from the test above: Ana's settings were read once, and the save's request
  // is on its way before the user changes. Such a save is finished under her name.
  await api.getSettings();
  const document = deferred<DisplayPreferences>();
  client.getDisplayPreferences.mockClear();
  client.getDisplayPreferences.mockReturnValueOnce(document.promise);
  const saving = api.saveSettings({ accent: "red" });
  await expect.poll(() => client.getDisplayPreferences).toHaveBeenCalled();
  switchUser("ben");
  document.resolve(settingsDocument({ theme: "midnight" }));
  await saving;
  expect(saved("ana")).toMatchObject({ theme: "midnight", accent: "red" });
  // Ben has no document, so he gets the default accent and nothing of Ana's.
  expect((await api.getSettings()).accent).toBe("cyan");
});

/**
 * `theirs` plays an entry of another client, which has to come through each save of a policy.
 */
const locked = { CustomPrefs: { policyLockPlayback: "true", policyDefaultStreamingQuality: "10", theirs: "kept" } };

// The quality is a default and not a lock, so an administrator gets it too, while the playback
// lock is off for them.
test.each([
  [false, { playback: true, subtitles: false, streamingQualityDefault: "10" }],
  [true, { playback: false, subtitles: false, streamingQualityDefault: "10" }],
])("locks bind everyone but administrators (%s)", async (isAdmin, locks) => {
  const { api } = setUp({ [anaPrefs]: locked }, { isAdmin });
  expect(await api.getLocks()).toMatchObject(locks);
});

test("what the administrator has set holds where it is locked, and the user's own settings after that", async () => {
  const own = {
    audioLanguage: "French",
    subtitleLanguage: "German",
    subtitleMode: "always",
    introSkip: "auto",
  } as const;
  const subtitles = { policyLockSubtitles: "true", policyDefaultPreferredAudio: "Spanish" };
  const { api, server, restart } = setUp({
    [anaSettings]: settingsDocument(own),
    [anaPrefs]: { CustomPrefs: { ...subtitles, tmdbApiKey: "secret" } },
  });
  // Spanish is fixed by the policy. The mode isn't given there and reads as "foreign", which under
  // the lock replaces the user's "always". The subtitle language is left open, so German stays.
  expect(await api.getSettings()).toMatchObject({ ...own, audioLanguage: "Spanish", subtitleMode: "foreign" });

  // Lifts the policy on the server, while the device still keeps the policy from the first start.
  // The user's own settings were never overwritten, so they show again once the answer is in.
  server[anaPrefs] = { CustomPrefs: {} };
  const next = restart();
  expect((await next.api.getSettings()).audioLanguage).toBe("Spanish"); // until the server has answered
  await expect.poll(() => next.emitted).toEqual([[]]);
  expect(await next.api.getSettings()).toMatchObject(own);
});

test("the administrator's defaults are what a user begins with, until something else is chosen", async () => {
  // "off" is the user's own preference from an earlier client and goes before the policy's
  // "always". Intro skipping is set by the policy alone, and "true" becomes "auto".
  const prefs = { policyDefaultPreferredAudio: "German", policyDefaultAutoSkipIntro: "true", subtitleMode: "off" };
  const { api } = setUp({ [anaPrefs]: { CustomPrefs: { ...prefs, policyDefaultSubtitleMode: "always" } } });
  const begun = { audioLanguage: "German", subtitleLanguage: "English", introSkip: "auto", subtitleMode: "off" };
  expect(await api.getSettings()).toMatchObject(begun);
  await api.saveSettings({ audioLanguage: "French" });
  expect(await api.getSettings()).toMatchObject({ ...begun, audioLanguage: "French" });
});

test("locked languages that the administrator leaves open are each user's own", async () => {
  const CustomPrefs = { policyLockSubtitles: "true", policyDefaultPreferredAudio: "Spanish" };
  // Spanish settles the audio language, which leaves the subtitle language to the user.
  expect((await setUp({ [anaPrefs]: { CustomPrefs } }).api.getLocks()).ownLanguages).toEqual(["subtitleLanguage"]);
});

test("a policy reaches all users, and leaves what other clients wrote", async () => {
  const { api, server } = setUp({ [anaPrefs]: { ...locked, SortBy: "SortName" } }, { isAdmin: true });
  const policy = await api.getAdminPolicy();
  expect(policy).toMatchObject({ lockPlayback: true, defaultStreamingQuality: "10", defaultHeroAutoplay: true });
  if (!policy) return;
  // Without applyToAllUsers, the policy is written for the administrator alone.
  expect(await api.saveAdminPolicy({ ...policy, lockSubtitles: true })).toEqual({ usersUpdated: 1 });
  // SortBy stands beside CustomPrefs and `theirs` inside it: a save has to carry over both levels
  // of the document.
  expect(server[anaPrefs]).toMatchObject({ SortBy: "SortName", CustomPrefs: { theirs: "kept" } });
  expect(await api.saveAdminPolicy(policy, { applyToAllUsers: true })).toEqual({ usersUpdated: 3 });
  // Eva had no document before, so the save creates one for her.
  expect(server[`eva ${APP_PREFS_ID}`]?.CustomPrefs).toMatchObject({ policyLockPlayback: "true" });
});

test("a policy that reached some users says how many", async () => {
  const { api, client } = setUp({}, { isAdmin: true });
  const update = client.updateDisplayPreferences.getMockImplementation()!;
  client.updateDisplayPreferences.mockImplementation(async (document) => {
    // Ana's and Ben's writes go through and Eva's fails, which gives the 2 of 3 in the message.
    if (document.userId === "eva") throw new TypeError("Failed to fetch");
    await update(document);
  });
  await expect(api.saveAdminPolicy({ lockPlayback: true }, { applyToAllUsers: true })).rejects.toThrow(
    "Saved for 2 of 3 users. Apply it again to reach the others.",
  );
});

test("of two devices that change locks or rating keys at the same moment, both keep their change", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const before = { policyLockPlayback: "false", policyLockSubtitles: "false", omdbApiKey: "o" };
  const { api, server, emitted } = setUp({ [anaPrefs]: { CustomPrefs: before } }, { isAdmin: true });
  await api.saveAdminPolicy({ lockPlayback: true });
  // A blank key removes its entry. The other device's document brings omdbApiKey back, so the
  // later check has to restore an absence as well as a value.
  await api.saveRatingKeys({ omdb: "" });
  server[anaPrefs] = { CustomPrefs: { ...before, policyLockSubtitles: "true" } }; // made from what was read before
  // Drops what the two saves announced, so the single entry expected at the end belongs to the
  // restored changes.
  emitted.length = 0;
  await vi.runAllTimersAsync();
  expect(server[anaPrefs]?.CustomPrefs).toMatchObject({ policyLockPlayback: "true", policyLockSubtitles: "true" });
  expect(await api.getRatingKeys()).toEqual({ tmdb: false, omdb: false });
  expect(emitted).toEqual([[]]);
});

test("a policy shown for a while is no reason to undo what was locked since", async () => {
  const { api, server } = setUp({ [anaPrefs]: { CustomPrefs: { policyLockPlayback: "true" } } }, { isAdmin: true });
  // Names only the field that changed. The playback lock isn't repeated, and has to come from the
  // document itself.
  await api.saveAdminPolicy({ lockSubtitles: true }, { applyToAllUsers: true });
  for (const user of ["ana", "eva"]) {
    // Eva had no document, yet she gets the playback lock too: other users receive the
    // administrator's whole policy, not just the changed field.
    const locks = { policyLockPlayback: "true", policyLockSubtitles: "true" };
    expect(server[`${user} ${APP_PREFS_ID}`]?.CustomPrefs).toMatchObject(locks);
  }
});

test("a policy that can't be read isn't made up for the form that would save it", async () => {
  const { api, client } = setUp({}, { isAdmin: true });
  client.getDisplayPreferences.mockRejectedValue(new Error("away"));
  // A form saves what it shows, so defaults in place of an unreadable policy could end up being
  // stored. With `required` the call rejects; without it, the defaults are answer enough.
  await expect(api.getAdminPolicy({ required: true })).rejects.toThrow(PREFS_UNAVAILABLE);
  expect(await api.getAdminPolicy()).toMatchObject({ lockPlayback: false });
});

test("only administrators see and change the policy", async () => {
  const { api } = setUp();
  // Reading gives null to other users and doesn't fail; only the attempt to save rejects.
  expect(await api.getAdminPolicy()).toBeNull();
  await expect(api.saveAdminPolicy({} as never)).rejects.toThrow("Only admins can change this.");
});

test("rating keys are kept trimmed, removed when blank and never handed out", async () => {
  const { api, server } = setUp({ [anaPrefs]: { CustomPrefs: { omdbApiKey: "o", tmdbApiKey: "old" } } });
  // The answer says just whether each key is there. omdb is true although this save didn't name
  // it, so the stored key was left alone.
  expect(await api.saveRatingKeys({ tmdb: " new " })).toEqual({ tmdb: true, omdb: true });
  expect(server[anaPrefs]?.CustomPrefs).toEqual({ omdbApiKey: "o", tmdbApiKey: "new" });
  // A blank text is empty once trimmed, and removes the key.
  expect(await api.saveRatingKeys({ omdb: " " })).toEqual({ tmdb: true, omdb: false });
  expect(await api.getRatingKeys()).toEqual({ tmdb: true, omdb: false });
});

test("the preferences of an earlier client are read once for everybody who starts with them", async () => {
  const { api, client, loadAppPrefs } = setUp();
  // Both calls begin together and need the earlier client's preferences, yet there are two
  // requests in all, one for each document. The names are sorted because their order doesn't
  // matter.
  await Promise.all([loadAppPrefs(), api.getSettings()]);
  const reads = client.getDisplayPreferences.mock.calls.map(([{ id }]) => id);
  expect(reads.sort()).toEqual([NEXT_PREFS_ID, APP_PREFS_ID].sort());
});
