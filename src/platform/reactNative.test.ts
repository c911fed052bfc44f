/*
 * Checks that creating styles adds no rules to the page, and that reading one of them does.
 */
import { StyleSheet } from "react-native";
import { expect, test } from "vitest";

const rules = () =>
  [...document.styleSheets].flatMap(({ cssRules }) => [...cssRules].map(({ cssText }) => cssText)).join();

test("styles become rules of the page when something is drawn by them", () => {
  const styles = StyleSheet.create({ card: { width: 1234 }, title: { width: 4321 } });
  expect(rules()).not.toContain("1234px");
  // Reading `styles.card` runs its getter, which makes the rules of the whole set.
  expect(StyleSheet.flatten(styles.card)).toEqual({ width: 1234 });
  expect(rules()).toContain("1234px");
});
