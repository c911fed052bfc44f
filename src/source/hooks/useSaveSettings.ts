import { useCallback } from "react";
import { failureSentence } from "../../lib/failureReason";
import { tellUser } from "../../platform/tellUser";
import type { Settings } from "../contract/settings";
import { useSource } from "../SourceProvider";

/** What the app itself refuses to save says so already. */
const sentenceFor = (error: unknown) => {
  const sentence = failureSentence(error);
  return sentence.includes("saved") ? sentence : `Your settings couldn't be saved. ${sentence}`;
};

/** Takes only what changes. The user hears when that fails, by then perhaps on another page. */
export const useSaveSettings = () => {
  const source = useSource();
  return useCallback(
    (changes: Partial<Settings>) => void source.saveSettings(changes).catch((error) => tellUser(sentenceFor(error))),
    [source],
  );
};
