import { act, cleanup, fireEvent, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ExpiredQuickConnectError } from "../../../jellyfin/errors";
import { connectivity } from "../../../platform/connectivity";
import type { ServerCheck, SessionSummary } from "../../../source/contract/session";
import { noFeatures } from "../../../source/features";
import { deferred } from "../../../source/testing/deferred";
import { TIZEN_KEYBOARD_DONE } from "../../../ui/metrics/tizen";
import { ANOTHER_ACCOUNT, PIN_FIRST } from "../createSignIn";
import { pass, press, pressEscape, showScreen } from "../testing/showScreen";
import { LoginScreen } from "./LoginScreen";

// The lookup's pause, the checks of a code and its running out all go by timers, so ten minutes
// pass here at once.
beforeEach(() => void vi.useFakeTimers());
// The screen is unmounted while the fake clock is still in place, so timers it clears on leaving
// belong to the clock that set them.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * The full argument list of the one navigate call, to compare with mock.calls, which also proves
 * there was no second call.
 */
const HOME = [{ name: "home" }, { replace: true }];
const ana = { userId: "ana", userName: "Ana" } as SessionSummary;
const again = { kind: "again", server: "media.example", userName: "Ana", profileId: "ana-id" } as const;
const withQuickConnect = { ...noFeatures(), quickConnect: true };

/**
 * The server's name repeats the address asked for, so the status line tells whose answer is on
 * show.
 */
const named = (name: string): ServerCheck => ({ url: `https://${name}`, name, version: "10.9", velmoria: false });
/**
 * Sets the field's whole value at once: "o" and then "old" leaves "old", not "oold".
 */
const type = (label: string, value: string) => fireEvent.change(screen.getByLabelText(label), { target: { value } });
const status = () => screen.getByTestId("server-status").textContent;

// Typing "old" after 500 ms starts the wait of 600 ms again, so "o" is never asked about. The
// answer for "old" is held back until "new" has been answered.
test("the server is looked up once the typing pauses, and a late answer for another address is dropped", async () => {
  const slow = deferred<ServerCheck>();
  const checkServer = vi.fn((address: string) => (address === "old" ? slow.promise : Promise.resolve(named(address))));
  showScreen(<LoginScreen />, { checkServer });
  type("Server", "o");
  await pass(500);
  type("Server", "old");
  // One millisecond short of the pause: the line already says it is checking, though no request
  // has gone out.
  await pass(599);
  expect(checkServer).not.toHaveBeenCalled();
  expect(status()).toBe("CHECKING THE SERVER…");
  await pass(1);
  type("Server", "new");
  await pass(600);
  expect(status()).toBe("CONNECTED TO NEW · JELLYFIN 10.9");
  // This answer comes last but belongs to an address no longer in the field, so the line has to
  // stay as it was.
  slow.resolve(named("old"));
  await pass();
  expect(status()).toBe("CONNECTED TO NEW · JELLYFIN 10.9");
  expect(checkServer.mock.calls).toEqual([["old"], ["new"]]);

  // A blank address counts as none, and the line then holds a single space.
  type("Server", " ");
  expect(status()).toBe(" ");
});

test("a server that was away is looked up again once there is a connection", async () => {
  const away = () => Promise.reject(new Error("Couldn't reach it."));
  // Only the first call fails; later ones fall back to the implementation given to fn.
  const checkServer = vi
    .fn<() => Promise<ServerCheck>>(async () => named("media.example"))
    .mockImplementationOnce(away);
  showScreen(<LoginScreen />, { checkServer });
  type("Server", "media.example");
  await pass(600);
  expect(status()).toBe("COULDN'T REACH IT.");
  // Each change gets its own act, so the screen has rendered the loss before the connection
  // returns. It is the return that sets off the second lookup, as the address stays the same.
  for (const online of [false, true]) act(() => connectivity.setOnline(online));
  await pass(600);
  expect(status()).toMatch(/^CONNECTED/);
});

