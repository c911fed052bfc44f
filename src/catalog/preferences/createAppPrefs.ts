import { createSharedReads } from "../../lib/createSharedReads";
import type { AppPrefs } from "../../source/preferenceDocuments";
import type { SourceContext } from "../../source/SourceContext";
import { type Account, appPrefsDocument, appPrefsIn } from "./appPrefsDocument";
import { createAppPrefsWrites } from "./createAppPrefsWrites";

/** The preferences that this app shares with other clients of the server. */
export const createAppPrefs = (context: SourceContext) => {
  /** Of whoever is signed in. */
  const own = context.keep(createSharedReads<AppPrefs>({ keepMs: Number.POSITIVE_INFINITY }), "signIn");

  const readPrefsOf = async ({ client, userId }: Account): Promise<AppPrefs> =>
    appPrefsIn(await client.getDisplayPreferences(appPrefsDocument(userId)));

  const readAppPrefs = async (): Promise<AppPrefs> => {
    const { userId } = context.session();
    return own.join(userId, () => readPrefsOf({ client: context.client(), userId }));
  };

  const announceChange = () => {
    own.clear();
    context.emit();
  };

  return {
    readPrefsOf,
    readAppPrefs,

    /** Fails when they can't be read. */
    rereadAppPrefs() {
      own.clear();
      return readAppPrefs();
    },

    /** Without any, when they can't be read. */
    loadAppPrefs: () => readAppPrefs().catch((): AppPrefs => ({})),

    changeAppPrefs: createAppPrefsWrites(context, announceChange),
    announceChange,
  };
};

export type AppPrefsDocument = ReturnType<typeof createAppPrefs>;
