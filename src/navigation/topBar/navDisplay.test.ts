/*
 * Checks how the bar's contents give way as room runs out. Each case hands `navDisplay` a bar and
 * compares the mode, level and placement it picks. Several widths sit close to a limit, so a
 * changed constant in the width calculation can move a case.
 */
import { expect, test } from "vitest";
import { downloadKeyWidth, estimatedNameWidth, rightGroupWidths } from "./barWidths";
import { navDisplay } from "./navDisplay";

/**
 * The right-hand group takes 52 + 2 * 46 + 91 + 3 * 16 = 283 in full and 214 at its tightest.
 */
const bar = {
  labels: ["Home", "Movies", "Shows", "Calendar"],
  right: rightGroupWidths({ downloads: 52, cast: true, nameWidth: estimatedNameWidth("Ana") }),
  compact: true,
};

test.each([
  [1280, 56, "both", true, "full"],
  [1100, 56, "both", true, "avatar"],
  [1000, 32, "both", true, "tight"],
  [900, 32, "both", false, "tight"],
  [800, 32, "text", false, "tight"],
  [720, 32, "icons", false, "avatar"],
])("a bar %i wide with a gutter of %i", (width, gutter, mode, centred, compact) => {
  // At 1100 the centred group of 442 ends at 771. Full keys leave room up to 745, the bare avatar
  // up to 790, hence "avatar".
  expect(navDisplay({ ...bar, width, gutter })).toEqual({ mode, centred, compact, branded: true });
});

test("longer labels, as translated ones, make room for themselves", () => {
  const wide = { ...bar, width: 1280, gutter: 56 };
  // At the tight level the group needs 416 + 330 = 746 of the 770 between logo and keys. Centred,
  // it would end at 1013, past the limit of 998.
  expect(navDisplay({ ...wide, longerLabels: 330 })).toMatchObject({ mode: "both", centred: false });
  expect(navDisplay({ ...wide, longerLabels: 900 })).toMatchObject({ mode: "icons", centred: true, compact: "full" });
});

test("many sections take the logo's place in a narrow bar", () => {
  const labels = ["Home", "Movies", "Shows", "Anime", "Live TV", "Music", "Books", "Games", "Calendar"];
  const narrow = { ...bar, labels, gutter: 32 };
  expect(navDisplay({ ...narrow, width: 850 })).toMatchObject({ mode: "icons", branded: true });
  // Nine icons take 404. Without the logo, a width of 768 leaves them 405; at 720 the levels leave
  // 357, 402 and then 408.
  expect(navDisplay({ ...narrow, width: 768 })).toMatchObject({ mode: "icons", compact: "full", branded: false });
  expect(navDisplay({ ...narrow, width: 720 })).toMatchObject({ mode: "icons", compact: "keys", branded: false });
});

test("the user's choice holds as long as there is room for it", () => {
  const wide = { ...bar, width: 1600, gutter: 56 };
  expect(navDisplay({ ...wide, style: "icons" }).mode).toBe("icons");
  expect(navDisplay({ ...wide, style: "text" }).mode).toBe("text");
  expect(navDisplay({ ...wide, style: "text", width: 500 }).mode).toBe("icons");
});

test("keys that can't shrink keep their width", () => {
  // The same width gives "avatar" above. With no smaller level to try, the group moves beside the
  // logo instead.
  expect(navDisplay({ ...bar, width: 1100, gutter: 56, compact: false })).toEqual({
    mode: "both",
    centred: false,
    compact: "full",
    branded: true,
  });
});

test.each([
  [0, 0, "", 52],
  [1, 1, "5%", 66],
  [3, 2, "42%", 99],
  [12, 11, "100%", 110],
])("a key for %i downloads, %i of them in flight at %s, is %i wide", (active, inFlight, pct, width) => {
  // Two in flight at 42% make 44 + (8 + 7 * 3) + (8 + 18) = 99.
  expect(downloadKeyWidth({ active, inFlight, pct })).toBe(width);
});