// The server check only informs and doesn't hold back the form.
test("an address that nobody answers says so, and can still be signed in to", async () => {
  const signIn = vi.fn(async () => ana);
  const { router } = showScreen(<LoginScreen />, {
    checkServer: () => Promise.reject(new Error("Couldn't reach it.")),
    signIn,
  });
  type("Server", "media.example");
  await pass(600);
  expect(status()).toBe("COULDN'T REACH IT.");
  type("Username", " ana ");
  type("Password", " secret ");
  fireEvent.keyDown(screen.getByLabelText("Password"), { key: "Enter" });
  await pass();
  // The user name loses its outer spaces while the password keeps them, since they may be part of
  // it. The last argument is the profile's id, undefined when the screen was opened without a
  // mode.
  expect(signIn).toHaveBeenCalledWith("media.example", "ana", " secret ", undefined);
  expect(router.navigate.mock.calls).toEqual([HOME]);
});

test("one sign-in runs at a time, and a failed one leaves the form as it was", async () => {
  // Holds the first attempt open, so the second press and Enter both arrive while it is still
  // running.
  const running = deferred<void>();
  const signIn = vi.fn(async () => {
    await running.promise;
    throw new Error("401");
  });
  const { router } = showScreen(<LoginScreen />, { signIn });
  type("Password", "wrong");
  await press("sign-in");
  expect(screen.getByTestId("sign-in").textContent).toBe("Signing in…");
  await press("sign-in");
  fireEvent.keyDown(screen.getByLabelText("Password"), { key: "Enter" });
  expect(signIn).toHaveBeenCalledOnce();

  running.resolve();
  await pass();
  expect(screen.getByRole("alert").textContent).toBe("That username or password didn't work.");
  expect(screen.getByLabelText<HTMLInputElement>("Password").value).toBe("wrong");
  expect(router.navigate).not.toHaveBeenCalled();
  // The failure must have ended the busy state, or this press would be swallowed like the earlier
  // ones.
  await press("sign-in");
  expect(signIn).toHaveBeenCalledTimes(2);
});

test("on a computer without a mouse, a wrong password leaves the focus in its field", async () => {
  // Answers no to every media query, so the screen finds no sign of a mouse.
  vi.stubGlobal("matchMedia", () => ({ matches: false, addEventListener() {}, removeEventListener() {} }));
  showScreen(<LoginScreen />, { signIn: () => Promise.reject(new Error("401")) });
  const password = screen.getByLabelText("Password");
  password.focus();
  fireEvent.keyDown(password, { key: "Enter" });
  await pass(100);
  expect(screen.getByRole("alert").textContent).toBe("That username or password didn't work.");
  expect(document.activeElement).toBe(password);
});

test("a wrong password typed on a television leaves the focus on the button below", async () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  showScreen(<LoginScreen />, { signIn: () => Promise.reject(new Error("401")) });
  const password = screen.getByLabelText("Password");
  password.focus();
  // On a television the keyboard's Done key submits. The blur after it takes the focus out of the
  // field, so the screen has to place it anew when the failure arrives.
  fireEvent.keyDown(password, { keyCode: TIZEN_KEYBOARD_DONE });
  password.blur();
  await pass(100);
  expect(screen.getByRole("alert").textContent).toBe("That username or password didn't work.");
  expect(document.activeElement).toBe(screen.getByTestId("sign-in"));
});

// The sign-in itself can't be called back, so its answer still arrives. Acting on it would pull
// people away from wherever they went next.
test("a sign-in that ends after the screen was left leads nowhere", async () => {
  const running = deferred<SessionSummary>();
  const { router, unmount } = showScreen(<LoginScreen />, { signIn: () => running.promise });
  await press("sign-in");
  unmount();
  running.resolve(ana);
  await pass();
  expect(router.navigate).not.toHaveBeenCalled();
});

