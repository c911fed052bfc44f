/*
 * Checks how key presses move the focus, or lead back, through the handlers that
 * installSpatialNavigation puts on the window. Each test writes its page as HTML with positions in
 * data-at, sends keydown events from whatever has the focus, and reads the id of the active
 * element afterwards. The handlers are installed anew for each test, but what moveFocus remembers
 * of the last move and its time lives in its module and outlasts a test. Tests that depend on it
 * wait for a frame or set the clock. A last table checks backLeavesApp by itself.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { backLeavesApp } from "./backLeavesApp";
import { installSpatialNavigation } from "./installSpatialNavigation";

const back = vi.fn();
/**
 * Read through a function at each press of Back, so a test can change it after the handlers are
 * installed.
 */
let leaves = false;
let remove = () => {};

beforeEach(() => {
  leaves = false;
  back.mockReset();
  // A test's page has no layout, so its elements say where they stand: data-at="left top width height".
  vi.spyOn(Element.prototype, "getBoundingClientRect").mockImplementation(function (this: Element) {
    // An element without data-at gets a box of no size, which isSized refuses, so a control must
    // have one to be found.
    const [left, top, width, height] = (this.getAttribute("data-at") ?? "0 0 0 0").split(" ").map(Number) as number[];
    return new DOMRect(left, top, width, height);
  });
  remove = installSpatialNavigation(back, () => leaves);
});
afterEach(() => {
  remove();
  document.body.innerHTML = "";
  // Clearing the body's content leaves its own attributes, so the player's mark has to go
  // separately.
  delete document.body.dataset.velmoriaPlayer;
});

const page = (html: string, focused?: string) => {
  document.body.innerHTML = html;
  if (focused) document.getElementById(focused)?.focus();
};

/**
 * The event starts at the focused element, so it passes both window listeners: the capturing one
 * first, then the bubbling one. It must be cancelable, or defaultPrevented would stay false
 * whatever the handlers did.
 */
const press = (key: string, init: KeyboardEventInit = {}) => {
  const event = new KeyboardEvent("keydown", { key, bubbles: true, cancelable: true, ...init });
  (document.activeElement ?? document.body).dispatchEvent(event);
  return event;
};

/**
 * The key name is empty, so only onTvKey, which goes by keyCode, can act on it.
 */
const remote = (keyCode: number, init: KeyboardEventInit = {}) => press("", { keyCode, ...init } as KeyboardEventInit);
/** Until the next frame is on screen. */
const drawn = () => new Promise((done) => requestAnimationFrame(() => setTimeout(done)));
const focused = () => document.activeElement?.id;

/**
 * A plain div becomes a control by its tabindex; `rest` adds further attributes, such as a role.
 */
const key = (id: string, at: string, rest = "") => `<div id="${id}" tabindex="0" data-at="${at}" ${rest}></div>`;
/**
 * Two keys side by side with a gap of 10, and a third right below the first.
 */
const row = key("a", "0 0 100 50") + key("b", "110 0 100 50") + key("c", "0 60 100 50");

test("arrows move to the nearest control and never scroll the page", () => {
  page(row, "a");
  expect(press("ArrowRight").defaultPrevented).toBe(true);
  expect(focused()).toBe("b");
  press("ArrowDown");
  expect(focused()).toBe("c");
  // Nothing lies below c, yet moveFocus answers true because something has the focus, so the page
  // isn't scrolled by the key.
  expect(press("ArrowDown").defaultPrevented).toBe(true);
  expect(focused()).toBe("c");
});

test("the way goes on from a key that its own press has switched off", () => {
  page(row + key("d", "110 60 100 50"), "b");
  // With these two attributes b no longer matches CONTROLS, but still matches FOCUSED. Otherwise
  // moveFocus would start over at the first control, a, instead of going on to d.
  document.getElementById("b")?.setAttribute("tabindex", "-1");
  document.getElementById("b")?.setAttribute("aria-disabled", "true");
  press("ArrowDown");
  expect(focused()).toBe("d");
});

test("no line is passed on the way up or down, however far aside it has its controls", () => {
  // Save stands straight below the switch, but pin's line begins at 300 and save's only at 700, so
  // the nearer line wins although it is far aside.
  page(key("switch", "800 0 100 50") + key("pin", "0 300 100 50") + key("save", "800 700 100 50"), "switch");
  press("ArrowDown");
  expect(focused()).toBe("pin");
  // But of one line, what stands right below comes first.
  page(key("switch", "800 0 100 50") + key("pin", "0 60 100 50") + key("save", "800 100 100 50"), "switch");
  press("ArrowDown");
  expect(focused()).toBe("save");
});

