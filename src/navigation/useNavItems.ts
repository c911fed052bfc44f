import { useMemo } from "react";
import { useFeatures } from "../source/hooks/useFeatures";
import { useSession } from "../source/hooks/useSession";
import { useSettings } from "../source/SettingsProvider";
import { offeredSections, type Section } from "./sections";

const NONE: readonly Section[] = [];

/** Where the bars lead for whoever is signed in; nowhere for anyone else. */
export const useNavItems = (): readonly Section[] => {
  const signedIn = useSession() !== null;
  const features = useFeatures();
  const settings = useSettings();
  return useMemo(() => (signedIn ? offeredSections(features, settings) : NONE), [signedIn, features, settings]);
};
