import { expect, test } from "vitest";
import { title } from "../../source/testing/titles";
import { pickLibraryArt } from "./useLibraryArt";

const plain = title("plain", { poster: "plain.jpg", backdrop: "plain.jpg" });
const wide = ["one", "two"].map((name) => title(name, { poster: "poster.jpg", backdrop: `${name}.jpg` }));

test.each([
  ["any backdrop", [plain, ...wide], 0.99, "two.jpg"],
  ["what stands in for one, when there are none", [plain], 0.5, "plain.jpg"],
  ["nothing", [], 0.5, undefined],
])("the library shows %s", (_, titles, random, art) => {
  expect(pickLibraryArt(titles, () => random)).toBe(art);
});