// boxOf answers the line's box for the switch: 0 to 900 across instead of 840 to 890. So the
// switch counts as right below `above`, and from it `save` at the line's start counts as right
// below too, ahead of `wide`.
test("a switch at the far end of its line isn't passed on the way down, nor what lies below the line's start", () => {
  const line = `<div data-control-line="1" data-at="0 60 900 50">${key("switch", "840 70 50 30")}</div>`;
  page(key("above", "0 0 100 50") + line + key("save", "0 120 100 50") + key("wide", "0 180 900 50"), "above");
  press("ArrowDown");
  expect(focused()).toBe("switch");
  press("ArrowDown");
  expect(focused()).toBe("save");
});

// The search widens from the navigation to the banner around it, which is how movies reaches the
// search key. findSideways ends at a banner even without a target, so the second press right
// doesn't go on to `far`, which stands at 1400 in the page.
test("the bar above the page is left only downwards", () => {
  const bar = (role: string, at: string, keys: string) => `<div role="${role}" data-at="${at}">${keys}</div>`;
  const sections = bar("navigation", "0 0 100 50", key("movies", "0 0 100 50"));
  const outOfSight = key("far", "1400 60 100 50");
  const card = bar("main", "0 0 900 900", key("card", "120 60 100 50") + outOfSight);
  page(bar("banner", "0 0 900 50", sections + key("search", "800 0 50 50")) + card, "movies");
  press("ArrowRight");
  expect(focused()).toBe("search");
  press("ArrowRight");
  expect(focused()).toBe("search");
  press("ArrowLeft");
  press("ArrowDown");
  expect(focused()).toBe("card");
});

// leadsOut compares a bar's middle with the window's. Home has 0 + 50, so up leads out and
// `passed` at -200 is refused. Song has 700 + 750, so down leads out and `ahead` at 900 is
// refused. Towards the middle both bars reach the entry, since the side pane rule isn't applied on
// the way from a bar into the page.
test("a bar over a page leads to what is between the bars, its lists included, and not to what is out of sight", () => {
  const list = `<div data-side-pane="1" data-at="0 60 100 600">${key("entry", "0 60 100 50")}</div>`;
  const scrolled = key("passed", "0 -200 100 50") + list + key("ahead", "0 900 100 50");
  const bars = key("home", "0 0 100 50") + key("song", "0 700 100 50");
  page(`${bars}<div role="main" data-at="0 -300 1000 2000">${scrolled}</div>`, "home");
  press("ArrowUp");
  expect(focused()).toBe("home");
  press("ArrowDown");
  expect(focused()).toBe("entry");
  document.getElementById("song")?.focus();
  press("ArrowDown");
  expect(focused()).toBe("song");
  press("ArrowUp");
  expect(focused()).toBe("entry");
});

// From the card, the page's own filter comes first in both cases. From the filter at 900 to 950, a
// bar key at 880 to 980 stands above it and is taken, while one at 0 to 100 is aside and leaves
// the focus where it is.
test.each([
  ["the bar above comes after all that is on the page", "880 0 100 50", "home"],
  ["a bar far aside isn't reached from the page", "0 0 100 50", "filter"],
])("%s", (_name, bar, reached) => {
  const content = key("filter", "900 60 50 50") + key("card", "400 120 100 50");
  page(`${key("home", bar)}<div role="main" data-at="0 0 1000 900">${content}</div>`, "card");
  press("ArrowUp");
  expect(focused()).toBe("filter");
  press("ArrowUp");
  expect(focused()).toBe(reached);
});

// The bar ends at 100 and the page begins at 120, so isBeside holds. findUpright refuses such a
// control and findSideways admits it, once the page itself has nothing to offer.
test("a bar beside the page is reached sideways alone", () => {
  const content = `<div role="main" data-at="120 0 800 900">${key("card", "140 200 100 50")}</div>`;
  page(key("home", "0 100 100 50") + content, "card");
  press("ArrowUp");
  expect(focused()).toBe("card");
  press("ArrowLeft");
  expect(focused()).toBe("home");
});

// Both keys lie below their container, which ends at 600. isCutOff looks only at containers that
// don't hold the focus, so b isn't taken for cut off.
test("a press counts while the page still scrolls after the one before", () => {
  const below = key("a", "0 700 100 50") + key("b", "0 760 100 50");
  page(`<div data-at="0 0 800 600">${below}</div>`, "a");
  press("ArrowDown");
  expect(focused()).toBe("b");
});

