/*
 * Checks the functions behind the plugin settings without drawing anything. They cover the way
 * from a server's reply to entries, from an edited draft to the changes sent, from a link to its
 * section, and from an error to what the user reads.
 */
import { expect, test } from "vitest";
import { JellyfinRequestError } from "../../../jellyfin/errors";
import type { PluginSettingsEntry, PluginSettingsField } from "../../../source/contract/pluginSettings";
import { changesFrom, draftFor } from "./draft";
import { loadProblemFrom, OLD_COMPANION_MESSAGE, saveErrorsFrom } from "./failures";
import { parsePluginSettings } from "./parsePluginSettings";
import { findLinkedSection, settingsTabs } from "./sections";

/**
 * The key is fixed, so each draft and each expected change in the table below can be written as {
 * it: … }.
 */
const field = (type: string, value?: unknown): PluginSettingsField => ({ key: "it", label: "It", type, value });

test("what is untouched is no change", () => {
  // Some of these have no value. The draft and the comparison fill the same default, false for a
  // toggle and "" for the others, so a missing value doesn't count as an edit.
  for (const one of [field("toggle"), field("number", 15), field("text", "a"), field("secret"), field("lines")]) {
    const section = { fields: [one] };
    expect(changesFrom(section, draftFor(section))).toEqual({});
  }
});

// "015" reads as the number 15 and equals the stored value, so nothing is sent. An emptied number
// stays "", since Number("") would turn it into 0. A blank secret is skipped, but one with text
// keeps its outer spaces.
test.each([
  [field("number", 15), "015", {}],
  [field("number", 15), "16", { it: 16 }],
  [field("number", 15), "abc", { it: "abc" }], // the server says what is wrong with it
  [field("number", 15), "", { it: "" }],
  [field("toggle"), true, { it: true }],
  [field("text", "1"), "2", { it: "2" }],
  [field("secret"), "  ", {}],
  [field("secret"), " key ", { it: " key " }],
  [field("secret"), null, { it: null }],
])("%j edited to %j sends %j", (one, edited, changes) => {
  expect(changesFrom({ fields: [one] }, { it: edited })).toEqual(changes);
});

const section = (id: string, tab?: string) => ({ id, title: id, tab, fields: [] });
const plugins: PluginSettingsEntry[] = [
  { plugin: "companion", version: "1.5", sections: [section("rows"), section("requests", "Ask"), section("more")] },
  { plugin: "sources", version: "2.0", sections: [section("requests")] },
];

test("a link leads to the plugin that it names, or to the first with the section", () => {
  // Companion comes first and has a "requests" section too, so the prefix is what picks the other
  // plugin.
  expect(findLinkedSection(plugins, "sources:requests")).toEqual({
    plugin: "sources",
    section: "requests",
    tab: "General",
  });
  expect(findLinkedSection(plugins, "requests")).toMatchObject({ plugin: "companion", tab: "Ask" });
  // A colon at the very start names no plugin, so the whole of ":requests" is looked for as a
  // section id.
  expect(findLinkedSection(plugins, ":requests")).toBeUndefined();
  // "rows" exists in companion only, and a link that names a plugin doesn't fall back to another.
  expect(findLinkedSection(plugins, "sources:rows")).toBeUndefined();
});

test("sections of one tab stand together", () => {
  // "more" joins "rows" although "requests" stands between them, and the tabs keep the order in
  // which they first appear.
  const names = settingsTabs(plugins[0]!).map(({ name, sections }) => [name, ...sections.map(({ id }) => id)]);
  expect(names).toEqual([
    ["General", "rows", "more"],
    ["Ask", "requests"],
  ]);
});

test("a refusal names the settings that are wrong", () => {
  const refusal = (status: number, body: string) => new JellyfinRequestError(status, "/Velmoria/admin/settings", body);
  expect(saveErrorsFrom(refusal(400, '{"errors":{"port":"Too high"}}'))).toEqual({ port: "Too high" });
  // Each one fails at a different check: a body that isn't JSON, JSON without errors, a status
  // other than 400, an Error without status and body, and a value that is no Error.
  for (const error of [refusal(400, "No"), refusal(400, "{}"), refusal(500, '{"errors":{}}'), new Error("x"), "x"]) {
    expect(saveErrorsFrom(error)).toBeUndefined();
  }
  expect(loadProblemFrom(refusal(404, ""))).toBe(OLD_COMPANION_MESSAGE);
  // The status decides, not the text: a 404 in the body doesn't make it a missing route.
  expect(loadProblemFrom(refusal(500, "failed: 404"))).toBe("The server had a problem.");
  expect(loadProblemFrom(undefined)).toBe("Couldn't load the settings.");
});

test("a plugin's broken lists count as empty", () => {
  // Entries that aren't records, here 5 and null, are dropped, while a record whose list is
  // missing or null stays with an empty one. So two plugins remain, the first with one section.
  const read = parsePluginSettings([{ plugin: "a", sections: [{ id: "x", fields: null }, 5] }, { plugin: "b" }, null]);
  expect(read.map(({ sections }) => sections)).toEqual([[{ id: "x", fields: [] }], []]);
  expect(parsePluginSettings({})).toEqual([]);
});