// The notice decides: without one the default server fills the field, with one the last server
// does.
test("the last server is offered only to those whose session ended", () => {
  const start = { lastServer: "last.example", defaultServer: "default.example" };
  const server = () => screen.getByLabelText<HTMLInputElement>("Server").value;
  const first = showScreen(<LoginScreen />, { getSignInStart: () => ({ ...start, notice: null }) });
  expect(server()).toBe("default.example");
  // The first text is worked out once per mounting, so the second case needs a fresh screen.
  // Unmounting also leaves just one "Server" field to find.
  first.unmount();
  showScreen(<LoginScreen />, { getSignInStart: () => ({ ...start, notice: "Your session ended." }) });
  expect(server()).toBe("last.example");
  expect(screen.getByTestId("session-ended-note").textContent).toBe("Your session ended.");
});

// The profile's id goes along with both attempts, even after server and user name were changed, so
// the source can tell which profile is meant.
test("a profile is signed in again as it was, or under a new name at a new address", async () => {
  const signIn = vi.fn(() => Promise.reject(new Error(ANOTHER_ACCOUNT)));
  const { router } = showScreen(<LoginScreen mode={again} />, { signIn });
  type("Password", "secret");
  await press("sign-in");
  type("Server", "new.example");
  type("Username", "Anna");
  await press("sign-in");
  expect(signIn.mock.calls).toEqual([
    ["media.example", "Ana", "secret", "ana-id"],
    ["new.example", "Anna", "secret", "ana-id"],
  ]);
  expect(screen.getByTestId("sign-in-error").textContent).toBe(ANOTHER_ACCOUNT);
  await press("login-back");
  expect(router.back).toHaveBeenCalledWith({ name: "profiles" });
});

// The first attempt fails with PIN_FIRST, which opens the PIN entry. The right PIN then sends the
// same text once more, hence two calls from one press.
test("a locked profile wants its PIN before it goes to an account that has changed", async () => {
  const signIn = vi.fn(async () => ana).mockRejectedValueOnce(new Error(PIN_FIRST));
  const checkProfilePin = vi.fn(async () => ({ ok: true }) as const);
  const { router } = showScreen(<LoginScreen mode={again} />, {
    signIn,
    checkProfilePin,
    profilePinWait: async () => null,
  });
  type("Password", "secret");
  await press("sign-in");
  // Each digit is clicked in its own act, so one is taken in before the next arrives.
  for (const digit of "0123") await act(async () => fireEvent.click(screen.getByRole("button", { name: digit })));
  await pass(1000);
  expect(checkProfilePin).toHaveBeenCalledWith("ana-id", "0123");
  expect(signIn).toHaveBeenCalledTimes(2);
  expect(router.navigate.mock.calls).toEqual([HOME]);
});

test("an approved code opens the app, however slowly the server answers", async () => {
  const answer = deferred<SessionSummary>();
  const checkQuickConnect = vi.fn(() => answer.promise);
  const { router, source, change } = showScreen(<LoginScreen />, {
    startQuickConnect: async () => ({ code: "123 456" }),
    checkQuickConnect,
  });
  // The offer follows the feature while the screen is open: absent at first, it appears once the
  // source reports the change.
  expect(screen.queryByTestId("quick-connect")).toBeNull();
  source.features.quickConnect = true;
  change("features");
  await press("quick-connect");
  // Six cells for seven characters, as the space isn't drawn.
  expect(screen.getByLabelText("Code 123 456").children).toHaveLength(6);
  await pass(10_000);
  // Ten seconds would have room for several checks, but the next one waits for the answer to the
  // last.
  expect(checkQuickConnect).toHaveBeenCalledOnce();
  answer.resolve(ana);
  await pass();
  expect(router.navigate.mock.calls).toEqual([HOME]);
});

