import { createQueue } from "../../../../lib/createQueue";
import type { ServerSetup, SetupPrefs } from "../../../../source/contract/serverSetup";
import { PREFS_CLIENT } from "../../../../source/preferenceDocuments";
import type { SourceContext } from "../../../../source/SourceContext";

const SETUP_PREFS_ID = "velmoria-setup";
const CARD_KEY = "velmoria-setup-card";
const NOT_NOW_KEY = "velmoria-setup-not-now";
const DISMISSED = "dismissed";

type Entries = Record<string, string>;

const notNowIn = (entries: Entries) => (entries[NOT_NOW_KEY] ?? "").split(",").filter(Boolean);

const parse = (entries: Entries): SetupPrefs => ({
  cardDismissed: entries[CARD_KEY] === DISMISSED,
  notNow: notNowIn(entries),
});

/** What the administrator wants to be left alone with. The server keeps it, for all their devices. */
export const createSetupPrefs = (
  context: Pick<SourceContext, "client" | "session">,
): Pick<ServerSetup, "prefs" | "dismissCard" | "setNotNow"> => {
  const inTurn = createQueue();

  const account = () => ({
    client: context.client(),
    document: { id: SETUP_PREFS_ID, client: PREFS_CLIENT, userId: context.session().userId },
  });

  const read = async ({ client, document }: ReturnType<typeof account>): Promise<Entries> => {
    const { CustomPrefs = {} } = await client.getDisplayPreferences(document);
    const texts = Object.entries(CustomPrefs).filter(
      (entry): entry is [string, string] => typeof entry[1] === "string",
    );
    return Object.fromEntries(texts);
  };

  const change = (edit: (entries: Entries) => Entries) => {
    const owner = account();
    return inTurn(async () => {
      const before = await read(owner);
      const CustomPrefs = { ...before, ...edit(before) };
      const preferences = { Id: SETUP_PREFS_ID, Client: PREFS_CLIENT, CustomPrefs };
      await owner.client.updateDisplayPreferences({ ...owner.document, preferences });
      return parse(CustomPrefs);
    });
  };

  return {
    prefs: async () => parse(await read(account())),
    async dismissCard() {
      await change(() => ({ [CARD_KEY]: DISMISSED }));
    },
    setNotNow: async (section, on) =>
      change((entries) => {
        const others = notNowIn(entries).filter((key) => key !== section);
        return { [NOT_NOW_KEY]: (on ? [...others, section] : others).join(",") };
      }),
  };
};
