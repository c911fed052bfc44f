/*
 * Runs the profile picker's screen against a made-up source and checks what its presses set off:
 * opening, asking for a PIN, removing and leaving. `show` renders the screen with three people and
 * spies, and each test replaces just the members that it is about. The clock is fake, so waits and
 * focus changes happen when a test lets time pass with `pass`.
 */
import { cleanup, fireEvent, screen, within } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { ProfileTile } from "../../../source/contract/profiles";
import type { Source } from "../../../source/contract/Source";
import type { SessionSummary } from "../../../source/contract/session";
import { remoteBack } from "../../../ui/spatial/remoteBack";
import { pass, press, pressEscape, showScreen } from "../testing/showScreen";
import { ProfilesScreen } from "./ProfilesScreen";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * The id is the name in lower case, so `ben` in an expectation is Ben's tile. `more` comes last
 * and wins over the defaults.
 */
const person = (userName: string, more: Partial<ProfileTile> = {}): ProfileTile => ({
  id: userName.toLowerCase(),
  userName,
  serverUrl: "https://media.example",
  avatarColor: "#27ae60",
  signedOut: false,
  locked: false,
  active: false,
  ...more,
});

const ana = person("Ana", { active: true, locked: true });
const ben = person("Ben", { locked: true });
const eve = person("Eve");

type Scene = { profiles?: ProfileTile[]; asked?: boolean } & Partial<Source>;

/**
 * `members` are spread last over the source's defaults. A test that passes its own `switchProfile`
 * or `leaveProfile` has to watch that one, as the spy returned here is then not called.
 */
const show = ({ profiles = [ana, ben, eve], asked = false, ...members }: Scene = {}) => {
  const onPicked = vi.fn();
  const stopMusic = vi.fn();
  const switchProfile = vi.fn(async () => true);
  const leaveProfile = vi.fn(async () => {});
  const shown = showScreen(<ProfilesScreen asked={asked} onPicked={onPicked} stopMusic={stopMusic} />, {
    getSession: () => ({ userId: "ana", userName: "Ana" }) as SessionSummary,
    // Hands out a new array each time, so a test that changes its list in place still yields a
    // list that differs from the last one.
    getProfiles: () => [...profiles],
    profilePinWait: async () => null,
    checkProfilePin: async (_id, pin) => (pin === "1234" ? { ok: true } : { ok: false, triesLeft: 4, waitUntil: null }),
    switchProfile,
    leaveProfile,
    ...members,
  });
  return { ...shown, onPicked, stopMusic, switchProfile, leaveProfile };
};

const typePin = async (pin: string) => {
  // One digit at a time, each awaited, so the pad has taken in one before the next. The tests
  // don't confirm a PIN: the fourth digit sends it.
  for (const digit of pin) await press(digit);
};
const prompt = () => screen.queryByRole("dialog");

test("whoever opens the picker has left a locked profile, which asks for its PIN", async () => {
  const { switchProfile, leaveProfile, stopMusic, onPicked } = show({ asked: true });
  // Ana is both active and locked, so mounting the screen alone stops the music and leaves her
  // profile, before any press.
  expect(stopMusic).toHaveBeenCalledOnce();
  expect(leaveProfile).toHaveBeenCalledOnce();
  await press("Open Ana, locked");
  expect(prompt()?.getAttribute("aria-label")).toBe("Enter Ana's PIN");
  await typePin("1111");
  expect(screen.getByRole("alert").textContent).toBe("Wrong PIN. 4 tries left before a wait.");
  // A wrong PIN must not reach `switchProfile`; the right one goes through `unlocked` to the same
  // opening as a tile without a PIN.
  expect(switchProfile).not.toHaveBeenCalled();
  await typePin("1234");
  expect(switchProfile).toHaveBeenCalledWith("ana");
  expect(onPicked).toHaveBeenCalledOnce();
  expect(prompt()).toBeNull();
});

test("the music of an open profile without a PIN plays on until somebody else takes over", async () => {
  // Ana is active but has no PIN here, so the leaving at the start finds nobody to leave.
  const { onPicked, stopMusic, leaveProfile } = show({ asked: true, profiles: [{ ...ana, locked: false }, eve] });
  await press("Open Ana");
  expect(onPicked).toHaveBeenCalledOnce();
  expect(stopMusic).not.toHaveBeenCalled();
  expect(leaveProfile).not.toHaveBeenCalled();
  await press("Open Eve");
  expect(stopMusic).toHaveBeenCalledOnce();
});

test("a PIN that can't be checked says so, and a wait counts down", async () => {
  // The first check rejects, and later ones refuse with a wait. The end of the wait is worked out
  // at the call, so it counts from the moment of the second PIN.
  const checkProfilePin = vi
    .fn<Source["checkProfilePin"]>()
    .mockRejectedValueOnce(new Error("The storage is locked."))
    .mockImplementation(async () => ({ ok: false, triesLeft: 0, waitUntil: Date.now() + 61_000 }));
  show({ checkProfilePin });
  await press("Open Ben, locked");
  await typePin("1234");
  const message = within(prompt()!).getByRole("alert");
  expect(message.textContent).toBe("The PIN couldn't be checked. Try again.");
  await typePin("1234");
  // 61 s are left, which is shown rounded up as 2 min; a second later 60 s make 1 min, and below
  // that the seconds are shown.
  expect(message.textContent).toBe("Too many wrong tries. Try again in 2 min.");
  await typePin("1234");
  // The third PIN was typed during the wait and didn't reach the source: the count is still two.
  expect(checkProfilePin).toHaveBeenCalledTimes(2);
  await pass(1000);
  expect(message.textContent).toBe("Too many wrong tries. Try again in 1 min.");
  await pass(1000);
  expect(message.textContent).toBe("Too many wrong tries. Try again in 59 s.");
  for (let second = 0; second < 59; second++) await pass(1000);
  // The alert stays in place with a blank in it once the wait is over, so `message` is still the
  // same element.
  expect(message.textContent).toBe(" ");
  await typePin("1234");
  expect(checkProfilePin).toHaveBeenCalledTimes(3);
});

