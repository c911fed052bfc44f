/*
 * Runs the focus grants without a screen: focus is a mere name, keys are pressed by a function,
 * and frames wait in a list until a test runs them. Claims only queue up when made; the frame
 * after them decides who wins, so each test asks first, then runs a frame and looks at the name.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { createFocusGrants, type FocusClaim, type FocusScope } from "./createFocusGrants";

let frames: (() => void)[] = [];
let focused: string | undefined;
/**
 * Does nothing until the grants listen to keys, which begins with the first open or claim.
 */
let press = (_landing?: string) => {};

/**
 * Empties the list before running it, so a frame asked for meanwhile waits for the next call.
 */
const nextFrame = () => frames.splice(0).forEach((run) => void run());

const setUp = () => {
  const grants = createFocusGrants({
    listenToKeys: (onKey) => {
      // The key is counted before the focus moves. Without a landing the focus stays where it was,
      // as with a key that leads nowhere.
      press = (landing = focused) => {
        onKey();
        focused = landing;
      };
    },
    hasFocus: () => focused !== undefined,
  });
  const ask = (name: string, kind: FocusClaim["kind"], scope?: FocusScope) =>
    grants.claim({
      kind,
      scope,
      // Answers undefined, which counts as taken: only false passes the turn on.
      take: () => {
        focused = name;
      },
    });
  return { ...grants, ask };
};

beforeEach(() => {
  frames = [];
  focused = undefined;
  vi.stubGlobal("requestAnimationFrame", (run: () => void) => frames.push(run));
});

// The higher kind wins whatever the order of asking. Among equals the earliest "first" wins, but
// the latest "named".
test.each<[string, [string, FocusClaim["kind"]][], string]>([
  [
    "the named control comes before the first cards",
    [
      ["play", "named"],
      ["row", "first"],
    ],
    "play",
  ],
  [
    "the upper row comes before the lower ones",
    [
      ["upper", "first"],
      ["lower", "first"],
    ],
    "upper",
  ],
  [
    "what a dialog names comes before its frame's key",
    [
      ["close", "named"],
      ["entry", "named"],
    ],
    "entry",
  ],
  [
    "where the user was comes before all",
    [
      ["card", "returned"],
      ["row", "row"],
      ["play", "named"],
    ],
    "card",
  ],
])("%s", (_name, claims, winner) => {
  const { open, ask } = setUp();
  const page = open();
  for (const [name, kind] of claims) ask(name, kind, page);
  nextFrame();
  expect(focused).toBe(winner);
});

test("what is drawn late gets the focus, unless something higher has it or the user has moved on", () => {
  const { open, ask } = setUp();
  const page = open();
  ask("first card", "first", page);
  nextFrame();
  ask("play", "named", page);
  nextFrame();
  expect(focused).toBe("play");
  // "first" ranks below the "named" that the page has granted, so it is late and yields to the
  // focus that is there.
  ask("another row", "first", page);
  nextFrame();
  expect(focused).toBe("play");

  // The page opened at 0 keys and now 1 is counted, so even the higher "opened" comes too late
  // while "search" has the focus.
  press("search");
  ask("open episode", "opened", page);
  nextFrame();
  expect(focused).toBe("search");
});

test("what led to a page has the focus until the page has something to focus", () => {
  const { open, ask } = setUp();
  const page = open();
  ask("Movies", "meanwhile", page);
  nextFrame();
  expect(focused).toBe("Movies");
  ask("first card", "first", page);
  nextFrame();
  expect(focused).toBe("first card");
});

test("a key that has led nowhere leaves the page its first focus", () => {
  const { open, ask } = setUp();
  const page = open();
  // The page's claim is late after this key, but late claims yield only where something has the
  // focus.
  press();
  ask("play", "named", page);
  nextFrame();
  expect(focused).toBe("play");
});

test("a claim without a page answers the key before it", () => {
  const { open, ask } = setUp();
  open();
  press("menu");
  // Without a scope the claim dates from now, after the key, so it may take the focus from "menu".
  ask("skip intro", "named");
  nextFrame();
  expect(focused).toBe("skip intro");
});

test("what answers the last key comes before what was asked for earlier, whatever that is", () => {
  const { open, ask } = setUp();
  const page = open();
  ask("tab", "named", page);
  press("remove");
  // The control that was pressed has gone. The tab's claim is older than the key and sorts behind
  // "add", though its kind ranks higher.
  focused = undefined;
  ask("add", "first", page);
  nextFrame();
  expect(focused).toBe("add");
});

test("what lies below a layer waits until that has closed", () => {
  const { open, cover, ask } = setUp();
  const page = open();
  const dialog = open();
  const close = cover(dialog);
  ask("close", "named", dialog);
  ask("play", "named", page);
  nextFrame();
  expect(focused).toBe("close");
  close();
  // The dialog's button goes with the dialog. The page's claim was kept all along, and closing
  // asks for the frame that grants it.
  focused = undefined;
  nextFrame();
  expect(focused).toBe("play");
});

test("a claim that can't be met, or was taken back, gives way to the next", () => {
  const { open, claim, ask } = setUp();
  const page = open();
  ask("play", "named", page);
  claim({ kind: "returned", scope: page, take: () => false });
  // Calling the answer at once takes the claim back, so only "returned", which fails, stands
  // before "play".
  ask("gone", "opened", page)();
  nextFrame();
  expect(focused).toBe("play");
});
