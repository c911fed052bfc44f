/*
 * Pins down how documents and answers from the server's plugins are read: which addresses are
 * accepted, what remains of tabs, rows and actions, and which words an administrator gets to see.
 * Most cases feed in one malformed value and expect that the smallest possible part is dropped
 * while its neighbours stay. The functions under test are called directly with plain objects, so
 * no server or rendering is involved.
 */
import { describe, expect, test } from "vitest";
import { extensionContentPath, isExtensionImage, isExtensionPath } from "./extensionPath";
import { actionFailure, actionResultFrom, fileTicketFrom, viewErrorFrom } from "./outcomes";
import { parseLibraryActions } from "./parseAction";
import { parseExtensionContent } from "./parseExtensionContent";
import { parseExtensions } from "./parseExtensions";

/**
 * The smallest tab that is accepted whole; the cases below spread it and spoil or add one field at
 * a time.
 */
const tab = { id: "requests", title: "Requests", source: "/Velmoria/Requests/Tab", view: "list" };
const tabsOf = (...adminTabs: unknown[]) => parseExtensions({ contract: 1, adminTabs });

// The prefix has 10 characters, so 490 more reach the limit of 500 exactly and 491 go over it. The
// bare prefix fails because at least one character must follow it. The last case holds because `$`
// without the `m` flag doesn't match before a final line break.
test.each([
  ["/Velmoria/Requests/Tab?filter=a&x=%20", true],
  [`/Velmoria/${"a".repeat(490)}`, true],
  [`/Velmoria/${"a".repeat(491)}`, false],
  ["/Velmoria/", false],
  ["/Users", false],
  ["https://elsewhere.example/Velmoria/x", false],
  ["/Velmoria/../Users", false],
  ["/Velmoria//elsewhere.example", false],
  ["/Velmoria/a b", false],
  ["/Velmoria/a#b", false],
  ["/Velmoria/a\n", false],
])("whether %j is an address of a plugin: %s", (path, is) => {
  expect(isExtensionPath(path)).toBe(is);
});

test("a picture comes from a plugin's pictures, and its address carries no secret", () => {
  expect(isExtensionImage("/Velmoria/Image/abc?width=200")).toBe(true);
  // The first is a valid plugin address but lies under none of the picture prefixes. The other two
  // show that the check for secrets ignores case and also finds a name that merely ends in
  // "token".
  for (const path of ["/Velmoria/Setup", "/Velmoria/Image/a?w=1&API_KEY=x", "/Velmoria/Image/a?accesstoken=x"]) {
    expect(isExtensionImage(path)).toBe(false);
  }
});

test("a filter joins what the address asks already", () => {
  expect(extensionContentPath("/Velmoria/T", "new")).toBe("/Velmoria/T?filter=new");
  expect(extensionContentPath("/Velmoria/T?a=1", "new")).toBe("/Velmoria/T?a=1&filter=new");
  expect(extensionContentPath("/Velmoria/T")).toBe("/Velmoria/T");
});

describe("tabs", () => {
  test("only a document of the known form has any", () => {
    expect(tabsOf(tab)).toEqual([{ ...tab, filters: [] }]);
    // The contract must be the number 1: neither 2 nor the string "1" will do.
    for (const document of [null, [], { contract: 2, adminTabs: [tab] }, { contract: "1", adminTabs: [tab] }]) {
      expect(parseExtensions(document)).toEqual([]);
    }
  });

  test("a tab that breaks a rule is left out, and so is the second of one name", () => {
    // One fault each: an unknown view, a blank title, a source outside the plugins' addresses, and
    // two entries that aren't objects. The good tab after them must survive, and "Again" loses
    // because its id is already taken.
    const broken = [{ ...tab, view: "grid" }, { ...tab, title: " " }, { ...tab, source: "/Users" }, null, "tab"];
    expect(tabsOf(...broken, tab, { ...tab, title: "Again" }).map(({ title }) => title)).toEqual(["Requests"]);
  });

  // Each pair gives the fields added to the tab and what is read from them. A poll of 2 is raised
  // to 5 while 7.5 stays, and 0 or a string counts as absent. A badge becomes trimmed text, and
  // 56789 is dropped. A default filter holds only if a filter of that id was accepted.
  test.each([
    [{ poll: 2 }, { pollSeconds: 5 }],
    [{ poll: 7.5 }, { pollSeconds: 7.5 }],
    [{ poll: 0 }, {}],
    [{ poll: "9" }, {}],
    [{ badge: 0 }, { badge: "0" }],
    [{ badge: "  7 " }, { badge: "7" }],
    [{ badge: "999+" }, { badge: "999+" }],
    [{ badge: 56789 }, {}],
    [{ defaultFilter: "new" }, {}],
    [
      {
        filters: [
          { id: "new", label: "New" },
          { id: "a b", label: "Bad" },
        ],
        defaultFilter: "new",
      },
      { filters: [{ id: "new", label: "New" }], defaultFilter: "new" },
    ],
  ])("%j is read as %j", (fields, read) => {
    expect(tabsOf({ ...tab, ...fields })).toEqual([{ ...tab, filters: [], ...read }]);
  });
});