test("a forgotten PIN removes the profile at the second press", async () => {
  const removeProfile = vi.fn(async () => {});
  show({ removeProfile });
  await press("Open Ben, locked");
  await press("Forgot PIN");
  expect(removeProfile).not.toHaveBeenCalled();
  // The same button has become the danger key, and this press goes through `forgot`, which closes
  // the prompt and removes the profile without its PIN.
  await press("Remove Ben");
  expect(removeProfile).toHaveBeenCalledWith("ben");
  expect(prompt()).toBeNull();
});

test("a profile that doesn't open stays, and says why", async () => {
  const { onPicked, router } = show({
    profiles: [eve, person("Max", { signedOut: true })],
    // The picker turns the rejection into a plain false, so a failed request and a refused session
    // end in the same note.
    switchProfile: () => Promise.reject(new Error("500")),
  });
  await press("Open Eve");
  expect(screen.getByRole("alert").textContent).toBe("Eve's session ended. Sign in again.");
  expect(onPicked).not.toHaveBeenCalled();
  // Max is signed out, so his tile goes to the sign-in and doesn't try to open a session.
  await press("Sign in again as Max");
  expect(router.navigate).toHaveBeenCalledWith({ name: "profile-sign-in", id: "max" });
});

test("a profile is removed at the second press on the same key, and the focus goes on to the next", async () => {
  const profiles = [{ ...ana, locked: false }, ben, eve];
  const removeProfile = vi.fn(async (id: string) => {
    // Changes the list that `getProfiles` copies, then announces it, as the real source would
    // after a removal.
    profiles.splice(
      profiles.findIndex((profile) => profile.id === id),
      1,
    );
    change("profiles");
  });
  const { change, stopMusic } = show({ profiles, removeProfile });
  await press("manage-profiles");
  await press("Remove Ana");
  // Just one tile is armed at a time: pressing Ben's key takes Ana's out of its confirming state,
  // and nothing is removed.
  await press("Remove Ben");
  expect(screen.getByText(/^Removing a profile signs it out/)).toBeTruthy();
  expect(screen.queryByRole("button", { name: "Confirm: remove Ana" })).toBeNull();
  expect(removeProfile).not.toHaveBeenCalled();

  await press("Confirm: remove Ben");
  expect(removeProfile.mock.calls).toEqual([["ben"]]);
  expect(stopMusic).not.toHaveBeenCalled();
  // Ben stood between Ana and Eve, so the focus goes to the one after him. Eve is last, so after
  // her it falls back to the one before, Ana.
  expect(document.activeElement?.getAttribute("aria-label")).toBe("Remove Eve");
  await press("Remove Eve");
  await press("Confirm: remove Eve");
  expect(document.activeElement?.getAttribute("aria-label")).toBe("Remove Ana");
  await press("Remove Ana");
  await press("Confirm: remove Ana");
  expect(stopMusic).toHaveBeenCalledOnce();
  expect(screen.queryByTestId("add-profile")).toBeTruthy(); // with nobody left to manage
});

test("a double click removes nobody", async () => {
  const removeProfile = vi.fn(async () => {});
  show({ removeProfile });
  await press("manage-profiles");
  // The pattern fits both "Remove Ben" and "Confirm: remove Ben", so the second click finds the
  // key that the first one has armed. Its `detail` of 2 marks it as part of a double click, which
  // must not confirm.
  for (const detail of [1, 2]) fireEvent.click(screen.getByRole("button", { name: /emove Ben$/ }), { detail });
  await pass();
  expect(removeProfile).not.toHaveBeenCalled();
  await press("Confirm: remove Ben");
  expect(removeProfile).toHaveBeenCalledWith("ben");
});

test("the Back key of a television's remote only ends the managing", async () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  show();
  const [back, leaves] = [vi.fn(), vi.fn(() => false)];
  await press("manage-profiles");
  await press("Remove Eve");
  // The first Back is used up by the managing and disarms Eve's key as well; `back` is reached by
  // the second one.
  remoteBack(back, leaves);
  await pass();
  expect(screen.getByTestId("manage-profiles").textContent).toBe("Manage profiles");
  expect(back).not.toHaveBeenCalled();
  remoteBack(back, leaves);
  expect(back).toHaveBeenCalledOnce();
});

test("closing the PIN's prompt leads back to its tile", async () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  show();
  const tile = screen.getByRole("button", { name: "Open Ben, locked" });
  fireEvent.click(tile);
  await pass(50);
  // The prompt must hold the focus first, or its return to the tile would prove nothing.
  expect(prompt()?.contains(document.activeElement)).toBe(true);
  await pressEscape();
  await pass(50);
  expect(document.activeElement).toBe(tile);
});
