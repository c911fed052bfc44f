/*
 * Tests the page frame as drawn inside the app: which bars appear at which width, how navigation
 * treats history and scrolling, when the end is reported, and how a cover becomes a glow. Most
 * tests draw a page through drawInApp, then act on it by role or label and check the document, the
 * address or a spy.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { Page } from "./Page";
import { glowArt } from "./page/glowArt";
import { drawInApp, resizeWindow } from "./testing/drawInApp";

/**
 * Reads the aria-label and not the text, in the order of the document, so the tests also fix the
 * order of the links.
 */
const labels = (bar: HTMLElement) =>
  within(bar)
    .getAllByRole("link")
    .map((link) => link.getAttribute("aria-label"));

/**
 * Returns a list, so a second link marked as current would fail a test too.
 */
const current = (bar: HTMLElement) =>
  within(bar)
    .getAllByRole("link", { current: true })
    .map((link) => link.getAttribute("aria-label"));

const phoneTabs = () => screen.getByRole("navigation", { name: "Primary" });

test("a phone's tabs lead to what the server offers, and tell where the user is", async () => {
  // A width of 390 gives the phone layout. The music page has no tab of its own, so Library is the
  // current one.
  await drawInApp(<Page />, { width: 390, at: "#/music/now" });
  expect(labels(phoneTabs())).toEqual(["Home", "Search", "Library", "Me"]);
  expect(current(phoneTabs())).toEqual(["Library"]);
  fireEvent.click(screen.getByRole("link", { name: "Me" }));
  expect(location.hash).toBe("#/settings/menu");
});

test("the bar of a wide window grows with the server's features", async () => {
  const { source, emit } = await drawInApp(<Page />);
  const bar = screen.getByTestId("primary-nav");
  expect(labels(bar)).toEqual(["Home", "Movies", "Shows", "Calendar"]);
  // The features are changed in place; the event is what tells the bar to draw again.
  source.features.music = true;
  emit("features");
  expect(labels(bar)).toEqual(["Home", "Movies", "Shows", "Music", "Calendar"]);
});

test("asking for the page on screen shows its top, and is nothing to go back from", async () => {
  await drawInApp(<Page />, { at: "#/movies" });
  const page = screen.getByRole("main");
  page.scrollTop = 500;
  // Compared as a difference, since the history is shared by the tests of this file.
  const before = history.length;
  fireEvent.click(screen.getByRole("link", { name: "Movies" }));
  expect([page.scrollTop, history.length]).toEqual([0, before]);
  fireEvent.click(screen.getByRole("link", { name: "Shows" }));
  expect([location.hash, history.length]).toEqual(["#/shows", before + 1]);
});

test("turning a tablet keeps the page's own state", async () => {
  await drawInApp(
    <Page>
      <input aria-label="Filter" />
    </Page>,
  );
  // Checked by identity: a remounted page would hold a new input, and what was typed would be
  // lost.
  const field = screen.getByLabelText("Filter");
  resizeWindow(600);
  expect(screen.getByLabelText("Filter")).toBe(field);
});

test("without anyone signed in there is only the way to sign in", async () => {
  const source = { getSession: () => null };
  const { unmount } = await drawInApp(<Page />, { source });
  expect(screen.queryByTestId("primary-nav")).toBeNull();
  expect(screen.getByTestId("top-bar-sign-in")).toBeTruthy();
  // Without this the first page would still be in the document, and the queries below would search
  // both.
  unmount();
  await drawInApp(<Page />, { source, width: 390 });
  expect(screen.queryByRole("navigation")).toBeNull();
});

test("with several people on the device the account key asks who is watching", async () => {
  // Two profiles are what sends the account key to the choice of people.
  const profile = { userName: "", serverUrl: "", avatarColor: "", signedOut: false, locked: false, active: false };
  await drawInApp(<Page />, { source: { getProfiles: () => ["a", "b"].map((id) => ({ id, ...profile })) } });
  fireEvent.click(screen.getByRole("link", { name: "Account: Ana" }));
  expect(location.hash).toBe("#/profiles");
});

test("a page tells when it nears its end", async () => {
  const onEndReached = vi.fn();
  await drawInApp(<Page onEndReached={onEndReached} />);
  const scroller = screen.getByRole("main");
  const scrollTo = (top: number) => {
    // The test's document does no layout, so the sizes are given by hand. They are configurable
    // because the second call defines them again.
    Object.defineProperties(scroller, {
      scrollTop: { value: top, configurable: true },
      scrollHeight: { value: 5000, configurable: true },
      offsetHeight: { value: 800, configurable: true },
    });
    act(() => void fireEvent.scroll(scroller));
  };
  // Exactly on the limit: 2800 + 800 is 3600, which is not more than 5000 - 1400. One pixel
  // further, at 2801, the page reports its end.
  scrollTo(2800);
  expect(onEndReached).not.toHaveBeenCalled();
  expect(screen.getByTestId("topbar-scrim").style.opacity).toBe("1");
  vi.useFakeTimers({ now: Date.now() + 1000 }); // scroll events come apart
  scrollTo(2801);
  vi.useRealTimers();
  expect(onEndReached).toHaveBeenCalledOnce();
});

test("a cover colours its page, and lies behind no words", async () => {
  // Catches the address at the setter, so no picture is loaded, and also for an image that is
  // never put into the document.
  const asked = vi.spyOn(HTMLImageElement.prototype, "src", "set").mockImplementation(() => {});
  const { container } = await drawInApp(<Page glow="/cover?maxWidth=640" />);
  expect(asked).toHaveBeenCalledExactlyOnceWith("/cover?maxWidth=96");
  expect(container.querySelector("img")).toBeNull();
});

// The cases fix that the first maxWidth is replaced, a second one and other parameters stay, and
// an address without it is left unchanged.
test.each([
  ["/a?maxWidth=1280&quality=90", "/a?maxWidth=96&quality=90"],
  ["/a?tag=1&maxWidth=1280&maxWidth=7", "/a?tag=1&maxWidth=96&maxWidth=7"],
  ["/a?tag=1", "/a?tag=1"],
])("the glow behind %s asks for a small picture", (uri, small) => {
  expect(glowArt(uri)).toBe(small);
});
