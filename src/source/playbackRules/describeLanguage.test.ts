/*
 * Checks that describeLanguage ends in some text for region tags, a special code, words that are
 * no code, blanks and undefined.
 */
import { expect, test } from "vitest";
import { describeLanguage } from "./describeLanguage";

test.each([
  ["eng", "English"],
  ["pt-BR", "Portuguese"],
  ["POB", "Portuguese (Brazil)"],
  ["haw", "Hawaiian"], // only the platform knows it
  ["x1", "X1"],
  ["not a code", "NOT A CODE"],
  [" ", "Unknown"],
  [undefined, "Unknown"],
])("the language %s is called %s", (code, name) => {
  expect(describeLanguage(code)).toBe(name);
});
