import { expect, test } from "vitest";
import { channel } from "../testing/channel";
import { compareServerOrder, composeFirstScreen, guideRows } from "./lineupOrder";

const names = (channels: readonly { name: string }[]) => channels.map(({ name }) => name).join(" ");

test("the server's order goes by number, then by name, and ends with what has no number", () => {
  const numbers = { ten: "10", nine: "9", b: "2.10", a: "2.1", none: "", seven: "7b" };
  const channels = Object.entries(numbers).map(([name, number]) => channel(name, { number }));
  expect(names(channels.sort(compareServerOrder))).toBe("a b seven nine ten none");
});

test("the first screen has each channel once, with all that was found out about it, in the server's order", () => {
  const one = channel("one", { number: "1" });
  const two = channel("two", { number: "2" });
  const far = channel("far", { number: "900" });
  const screen = composeFirstScreen({
    favourites: [{ ...two, favorite: true }],
    airing: [
      { ...far, airing: true },
      { ...one, airing: true },
    ],
    firstPage: [one, two],
  });
  expect(screen.map(({ name, favorite, airing }) => [name, favorite, airing])).toEqual([
    ["one", false, true],
    ["two", true, false],
    ["far", false, true],
  ]);
});

test("rows that somebody looks at keep their places until the view changes", () => {
  const channels = ["a", "b", "c", "d"].map((name) => channel(name));
  const first = guideRows(undefined, "all", channels, 2);
  expect([names(first.rows), first.held]).toEqual(["a b c d", false]);

  const liked = channels.map((one) => ({ ...one, favorite: one.name === "d", airing: one.name === "c" }));
  const second = guideRows(first.drawn, "all", liked, 3);
  expect([names(second.rows), second.held]).toEqual(["a b d c", true]);

  const without = liked.filter(({ name }) => name !== "a");
  expect(names(guideRows(second.drawn, "all", without, 3).rows)).toBe("b d c");
  const anew = guideRows(second.drawn, "all|1", liked, 3);
  expect([names(anew.rows), anew.held]).toEqual(["d c a b", false]);
});
