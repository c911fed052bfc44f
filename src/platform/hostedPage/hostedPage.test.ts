/*
 * Checks which addresses a hosted page may load, with lookalike hosts, other ports and other
 * schemes among them.
 */
import { expect, test } from "vitest";
import { staysOnPage } from "./staysOnPage";

test.each([
  ["about:blank", true],
  ["https://media.test/Velmoria/games/play/1", true],
  ["HTTPS://Media.Test", true],
  ["blob:https://media.test/5f1c", true],
  ["blob:https://evil.example/https://media.test/", false],
  ["https://media.test.evil.example/", false],
  ["https://media.test@evil.example/", false],
  ["http://media.test/", false], // another scheme is another origin
  ["https://media.test:8920/", false],
  ["intent://scan/#Intent;end", false],
  ["about:blank#x", false],
])("a page of https://media.test/ may load %s: %s", (url, allowed) => {
  expect(staysOnPage(url, "https://media.test/")).toBe(allowed);
});
