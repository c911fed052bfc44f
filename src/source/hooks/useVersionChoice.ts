import { useSyncExternalStore } from "react";
import { getVersionChoice, onVersionChoice } from "../versionChoices";

/** The version that Play takes; undefined until the user has chosen one. */
export const useVersionChoice = (titleId: string, episodeId?: string) =>
  useSyncExternalStore(onVersionChoice, () => getVersionChoice(titleId, episodeId));
