/*
 * Follows outlines from a book's navigation or the server's reply through checking and merging to
 * the device's storage. The cases sit at the limits: 300 lines, 13 levels, 200 books and the room
 * for characters. The store runs on memory storage with a counter for a clock, so the order of
 * saving decides what is kept.
 */
import { expect, test } from "vitest";
import { memoryStorage } from "../../../platform/testing/memoryStorage";
import { mergeOutline } from "./createBookOutlineApi";
import { createBookOutlineStore } from "./createBookOutlineStore";
import { readBookOutline } from "./readBookOutline";
import { packageHref, tocFromNavigation } from "./tocFromNavigation";

// Links are resolved against the folder of the navigation document. Going up from the top folder
// changes nothing, a bare fragment stays in the navigation document, and any scheme, in capitals
// too, leads out of the book.
test.each([
  ["text/ch1.xhtml#s2", "OEBPS/text/ch1.xhtml#s2"],
  ["../Text/c.xhtml", "Text/c.xhtml"],
  ["../../../c.xhtml", "c.xhtml"],
  ["#intro", "OEBPS/nav.xhtml#intro"],
  ["mailto:a@b.test", null],
  ["JavaScript:alert(1)", null],
  ["", null],
])("the link %j of the navigation leads to %j", (href, target) => {
  expect(packageHref(href, "OEBPS/nav.xhtml")).toBe(target);
});

type Item = { label?: string; href?: string; subitems?: Item[] };

test("a heading without a link gives its place to what stands below it", () => {
  const navigation: Item[] = [
    { label: "Part\n One", subitems: [{ label: "A", href: "a", subitems: [{ label: "A1", href: "a1" }] }] },
    { label: " ", href: "b" },
  ];
  // "Part One" has no link, so "A" takes its level 0 and "A1" follows at 1. The blank label drops
  // its line, though it has a link.
  expect(tocFromNavigation(navigation)).toEqual([
    { title: "A", href: "a", level: 0 },
    { title: "A1", href: "a1", level: 1 },
  ]);
});

test("an endless navigation ends", () => {
  const wide = Array.from({ length: 350 }, (_, index) => ({ label: `${index}`, href: `${index}` }));
  expect(tocFromNavigation(wide)).toHaveLength(300);
  const nested: Item = { label: "x", href: "x" };
  // The item contains itself, so only the limit on depth ends the reading: levels 0 to 12 give 13
  // lines.
  nested.subitems = [nested];
  expect(tocFromNavigation([nested]).map(({ level }) => level)).toEqual(
    Array.from({ length: 13 }, (_, level) => level),
  );
});

test("what the server sends is checked, line by line", () => {
  const chapters = [
    { title: " A  b ", href: " a " },
    { title: "", href: "b" },
    { title: "c" },
    null,
    { title: "d", href: "d", level: -1 },
  ];
  // 1.5 isn't a whole count, so `pages` is missing altogether. Lines without a title or a link are
  // dropped, while a level of -1 merely falls back to 0.
  expect(readBookOutline({ kind: "comic", pages: 1.5, chapters })).toEqual({
    kind: "other",
    chapters: [
      { title: "A b", href: "a", level: 0 },
      { title: "d", href: "d", level: 0 },
    ],
  });
  expect(readBookOutline([])).toBeNull();
});

test("the server's contents go before the device's, which fill in what is missing", () => {
  const kept = { pages: 310, toc: [{ title: "A", href: "a", level: 2 }] };
  const chapters = [{ id: "toc-0", name: "A", target: "a", level: 2 }];
  // The server's 240 pages win, but its empty contents leave the device's in place.
  expect(mergeOutline({ pages: 240, toc: [] }, kept)).toEqual({ pages: 240, chapters });
  expect(mergeOutline(null, kept)).toEqual({ pages: 310, chapters });
  expect(mergeOutline(null, null)).toEqual({});
});

test("the outlines of the books read last are kept, as many as there is room for", async () => {
  const storage = memoryStorage();
  let now = 0;
  const store = createBookOutlineStore(
    () => storage,
    () => ++now,
  );
  const line = { title: "t".repeat(250), href: "a", level: 0 };
  // One book more than the limit of 200, so the first goes. The slash at the end of the address is
  // there on purpose: the lookups below do without it.
  for (let book = 0; book < 201; book += 1) await store.keep("https://media.test/", `${book}`, { toc: [line] });
  expect(await store.get("https://media.test", "0")).toBeNull();
  expect((await store.get("https://media.test", "1"))?.toc[0]?.title).toHaveLength(200);

  const large = Array.from({ length: 300 }, () => ({ ...line, href: "h".repeat(500) }));
  // 300 lines of 200 and 500 characters come to about 220,000, so one such outline fits into
  // 400,000 and two don't.
  await store.keep("https://media.test", "large", { toc: [...large, { ...line, href: "h".repeat(501) }] });
  await store.keep("https://media.test", "larger", { toc: large });
  expect((await store.get("https://media.test", "larger"))?.toc).toHaveLength(300);
  expect(await store.get("https://media.test", "large")).toBeNull();
  // Small as it is, this one is older than "large", at which the counting stopped.
  expect(await store.get("https://media.test", "200")).toBeNull();

  await store.keep("https://media.test", "empty", { toc: [] });
  expect(await store.get("https://media.test", "empty")).toBeNull();

  // Forgetting one server must leave the other's outlines alone.
  await store.keep("https://other.test", "a", { toc: [line] });
  await store.forget("https://media.test/");
  expect(await store.get("https://media.test", "larger")).toBeNull();
  expect((await store.get("https://other.test", "a"))?.toc).toHaveLength(1);
});
