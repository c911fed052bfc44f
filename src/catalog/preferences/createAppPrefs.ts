import type { JellyfinClient } from "../../jellyfin/JellyfinClient";
import { createQueue } from "../../lib/createQueue";
import { createSharedReads } from "../../lib/createSharedReads";
import { APP_PREFS_ID, type AppPrefs, PREFS_CLIENT, PREFS_UNAVAILABLE } from "../../source/preferenceDocuments";
import type { SourceContext } from "../../source/SourceContext";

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
  context.keep({
    clear: () => {
      queue = createQueue();
    },
  });
  /** Of whoever is signed in. */
  const own = context.keep(createSharedReads<AppPrefs>({ keepMs: Number.POSITIVE_INFINITY }), "signIn");

  const readPrefsOf = async ({ client, userId }: Account): Promise<AppPrefs> =>
    prefsOf(await client.getDisplayPreferences(documentOf(userId)));

  const readAppPrefs = async (): Promise<AppPrefs> => {
    const { userId } = context.session();
    return own.join(userId, () => readPrefsOf({ client: context.client(), userId }));
  };

  return {
    readPrefsOf,
    readAppPrefs,

    /** Fails when they can't be read. */
    rereadAppPrefs() {
      own.clear();
      return readAppPrefs();
    },

    forgetAppPrefs: own.clear,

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