test.each([
  ["one press", "0 0 100 50", false, "smooth"],
  ["a held key", "0 0 100 50", true, "auto"],
  ["a press before the page has come to the focus", "0 800 100 50", false, "auto"],
])("the page keeps up with the focus after %s", async (_name, at, repeat, behavior) => {
  // A move of an earlier test may still wait for its frame, and the held key would then be
  // ignored.
  await drawn();
  const scroll = vi.spyOn(Element.prototype, "scrollIntoView").mockImplementation(() => {});
  // With a at 0 to 50, the first search ends at 600 + 150 = 750 and misses b at 860, so the second
  // one, through the whole page, finds it. With a at 800, the focus is out of the window, which
  // counts as hurried.
  vi.stubGlobal("innerHeight", 600);
  page(key("a", at) + key("b", "0 860 100 50"), "a");
  press("ArrowDown", { repeat });
  expect(focused()).toBe("b");
  expect(scroll).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ behavior }));
});

test("a television's page still reaches a row's middle when the next press leads along the row", () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  const scroll = vi.spyOn(Element.prototype, "scrollIntoView").mockImplementation(() => {});
  // The clock stands still for the first two presses, so the one to the right follows at once and
  // must still centre the row. The third comes 10 seconds later and only needs the nearest edge.
  const now = vi.spyOn(performance, "now").mockReturnValue(10_000);
  page(row, "c");
  press("ArrowUp");
  press("ArrowRight");
  now.mockReturnValue(20_000);
  press("ArrowLeft");
  expect(scroll.mock.calls).toMatchObject([[{ block: "center" }], [{ block: "center" }], [{ block: "nearest" }]]);
});

test("a held key moves on once its last move could be seen", async () => {
  page(row, "a");
  await drawn();
  press("ArrowDown");
  // The frame of the move to c is still due, so this repeat is swallowed and the focus stays
  // there.
  press("ArrowUp", { repeat: true });
  expect(focused()).toBe("c");
  // noteMove asked for its frame before this call does, so its flag is cleared by the time the
  // wait ends.
  await drawn();
  press("ArrowUp", { repeat: true });
  expect(focused()).toBe("a");
});

test("without a focus, the first control in view takes it", () => {
  // The key above ends at -30, outside the window, so firstControl passes it although it comes
  // first in the page. The direction of the press plays no part.
  page(key("above", "0 -80 100 50") + row);
  press("ArrowLeft");
  expect(focused()).toBe("a");
});

// Three of these states fail in isThere or isShown, when pick asks about b and goes on to c. The
// last one doesn't match CONTROLS, so b is never a candidate.
test.each([
  ["hidden by its style", 'tabindex="0" style="visibility: hidden"'],
  ["faded out", 'tabindex="0" style="opacity: 0"'],
  ["hidden from everyone", 'tabindex="0" aria-hidden="true"'],
  ["out of the tab order", 'tabindex="-1"'],
])("a control %s is passed over", (_name, state) => {
  const passed = `<div id="b" data-at="110 0 100 50" ${state}></div>`;
  page(key("a", "0 0 100 50") + passed + key("c", "220 0 100 50"), "a");
  press("ArrowRight");
  expect(focused()).toBe("c");
});

test("a key on a card of its kind is no stop, and a text field on it is one", () => {
  // controlsIn lists the card and the controls in it alike. isReachable then drops an inner one
  // whose role equals that of a control around it, but never a text field.
  const card = (inner: string) =>
    `<div id="card" tabindex="0" role="button" data-at="110 0 100 100"><div data-at="110 0 100 100">${inner}</div></div>`;
  page(key("a", "0 0 100 50") + card(key("inner", "110 0 20 20", 'role="button"')), "a");
  press("ArrowRight");
  expect(focused()).toBe("card");
  page(key("a", "0 0 100 50") + card('<input id="field" data-at="110 0 20 50">'), "a");
  press("ArrowRight");
  expect(focused()).toBe("field");
});

test("a marked group is entered at what is selected in it", () => {
  // The first choice stands nearer, but the group competes with one box and puts its selected
  // members first among its landings.
  const choices = key("one", "110 0 50 50") + key("two", "160 0 50 50", 'aria-selected="true"');
  page(`${key("a", "0 0 100 50")}<div data-focus-selected data-at="110 0 100 50">${choices}</div>`, "a");
  press("ArrowRight");
  expect(focused()).toBe("two");
});

test("a marked group as high as the page is entered from far below its choices", () => {
  // The press starts at 4000, and the choices end at 110, far outside the band searched sideways.
  // controlsIn adds all controls of a group that it meets in the band, wherever they stand, so the
  // selected one is still found.
  const choices = key("one", "0 0 90 50") + key("two", "0 60 90 50", 'aria-current="true"');
  page(`<div data-focus-selected data-at="0 0 90 5000">${choices}</div>${key("a", "110 4000 100 50")}`, "a");
  press("ArrowLeft");
  expect(focused()).toBe("two");
});

