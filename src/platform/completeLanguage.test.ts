/*
 * Takes a built-in method away, lets completeLanguage fill the gap, and compares the answers with
 * those the engine's own method gave before.
 */
import { expect, test } from "vitest";
import { completeLanguage } from "./completeLanguage";

const isOdd = (value: number) => value % 2 === 1;

/** What a method of the language answers, and then our own in its place. */
const bothAnswers = (owner: object, name: string, ask: () => unknown) => {
  const own = Object.getOwnPropertyDescriptor(owner, name)!;
  const expected = ask();
  Reflect.deleteProperty(owner, name);
  try {
    // Shows that the method is really gone; otherwise the built-in would be compared with itself.
    expect(ask).toThrow();
    completeLanguage();
    return [ask(), expected];
  } finally {
    // Runs after a failure, too, and the saved descriptor brings back the flags along with the
    // method.
    Object.defineProperty(owner, name, own);
  }
};

const bytes = Uint8Array.of(3, 10, 5, 8);
/**
 * Typed arrays inherit these methods from a shared prototype above Uint8Array's. The two kinds
 * sort differently by default: the plain array as text, giving 10, 3, 5, 8, and the bytes as
 * numbers, giving 3, 5, 8, 10.
 */
const lists = [
  [Array.prototype, [...bytes]],
  [Object.getPrototypeOf(Uint8Array.prototype), bytes],
] as const;

test.each<[string, (list: number[]) => unknown]>([
  ["at", (list) => [list.at(-1), list.at(1.5), list.at(4), list.at(-5)]],
  ["findLast", (list) => [list.findLast(isOdd), list.findLast((value) => value > 10)]],
  ["findLastIndex", (list) => [list.findLastIndex(isOdd), list.findLastIndex((value) => value > 10)]],
  ["toReversed", (list) => [list.toReversed(), list]],
  ["toSorted", (list) => [list.toSorted(), list.toSorted((one, other) => one - other), list]],
  ["with", (list) => [list.with(-1, 7), list]],
])("a television without %s gets it", (name, ask) => {
  for (const [owner, list] of lists) {
    const [ours, expected] = bothAnswers(owner, name, () => ask(list as number[]));
    expect(ours).toEqual(expected);
  }
});

test("it gets the others, too", () => {
  const others: [object, string, () => unknown][] = [
    [Array.prototype, "toSpliced", () => [1, 2, 3].toSpliced(1, 1, 7, 8)],
    [String.prototype, "at", () => ["film".at(-1), "film".at(4)]],
    [Object, "hasOwn", () => [Object.hasOwn({ film: 1 }, "film"), Object.hasOwn({}, "toString")]],
  ];
  for (const other of others) {
    const [ours, expected] = bothAnswers(...other);
    expect(ours).toEqual(expected);
  }
});