test("of a row only what breaks a rule is left out", () => {
  // The unknown tone "loud" costs only the tone, not the action.
  const call = { id: "go", label: "Approve", endpoint: "/Velmoria/Requests/7", confirm: "Sure?", tone: "loud" };
  // The numeric id becomes text, while the progress above 100, the picture with a key in its
  // address and the unusable chips disappear. Of the actions, `open: null` still counts as a
  // second kind, a list is no body, and a row takes no files. The last three pages fail on a slash
  // within the id, a capital letter and a 13-digit number.
  const row = {
    id: 7,
    title: "Northlight",
    progress: 100.5,
    led: "ok",
    chips: ["4K", "", 3],
    image: "/Velmoria/Image/x?api_key=1",
    actions: [
      call,
      { ...call, open: null },
      { ...call, body: [] },
      { id: "file", label: "Save", file: "/Velmoria/File" },
      { id: "see", label: "Open", open: "title/a1-b2" },
      { id: "see", label: "Open", open: "game/123" },
      { id: "see", label: "Open", open: "title/a1/b2" },
      { id: "see", label: "Open", open: "Title/a1" },
      { id: "see", label: "Open", open: "game/1234567890123" },
    ],
  };
  expect(parseExtensionContent({ rows: [row, { id: 8, title: " " }], tiles: [{ label: "Free", value: 2.5 }] })).toEqual(
    {
      tiles: [{ label: "Free", value: "2.5" }],
      rows: [
        {
          id: "7",
          title: "Northlight",
          led: "ok",
          chips: ["4K"],
          actions: [
            { kind: "call", id: "go", label: "Approve", endpoint: "/Velmoria/Requests/7", body: {}, confirm: "Sure?" },
            { kind: "open", id: "see", label: "Open", route: { name: "title", id: "a1-b2" } },
            { kind: "open", id: "see", label: "Open", route: { name: "game-title", id: "123" } },
          ],
        },
      ],
    },
  );
  // A bare list isn't a content document, even if its entries would be good rows.
  expect(parseExtensionContent([row])).toEqual({ tiles: [], rows: [] });
});

test("a game's copy has files to fetch, and leads nowhere", () => {
  // `disabled` counts only as a real `true`, so "yes" is dropped, and the note goes because it
  // shows a path on the server.
  const file = {
    id: "rom",
    label: "Download",
    file: "/Velmoria/games/File",
    sizeBytes: 5,
    disabled: "yes",
    note: "/srv/a/b",
  };
  expect(parseLibraryActions([file, { id: "see", label: "Open", open: "game/1" }])).toEqual([
    { kind: "file", id: "rom", label: "Download", file: "/Velmoria/games/File", body: {}, sizeBytes: 5 },
  ]);
  expect(parseLibraryActions({})).toEqual([]);
});

// Columns are status, body, expected success and expected message. A 200 with `ok: false` is still
// a failure. A server's own text is replaced by a general one when it contains an address, a path
// or a stack trace, or is 501 characters long.
test.each([
  [200, {}, true, "Done."],
  [200, null, true, "Done."],
  [200, { message: " Started. " }, true, "Started."],
  [200, { ok: false }, false, "That didn't work."],
  [500, { message: "Disk full" }, false, "Disk full"],
  [500, { message: "GET http://10.0.0.2 failed" }, false, "That didn't work."],
  [500, { message: "No answer from 10.0.0.2" }, false, "That didn't work."],
  [500, { message: "Missing /srv/media/a.mkv" }, false, "That didn't work."],
  [500, { message: "Boom\n   at Server.Run" }, false, "That didn't work."],
  [500, { message: "x".repeat(501) }, false, "That didn't work."],
  [404, {}, false, "This action isn't on the server any more."],
  [403, "no", false, "Only an admin can do that."],
])("an action answered with %i %j: %s, %s", (status, body, ok, message) => {
  expect(actionResultFrom(status, body)).toEqual({ ok, message });
});

test("a file is fetched from the server alone", () => {
  const file = { url: "/Velmoria/File/1", name: "save.zip" };
  expect(fileTicketFrom(200, { file })).toEqual({ ok: true, message: "Your download is starting.", ...file });
  // Even a successful answer turns into a failure when its file lies elsewhere.
  expect(fileTicketFrom(200, { file: { url: "https://elsewhere.example/x" } })).toEqual({
    ok: false,
    message: "That didn't work.",
  });
});

test("what failed is told by what is known of it", () => {
  const timeout = Object.assign(new Error("x"), { name: "AbortError" });
  expect(actionFailure(timeout).message).toContain("No answer after 5 minutes");
  // `fetch` rejects with a `TypeError` when the network fails, which is told apart from a timeout
  // by the error's name.
  expect(actionFailure(new TypeError("Failed to fetch")).message).toBe("Couldn't reach the server.");
  expect(viewErrorFrom(500, { error: "Indexer is off." })).toBe("Indexer is off.");
  // A list has no `error` to show, so the sentence falls back to the status.
  expect(viewErrorFrom(500, [])).toBe("This tab couldn't be loaded (500).");
});