test("a list that scrolls by itself leads up to the bar, and not down into the page beside it", () => {
  // Within a page, up and down stay among controls of the same side pane, or of none. So `beside`
  // is refused from the list, while the bar, which is outside the page and right above, is open to
  // it.
  const list = `<div data-side-pane="1" data-at="0 60 100 50">${key("last", "0 60 100 50")}</div>`;
  const bar = `<div role="banner" data-at="0 0 500 50">${key("bar", "0 0 100 50")}</div>`;
  page(`${bar}<div role="main" data-at="0 0 500 900">${list}${key("beside", "105 120 300 50")}</div>`, "last");
  press("ArrowDown");
  expect(focused()).toBe("last");
  press("ArrowUp");
  expect(focused()).toBe("bar");
});

test("the end of a page isn't left for the list beside it", () => {
  // The same rule the other way around: sign-out lies lower, but in a pane that doesn't hold
  // `last`. Sideways it isn't reached either, as it stands 330 below the focus.
  const list = `<div data-side-pane="1" data-at="0 60 100 500">${key("sign-out", "0 500 100 50")}</div>`;
  page(`<div role="main" data-at="0 0 500 900">${list}${key("last", "105 120 300 50")}</div>`, "last");
  press("ArrowDown");
  expect(focused()).toBe("last");
  press("ArrowLeft");
  expect(focused()).toBe("last");
});

test.each([
  "role='dialog'",
  "data-popover='1'",
  "role='dialog' style='opacity: 0'", // still fading in
])("arrows and Back stay inside an open layer (%s)", (mark) => {
  // The focus is still behind the layer, so the first arrow goes to the layer's first control. The
  // faded layer's entry counts as shown because opacity isn't inherited: isShown reads the entry's
  // own.
  page(`${row}<div ${mark} data-at="300 0 200 200">${key("entry", "310 10 100 50")}</div>`, "a");
  press("ArrowDown");
  expect(focused()).toBe("entry");
  press("ArrowLeft");
  expect(focused()).toBe("entry");
  // While a layer is open, onKey leaves this key alone without preventing it, so the layer can
  // handle its own closing.
  press("Backspace");
  expect(back).not.toHaveBeenCalled();
});

test("a field keeps the keys that edit its text", () => {
  page(`<input id="field" data-at="0 0 100 50">${key("b", "110 0 100 50")}${key("c", "0 60 100 50")}`, "field");
  press("ArrowRight");
  // While a field is typed in, Backspace doesn't count as a Back key; on c, below, the same key
  // does.
  press("Backspace");
  expect([focused(), back.mock.calls.length]).toEqual(["field", 0]);
  press("ArrowDown");
  expect(focused()).toBe("c");
  press("Backspace");
  expect(back).toHaveBeenCalledTimes(1);
});

test("Back that is held leads one page back", () => {
  page(key("a", "0 0 100 50"), "a");
  press("Backspace");
  press("Backspace", { repeat: true });
  expect(back).toHaveBeenCalledTimes(1);
  // The remote's key goes through remoteBack instead of onKey, and its repeats are dropped there
  // as well: the count rises by one.
  remote(10009);
  remote(10009, { repeat: true });
  expect(back).toHaveBeenCalledTimes(2);
});

test("a text of several lines keeps all arrows, and an input method those that choose a word", () => {
  page(`<textarea id="text" data-at="0 0 100 50"></textarea>${key("below", "0 60 100 50")}`, "text");
  press("ArrowDown");
  expect(focused()).toBe("text");
  page(`<input id="field" data-at="0 0 100 50">${key("below", "0 60 100 50")}`, "field");
  press("ArrowDown", { isComposing: true });
  expect(focused()).toBe("field");
  press("ArrowDown");
  expect(focused()).toBe("below");
});

test("where nothing follows, down shows the rest of what has the focus", () => {
  const shown = vi.spyOn(Element.prototype, "scrollIntoView");
  // The key reaches from 700 to 1200, so part of it may be out of view. With no target, moveFocus
  // shows the focused control again for upright presses only.
  page(key("last", "0 700 100 500"), "last");
  press("ArrowRight");
  expect(shown).not.toHaveBeenCalled();
  press("ArrowDown");
  expect(shown).toHaveBeenCalledTimes(1);
  shown.mockRestore();
});

