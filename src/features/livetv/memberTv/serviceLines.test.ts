/*
 * Checks the sentences that the subscription panels build from plain records, and who can still be
 * added to a service. No component is rendered; the expected texts are the real words, so changing
 * the wording breaks these tests.
 */
import { expect, test } from "vitest";
import type { MemberTvTestResult } from "../../../source/contract/memberTv";
import { addablePeople } from "./members/addablePeople";
import { removeLabel } from "./own/ownLines";
import { expiryDate, factLines, testLines, troubleLine } from "./serviceLines";

// Month 13 is out of range, and "never" has nothing at the month's place, which counts as 0. Both
// come back as written, up to ten characters.
test.each([
  ["2026-03-05T23:59:59Z", "Mar 5, 2026"], // the day as written, in every time zone
  ["2026-13-01", "2026-13-01"],
  ["never", "never"],
])("a subscription until %s ends on %s", (date, text) => expect(expiryDate(date)).toBe(text));

/**
 * Starts from a working result without facts, so each case names only what differs.
 */
const result = (details: Partial<MemberTvTestResult>): MemberTvTestResult => ({
  state: "working",
  channelCount: null,
  expiresAt: null,
  maxConnections: null,
  error: null,
  ...details,
});

// Without facts the state itself is the line. In trouble the 12 channels are dropped, and the
// error follows the state.
test.each([
  [result({}), true, ["Working"]],
  [result({ channelCount: 1, maxConnections: 1 }), true, ["1 channel", "Up to 1 stream at once"]],
  [
    result({ state: "expired", channelCount: 12, error: "Ended in May." }),
    false,
    ["Your subscription has ended", "Ended in May."],
  ],
])("a test is told in lines: %j", (tested, ok, lines) => expect(testLines(tested)).toEqual({ ok, lines }));

// Zero channels is a known fact and stays; only null counts as unknown.
test("a date that can't be read is left out, and no address is shown that may hold a password", () => {
  expect(factLines({ channelCount: 0, lastRefresh: "soon" })).toEqual(["0 channels"]);
  expect(troubleLine("GET http://tv.example/?password=lantern failed")).not.toContain("lantern");
});

test("who removes a service is told for how many others", () => {
  expect([removeLabel(false, 2), removeLabel(true, 0), removeLabel(true, 1), removeLabel(true, 2)]).toEqual([
    "Remove",
    "Remove it?",
    "Remove it for you and 1 other?",
    "Remove it for you and 2 others?",
  ]);
});

// Ben owns a service and Ada shares it, so only Cleo is left.
test("a service can be shared with those who have none, their own or another's", () => {
  const members = ["ada", "ben", "cleo"].map((id) => ({ id, name: id }));
  const rows = [{ userId: "ben", members: [{ userId: "ada", name: null }] }];
  expect(addablePeople(members, rows)).toEqual([{ id: "cleo", name: "cleo" }]);
});
