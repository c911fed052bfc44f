/*
 * Checks that a group's name splits into title and code, and that typed text is boiled down to
 * four digits.
 */
import { expect, test } from "vitest";
import { jamInviteLink, newJamName, readJamCode, readJamName } from "./inviteCode";

test.each([
  ["Ada's Jam · JAM-4711", { code: "JAM-4711", name: "Ada's Jam" }],
  ["Kitchen · JAM-0007", { code: "JAM-0007", name: "Kitchen" }],
  ["Film night", { code: "JAM", name: "Film night" }],
])("%s", (groupName, expected) => expect(readJamName(groupName)).toEqual(expected));

test("a new code always has four digits", () => {
  expect(newJamName("Ada", () => 0)).toBe("Ada's Jam · JAM-1000");
  // 0.99999 of 9000 is 8999.91, floored to 8999 before 1000 is added, so the top end keeps four
  // digits.
  expect(newJamName("Ada", () => 0.99999)).toBe("Ada's Jam · JAM-9999");
});

// Reading starts after the last slash that still has a digit behind it, so a closing slash cuts
// nothing off. The bare address leaves eight digits, not four.
test.each([
  [" jam–48 21 ", "JAM-4821"],
  ["HTTPS://192.168.1.5:8096/#/JAM/JAM-4821", "JAM-4821"],
  ["https://192.168.1.5/#/jam/JAM-4821/", "JAM-4821"],
  ["192.168.1.5", undefined],
])("what people type for a code: %s", (typed, code) => expect(readJamCode(typed)).toBe(code));

test("only pages that others can open have a link to a Jam", () => {
  const at = (href: string) => new URL(href);
  expect(jamInviteLink("JAM-4711", at("https://tv.example/app/"))).toBe("https://tv.example/app/#/jam/JAM-4711");
  expect(jamInviteLink("JAM-4711", at("file:///app/index.html"))).toBeUndefined();
  expect(jamInviteLink("JAM-4711")).toBeUndefined();
});
