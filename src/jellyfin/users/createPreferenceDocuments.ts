import { createQueue } from "../../lib/createQueue";
import { wait } from "../../lib/wait";
import { errorStatus } from "../errors";
import type { DisplayPreferences } from "../replies";
import type { Connection } from "../request/createConnection";
import { jsonInit } from "../request/jsonInit";
import { type PreferencesDocument, preferencesPath } from "./preferencesPath";

/** With pauses that double, these take some three seconds. */
const TRIES = 6;
const FIRST_PAUSE_MS = 100;

/** Longer than any save takes: what is empty for so long was wiped by one that broke off. */
const WIPED_AFTER_MS = 30_000;

/** Stands in a document that is meant to be empty, to tell it from one that is being saved. */
const MEANT_EMPTY = "velmoria-empty";

/** Entries that the server puts into every document, and ours. */
const NOT_CONTENT = new Set([
  MEANT_EMPTY,
  "chromecastVersion",
  "skipForwardLength",
  "skipBackLength",
  "enableNextVideoInfoOverlay",
  "tvhome",
  "dashboardTheme",
]);

const contentOf = ({ CustomPrefs, ...document }: DisplayPreferences): DisplayPreferences => ({
  ...document,
  CustomPrefs: Object.fromEntries(Object.entries(CustomPrefs ?? {}).filter(([name]) => !NOT_CONTENT.has(name))),
});

const isEmpty = ({ CustomPrefs = {} }: DisplayPreferences) => Object.keys(CustomPrefs).length === 0;

/**
 * The server saves a document by emptying it first, and another device may read it just then: whoever adds to what was
 * read would wipe the rest. An empty `tvhome` tells such a document from one that was never written. It stays a sign only
 * while nobody sends the server's own entries back.
 */
const mayBeHalfSaved = (document: DisplayPreferences) =>
  document.CustomPrefs?.tvhome === "" && !(MEANT_EMPTY in document.CustomPrefs) && isEmpty(contentOf(document));

/** What this device knows of a document. */
type Known = {
  /** Requests for one document go one after another: of two at once the server may fail one. */
  inTurn: ReturnType<typeof createQueue>;
  /** What it held when it was last read or saved whole. */
  content?: DisplayPreferences;
  /** Since when it has been found empty. */
  emptySince?: number;
};

/** Documents of texts that the server keeps for a user, whole and unharmed by other devices that save them. */
export const createPreferenceDocuments = ({ request }: Pick<Connection, "request">) => {
  const documents = new Map<string, Known>();

  const knownAt = (path: string) => {
    const known = documents.get(path) ?? { inTurn: createQueue() };
    documents.set(path, known);
    return known;
  };

  /** Another device's request at the same moment makes the server fail this one with a 500. */
  const send = async <Reply>(ask: () => Promise<Reply>, isGood: (reply: Reply) => boolean = () => true) => {
    for (let tries = 1; ; tries++) {
      const isLast = tries === TRIES;
      try {
        const reply = await ask();
        if (isLast || isGood(reply)) return reply;
      } catch (error) {
        if (isLast || errorStatus(error) !== 500) throw error;
      }
      // Uneven, so as not to keep step with a device that saves again and again.
      await wait(FIRST_PAUSE_MS * 2 ** (tries - 1) * (0.5 + Math.random()));
    }
  };

  const read = async (path: string, known: Known) => {
    const document = await send(
      () => request<DisplayPreferences>(path),
      (reply) => !mayBeHalfSaved(reply),
    );
    if (!mayBeHalfSaved(document)) {
      known.emptySince = undefined;
      known.content = contentOf(document);
      return known.content;
    }
    known.emptySince ??= Date.now();
    if (Date.now() - known.emptySince < WIPED_AFTER_MS) throw new Error("The server is still saving this.");
    return known.content ?? contentOf(document);
  };

  return {
    getDisplayPreferences: (document: PreferencesDocument) => {
      const path = preferencesPath(document);
      const known = knownAt(path);
      return known.inTurn(() => read(path, known));
    },

    /** Replaces the whole document. */
    updateDisplayPreferences: ({
      preferences,
      ...document
    }: PreferencesDocument & { preferences: DisplayPreferences }) => {
      const path = preferencesPath(document);
      const known = knownAt(path);
      const content = contentOf(preferences);
      const init = jsonInit(isEmpty(content) ? { ...content, CustomPrefs: { [MEANT_EMPTY]: "true" } } : content);
      return known.inTurn(async () => {
        await send(() => request(path, init, undefined, "text"));
        known.emptySince = undefined;
        known.content = content;
      });
    },
  };
};
