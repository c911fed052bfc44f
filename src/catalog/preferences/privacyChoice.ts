/*
 * Turns a privacy choice into a pair of strings and back, and offers two stores for it: one on a
 * document of the server, one on the page's storage. Both write through the same stored form and
 * read through the same parser, so missing or malformed values mean the same in either.
 */
import { clamp } from "../../lib/clamp";
import { pageStorage } from "../../platform/storage/pageStorage";
import type { PrivacyChoice, PrivacyChoiceStore } from "../../source/contract/usage";
import type { SourceContext } from "../../source/SourceContext";
import { createOwnDocument } from "./createOwnDocument";

const PRIVACY_ID = "velmoria-privacy";

/** How often the app may ask for a choice. */
const MAX_PROMPTS = 3;

type StoredChoice = { usageCounts?: string | null; usagePromptCount?: string | null };

/**
 * Only the exact words "on" and "off" count. A missing count becomes "", which parses to NaN, and
 * the fallback makes that 0 before the range is applied.
 */
export const parsePrivacyChoice = ({ usageCounts, usagePromptCount }: StoredChoice): PrivacyChoice => ({
  usageCounts: usageCounts === "on" || usageCounts === "off" ? usageCounts : "unset",
  promptCount: clamp(Number.parseInt(usagePromptCount ?? "", 10) || 0, 0, MAX_PROMPTS),
});

const storedForm = ({ usageCounts, promptCount }: PrivacyChoice) => ({
  usageCounts,
  usagePromptCount: String(promptCount),
});

/** The user's choice, which the server keeps for all their devices. */
export const serverPrivacyChoice = (context: SourceContext): PrivacyChoiceStore => {
  const document = createOwnDocument(context, { id: PRIVACY_ID });
  return {
    read: async () => parsePrivacyChoice(await document.readAnew()),
    async write(choice) {
      await document.change(storedForm(choice));
    },
  };
};

/** The same kept by the page, for a library without a server. */
export const localPrivacyChoice = (storage = pageStorage): PrivacyChoiceStore => {
  // Asks for the storage at each read or write, so a store can be built before there is one.
  const open = () => {
    const opened = storage();
    if (!opened) throw new Error("No storage");
    return opened;
  };
  return {
    read: async () => parsePrivacyChoice(JSON.parse(open().getItem(PRIVACY_ID) ?? "{}")),
    write: async (choice) => open().setItem(PRIVACY_ID, JSON.stringify(storedForm(choice))),
  };
};
