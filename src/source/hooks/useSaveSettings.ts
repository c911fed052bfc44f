import { useCallback } from "react";
import { failureSentence } from "../../lib/failureReason";
import { tellUser } from "../../platform/tellUser";
import type { Settings } from "../contract/settings";
import { useSource } from "../SourceProvider";

/** Takes only what changes. The user hears when that fails. */
export const useSaveSettings = () => {
  const source = useSource();
  return useCallback(
    (changes: Partial<Settings>) =>
      void source.saveSettings(changes).catch((error) => tellUser(failureSentence(error))),
    [source],
  );
};
