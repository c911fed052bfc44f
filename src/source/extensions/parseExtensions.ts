/*
 * Reads the tabs from a document whose contract number matches, and finds one of them again by its
 * prefixed name. A tab needs an id, a title, a known view and an accepted source. Its filters are
 * read before the tab is put together, because the default filter must be one of them. Tabs are
 * told apart by id alone.
 */
import { isRecord } from "../../lib/isRecord";
import { uniqueBy } from "../../lib/lists";
import { numberOf, oneOf, readEach, textOf, withoutAbsent } from "../../lib/valueReaders";
import type { ExtensionTabSpec } from "../contract/extensions";
import { isExtensionPath } from "./extensionPath";

/** The form of the document that this app reads. */
const EXTENSION_CONTRACT = 1;
const MIN_POLL_SECONDS = 5;
const BADGE_MAX = 4;

const parseFilter = (entry: unknown) => {
  if (!isRecord(entry)) return undefined;
  const { id } = entry;
  const label = textOf(entry.label);
  // The id has 1 to 64 letters, digits, underscores or hyphens and is kept as it came.
  return typeof id === "string" && /^[\w-]{1,64}$/.test(id) && label ? { id, label } : undefined;
};

const badgeOf = (value: unknown) => {
  // A number becomes text first, so 12 gives "12". A text of five characters gives no badge; it
  // isn't cut to four.
  const text = typeof value === "string" ? value.trim() : (numberOf(value)?.toString() ?? "");
  return text && text.length <= BADGE_MAX ? text : undefined;
};

const parseTab = (entry: unknown): ExtensionTabSpec | undefined => {
  if (!isRecord(entry)) return undefined;
  const { source } = entry;
  const id = textOf(entry.id);
  const title = textOf(entry.title);
  const view = oneOf(["list", "tiles"], entry.view);
  if (!id || !title || !view || !isExtensionPath(source)) return undefined;
  const filters = readEach(entry.filters, parseFilter);
  // Without a number it is 0, which turns polling off; 2 is raised to 5 seconds, and 60 stays.
  const poll = numberOf(entry.poll) ?? 0;
  return withoutAbsent({
    id,
    title,
    source,
    view,
    filters,
    pollSeconds: poll > 0 ? Math.max(poll, MIN_POLL_SECONDS) : undefined,
    defaultFilter: filters.find((filter) => filter.id === entry.defaultFilter)?.id,
    badge: badgeOf(entry.badge),
  });
};

/** The tabs that plugins add for administrators. What breaks a rule is left out. */
export const parseExtensions = (document: unknown): ExtensionTabSpec[] =>
  isRecord(document) && document.contract === EXTENSION_CONTRACT
    ? uniqueBy(readEach(document.adminTabs, parseTab), ({ id }) => id)
    : [];

/** The tab that the admin screen knows by this name. */
export const findExtensionTab = (tabs: readonly ExtensionTabSpec[] | undefined, value: string) =>
  tabs?.find(({ id }) => `ext:${id}` === value);
