import type { JellyfinClient } from "../../jellyfin/JellyfinClient";
import { createQueue } from "../../lib/createQueue";
import { APP_PREFS_ID, PREFS_CLIENT, PREFS_UNAVAILABLE } from "../../source/preferenceDocuments";
import type { SourceContext } from "../../source/SourceContext";
import type { AppPrefs } from "../../source/serverData";

/** Whose document it is, and the client that may reach it, whoever is signed in by then. */
export type Account = { client: JellyfinClient; userId: string };

const prefsOf = (document: { CustomPrefs?: Record<string, string | null> }): AppPrefs =>
  Object.fromEntries(
    Object.entries(document.CustomPrefs ?? {}).filter((entry): entry is [string, string] => entry[1] !== null),
  );

const documentOf = (userId: string) => ({ id: APP_PREFS_ID, userId, client: PREFS_CLIENT });

/** The preferences that this app shares with other clients of the server. */
export const createAppPrefs = (context: SourceContext) => {
  let queue = createQueue();
  /** The read under way for whoever is signed in. */
  let reading: Promise<AppPrefs> | undefined;
  context.onForget(() => {
    queue = createQueue();
    reading = undefined;
  });

  const readPrefsOf = async ({ client, userId }: Account): Promise<AppPrefs> =>
    prefsOf(await client.getDisplayPreferences(documentOf(userId)));

  const readOwnPrefs = async (): Promise<AppPrefs> => {
    const read = context.startRead();
    const { userId } = context.session();
    const prefs = await readPrefsOf({ client: context.client(), userId });
    if (context.isCurrent(read)) context.appPrefs = prefs;
    return prefs;
  };

  const readAppPrefs = async (): Promise<AppPrefs> => {
    if (context.appPrefs) return context.appPrefs;
    if (reading) return reading;
    const task = readOwnPrefs().finally(() => {
      if (reading === task) reading = undefined;
    });
    reading = task;
    return task;
  };

  return {
    readPrefsOf,
    readAppPrefs,

    /** Fails when they can't be read. */
    rereadAppPrefs() {
      context.appPrefs = null;
      reading = undefined;
      return readAppPrefs();
    },

    /** Without any, when they can't be read. */
    loadAppPrefs: () => readAppPrefs().catch((): AppPrefs => ({})),

    /** The document is replaced whole, and holds what others wrote: it is read again before each change. */
    changeAppPrefs: ({ client, userId }: Account, change: (prefs: AppPrefs) => AppPrefs) =>
      queue(async () => {
        const document = await client.getDisplayPreferences(documentOf(userId)).catch(() => {
          throw new Error(PREFS_UNAVAILABLE);
        });
        const prefs = change(prefsOf(document));
        const preferences = { ...document, Id: APP_PREFS_ID, Client: PREFS_CLIENT, CustomPrefs: prefs };
        await client.updateDisplayPreferences({ ...documentOf(userId), preferences });
        return prefs;
      }),
  };
};

export type AppPrefsDocument = ReturnType<typeof createAppPrefs>;
