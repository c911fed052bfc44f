import { createQueue } from "../../lib/createQueue";
import { pause } from "../../lib/pause";
import { errorStatus } from "../errors";
import type { AccountOperations, SendRequest } from "../JellyfinClient";
import type { DisplayPreferences } from "../replies";
import { jsonInit } from "../request/jsonInit";
import { preferencesPath } from "./preferencesPath";

type PreferenceDocuments = Pick<AccountOperations, "getDisplayPreferences" | "updateDisplayPreferences">;

const TRIES = 6;
const BETWEEN_TRIES_MS = 100;

/** Entries that the server puts into every document. */
const SERVERS_OWN = new Set([
  "chromecastVersion",
  "skipForwardLength",
  "skipBackLength",
  "enableNextVideoInfoOverlay",
  "tvhome",
  "dashboardTheme",
]);

const withoutServersOwn = ({ CustomPrefs, ...document }: DisplayPreferences): DisplayPreferences => ({
  ...document,
  CustomPrefs: Object.fromEntries(Object.entries(CustomPrefs ?? {}).filter(([name]) => !SERVERS_OWN.has(name))),
});

const isEmpty = ({ CustomPrefs = {} }: DisplayPreferences) => Object.keys(CustomPrefs).length === 0;

/**
 * The server saves a document by emptying it first, and another device may read it just then: whoever adds to what was
 * read would wipe the rest. An empty `tvhome` tells such a document from one that was never written. It stays a sign only
 * while nobody sends the server's own entries back.
 */
const mayBeHalfSaved = (document: DisplayPreferences) =>
  document.CustomPrefs?.tvhome === "" && isEmpty(withoutServersOwn(document));

/** Documents of texts that the server keeps for a user, whole and unharmed by other devices that save them. */
export const createPreferenceDocuments = (request: SendRequest): PreferenceDocuments => {
  const queues = new Map<string, ReturnType<typeof createQueue>>();

  /** Requests for one document go one after another: of two at once the server may fail one. */
  const inTurn = <Result>(path: string, task: () => Promise<Result>) => {
    const queue = queues.get(path) ?? createQueue();
    queues.set(path, queue);
    return queue(task);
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
      await pause(BETWEEN_TRIES_MS * (0.5 + Math.random()));
    }
  };

  return {
    getDisplayPreferences: (document) => {
      const path = preferencesPath(document);
      const read = () => request<DisplayPreferences>(path);
      return inTurn(path, async () => withoutServersOwn(await send(read, (reply) => !mayBeHalfSaved(reply))));
    },

    updateDisplayPreferences: ({ preferences, ...document }) => {
      const path = preferencesPath(document);
      const init = jsonInit(withoutServersOwn(preferences));
      return inTurn(path, async () => {
        await send(() => request(path, init, undefined, "text"));
      });
    },
  };
};