test("the arrows go on from the field whose keyboard was closed", () => {
  const field = `<input id="field" data-at="0 60 100 50">`;
  page(key("first", "0 0 100 50") + field + key("result", "0 120 100 50"), "field");
  remote(65376);
  // The body has the focus now, and its id is empty. watchFields has noted the field as it lost
  // the focus, so the next arrow starts from there and not from `first`.
  expect(focused()).toBe("");
  press("ArrowDown");
  expect(focused()).toBe("result");
});

test("a closed keyboard leaves the focus on what stands below, but not on another field", async () => {
  const field = (id: string, top: number) => `<input id="${id}" data-at="0 ${top} 100 50">`;
  const beside = key("policy", "200 120 100 50", 'role="link"');
  // Below `name` the password field is the first that overlaps it across, and leaveField gives the
  // focus to no text field. Below `password` it is `enter`: policy comes earlier in the page, but
  // begins at 200, beyond the field's right edge at 100, and a link counts only if one stands
  // under the field.
  page(beside + field("name", 0) + field("password", 60) + key("enter", "0 120 100 50"), "name");
  remote(65376);
  // leaveField only claims the focus; what it claims is taken later, so the test gives it a frame.
  await new Promise(requestAnimationFrame);
  expect(focused()).toBe("");
  document.getElementById("password")?.focus();
  remote(65376);
  await new Promise(requestAnimationFrame);
  expect(focused()).toBe("enter");
});

test("up from a page's top leads around to the bars that float over its end, but not in a hurry", () => {
  const now = vi.spyOn(performance, "now").mockReturnValue(10_000);
  const bars = `<div data-floating-bars="1" data-at="0 700 100 50">${key("song", "0 700 100 50")}</div>`;
  page(`<div role="banner">${key("home", "0 0 100 50")}</div>${bars}`, "home");
  press("ArrowUp");
  // 500 ms after the press before, which is within PAUSE_MS, so this one can't lead around. The
  // third comes 1500 ms after it and can.
  now.mockReturnValue(10_500);
  press("ArrowUp");
  expect(focused()).toBe("home");
  now.mockReturnValue(12_000);
  press("ArrowUp");
  expect(focused()).toBe("song");
});

test("a seek bar keeps left and right", () => {
  page(`${key("bar", "0 0 100 50", 'role="slider"')}${key("b", "110 0 100 50")}${key("c", "0 60 100 50")}`, "bar");
  // onKey returns before moveFocus and leaves the event unprevented, so the slider can still use
  // it.
  expect(press("ArrowRight").defaultPrevented).toBe(false);
  press("ArrowDown");
  expect(focused()).toBe("c");
});

test("while a video plays, arrows move only among the player's keys and in layers above it", () => {
  // page() replaces only the body's content, so the mark holds for all three pages of this test.
  document.body.dataset.velmoriaPlayer = "1";
  page(row, "a");
  expect(press("ArrowRight").defaultPrevented).toBe(false);
  expect(focused()).toBe("a");
  page(`<div data-player-controls>${row}</div>`, "a");
  press("ArrowRight");
  expect(focused()).toBe("b");
  page(`<div role="dialog" data-at="0 0 300 300">${row}</div>`, "a");
  press("ArrowRight");
  expect(focused()).toBe("b");
});

test("the remote's Back leaves a field, then closes a layer, then goes back or ends the app", () => {
  const exit = vi.fn();
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  vi.stubGlobal("tizen", { application: { getCurrentApplication: () => ({ exit }) } });
  const escapes = vi.fn();
  // The test sends no Escape itself, so what is counted here comes from the handling of Back.
  window.addEventListener("keydown", ({ key }) => key === "Escape" && escapes());

  page(`<div data-closes-on-back><input id="field" data-at="0 0 100 50"></div>`, "field");
  remote(10009);
  expect([focused(), escapes.mock.calls.length]).toEqual(["", 0]);
  remote(10009);
  expect([escapes.mock.calls.length, back.mock.calls.length]).toEqual([1, 0]);
  page("");
  remote(10009);
  expect([exit.mock.calls.length, back.mock.calls.length]).toEqual([0, 1]);
  leaves = true;
  remote(10009);
  expect([exit.mock.calls.length, back.mock.calls.length]).toEqual([1, 1]);
});

// Home ends the app only with no history behind it; login and being signed out do so at whatever
// depth.
test.each([
  [true, "home", 0, true],
  [true, "home", 1, false],
  [true, "title", 0, false],
  [true, "login", 3, true],
  [false, "profiles", 2, true],
])("signed in: %s, on %s at depth %i, Back ends the app: %s", (signedIn, route, depth, ends) =>
  expect(backLeavesApp(signedIn, route, depth)).toBe(ends),
);
