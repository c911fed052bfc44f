import { expect, test } from "vitest";
import { title } from "../../../source/testing/titles";
import { pickTopResult } from "./pickTopResult";

const titles = [
  title("old", { name: "Nova", year: 1984 }),
  title("new", { name: "Nova", year: 2021 }),
  title("coming", { name: "Nova", year: 2031, upcoming: true }),
  title("longer", { name: "Nova Rising", year: 2024 }),
  title("other", { name: "Casanova", year: 2025 }),
];

test.each([
  ["Nova ", "new"], // the whole name, and of several the newest that is out
  ["nova r", "longer"],
  ["ova", "other"], // all merely hold it
  ["no", undefined],
  ["supernova", undefined],
])("%j means %s", (text, id) => {
  expect(pickTopResult(text, titles)?.id).toBe(id);
});
