/*
 * Keeps two choices as text entries in one document on the server: whether the card was dismissed,
 * and which sections were put off, as keys joined by commas. Changes to that list wait for each
 * other.
 */
import { createOwnDocument } from "../../../../catalog/preferences/createOwnDocument";
import { createQueue } from "../../../../lib/createQueue";
import type { ServerSetup, SetupPrefs } from "../../../../source/contract/serverSetup";
import type { SourceContext } from "../../../../source/SourceContext";

const CARD_KEY = "velmoria-setup-card";
const NOT_NOW_KEY = "velmoria-setup-not-now";
const DISMISSED = "dismissed";

type Entries = Record<string, string>;

/**
 * Once the last section is taken out, the joined text is empty and splits into one empty key,
 * which the filter drops.
 */
const notNowIn = (entries: Entries) => (entries[NOT_NOW_KEY] ?? "").split(",").filter(Boolean);

const parse = (entries: Entries): SetupPrefs => ({
  cardDismissed: entries[CARD_KEY] === DISMISSED,
  notNow: notNowIn(entries),
});

/** What the administrator wants to be left alone with. The server keeps it, for all their devices. */
export const createSetupPrefs = (context: SourceContext): Pick<ServerSetup, "prefs" | "dismissCard" | "setNotNow"> => {
  const document = createOwnDocument(context, { id: "velmoria-setup" });
  const inTurn = createQueue();
  return {
    prefs: async () => parse(await document.readAnew()),
    async dismissCard() {
      await document.change({ [CARD_KEY]: DISMISSED });
    },
    setNotNow: (section, on) =>
      inTurn(async () => {
        // Without the queue, two calls could read the same old list and the later write would lose
        // the earlier choice.
        const others = notNowIn(await document.readAnew()).filter((key) => key !== section);
        return parse(await document.change({ [NOT_NOW_KEY]: (on ? [...others, section] : others).join(",") }));
      }),
  };
};
