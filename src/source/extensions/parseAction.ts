/*
 * Reads the actions that plugins offer, from untyped entries into calls, page links and file
 * downloads. An entry without an id, a label or exactly one kind is dropped whole, whereas a bad
 * optional field costs only itself. The two exported readers share this parsing and differ in the
 * kind they leave out afterwards.
 */
import { isRecord } from "../../lib/isRecord";
import { numberOf, oneOf, readEach, textOf, withoutAbsent } from "../../lib/valueReaders";
import type { ExtensionAction, FileAction, OpenAction } from "../contract/extensions";
import { isExtensionPath } from "./extensionPath";
import { shownMessage } from "./shownMessage";

const KINDS = ["endpoint", "open", "file"] as const;

/**
 * Anchored at both ends, so "game/123" gives the id "123" while "title/a1/b2" gives nothing.
 */
const PAGES = { "game-title": /^game\/(\d{1,12})$/, title: /^title\/([A-Za-z\d-]{1,64})$/ } as const;

/** The few pages of the app that a server may lead to. */
const openRoute = (page: unknown): OpenAction["route"] | undefined => {
  if (typeof page !== "string") return undefined;
  for (const name of ["game-title", "title"] as const) {
    const id = PAGES[name].exec(page)?.[1];
    if (id) return { name, id };
  }
  return undefined;
};

/** An action says in one way alone what it does. */
const parseAction = (entry: unknown): ExtensionAction | undefined => {
  if (!isRecord(entry)) return undefined;
  const id = textOf(entry.id);
  const label = textOf(entry.label);
  // Null counts as given, so an `endpoint` beside `open: null` makes two kinds and the entry is
  // refused.
  const given = KINDS.filter((kind) => entry[kind] !== undefined);
  if (!id || !label || given.length !== 1) return undefined;

  if (given[0] === "open") {
    const route = openRoute(entry.open);
    return route && { kind: "open", id, label, route };
  }

  const { endpoint, file, body = {} } = entry;
  if (!isRecord(body)) return undefined;
  if (isExtensionPath(endpoint)) {
    const confirm = textOf(entry.confirm);
    const tone = oneOf(["primary", "danger"], entry.tone);
    return withoutAbsent({ kind: "call", id, label, endpoint, body, confirm, tone });
  }
  // An entry with a bad `endpoint` ends here too, since it can have no `file` beside it.
  if (!isExtensionPath(file)) return undefined;
  // A size that is missing, zero or negative is left out of the action.
  const size = numberOf(entry.sizeBytes) ?? 0;
  return withoutAbsent<FileAction>({
    kind: "file",
    id,
    label,
    file,
    body,
    note: shownMessage(entry.note),
    sizeBytes: size > 0 ? size : undefined,
    disabled: entry.disabled === true ? true : undefined,
  });
};

const actionsBut =
  <Kind extends ExtensionAction["kind"]>(left: Kind) =>
  (list: unknown) =>
    readEach(list, parseAction).filter(
      (action): action is Exclude<ExtensionAction, { kind: Kind }> => action.kind !== left,
    );

/** Of a tab's row, which fetches no files. */
export const parseRowActions = actionsBut("file");

/** Of a game's copy in the library, which leads nowhere. */
export const parseLibraryActions = actionsBut("open");