test.each([
  [new ExpiredQuickConnectError(), "quick-connect-error", "That code expired. Try Quick Connect again."],
  [new Error(ANOTHER_ACCOUNT), "sign-in-error", ANOTHER_ACCOUNT],
])("a code that ends with “%s” leads back to the form", async (failure, place, text) => {
  // The 502 is passed over and the code stays; the second failure ends it. The null answers after
  // that are there so a check too many would be counted, not crash.
  const checkQuickConnect = vi
    .fn()
    .mockRejectedValueOnce(new Error("502"))
    .mockRejectedValueOnce(failure)
    .mockResolvedValue(null);
  showScreen(<LoginScreen />, {
    features: withQuickConnect,
    startQuickConnect: async () => ({ code: "123 456" }),
    checkQuickConnect,
  });
  await press("quick-connect");
  await pass(2000);
  expect(screen.queryByTestId("quick-connect-view")).toBeTruthy();
  await pass(2000);
  expect(screen.getByTestId(place).textContent).toBe(text);
  expect(document.activeElement).toBe(screen.getByTestId("quick-connect"));
  // No third check may follow once the code has ended.
  await pass(10_000);
  expect(checkQuickConnect).toHaveBeenCalledTimes(2);
});

test("a television adds profiles by code, and gives a forgotten one up", async () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  // The first request is held back to show the line that stands in while a code is fetched. Later
  // requests answer at once with another code.
  const starting = deferred<{ code: string }>();
  const startQuickConnect = vi.fn(async () => ({ code: "654 321" })).mockReturnValueOnce(starting.promise);
  const checkQuickConnect = vi.fn(async () => null);
  const { router } = showScreen(<LoginScreen mode={{ kind: "add", server: "media.example" }} />, {
    features: withQuickConnect,
    startQuickConnect,
    checkQuickConnect,
  });
  await pass();
  expect(screen.queryByText("GETTING A CODE…")).toBeTruthy();
  starting.resolve({ code: "123 456" });
  await pass();
  // On a television a code lasts 600 000 ms, which is ten minutes, and is then given up.
  await pass(600_000);
  expect(screen.queryByText("THIS CODE HAS RUN OUT")).toBeTruthy();
  // The count so far is kept, because what matters is that another minute adds nothing to it.
  const asked = checkQuickConnect.mock.calls.length;
  await pass(60_000);
  expect(checkQuickConnect).toHaveBeenCalledTimes(asked);

  // A failed request leaves the old code's view up with the reason in it. The next press succeeds
  // and clears that reason.
  startQuickConnect.mockRejectedValueOnce(new Error("502"));
  await press("quick-connect-new");
  expect(screen.getByRole("alert").textContent).toBe("Couldn't start Quick Connect. Try again.");
  await press("quick-connect-new");
  expect(screen.queryByText("WAITING FOR APPROVAL")).toBeTruthy();
  expect(screen.queryByRole("alert")).toBeNull();
  // One second short of ten minutes: the new code has a full span of its own, counted from its own
  // start.
  await pass(599_000);
  expect(screen.queryByText("WAITING FOR APPROVAL")).toBeTruthy();

  // Back leads to the profiles while nobody has left the code that came first. The router is a
  // mock, so the screen stays and the test can go on.
  await pressEscape();
  expect(router.back).toHaveBeenCalledWith({ name: "profiles" });
  // Whoever chose the password once comes back to it.
  await press("use-password");
  await press("quick-connect");
  await pressEscape();
  expect(screen.queryByTestId("sign-in")).toBeTruthy();
  expect(router.back).toHaveBeenCalledOnce();
});

// The session is read through a variable, so the test can swap the user under a screen that stays
// open. The count of two must hold after that.
test("the posters are those of the library that was open, and are read once", async () => {
  const getLibrary = vi.fn(async () => []);
  let session = ana;
  const { change } = showScreen(<LoginScreen />, { getSession: () => session, getLibrary });
  await pass();
  expect(getLibrary.mock.calls).toEqual([["movie"], ["series"]]);

  // Whoever has signed in is on the way to home, and needs no others.
  session = { ...ana, userId: "ben" };
  change();
  await pass();
  expect(getLibrary).toHaveBeenCalledTimes(2);
});
