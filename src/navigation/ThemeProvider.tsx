import { type ReactNode, useEffect, useMemo } from "react";
import { failureSentence } from "../lib/failureReason";
import { tellUser } from "../platform/tellUser";
import type { Settings } from "../source/contract/settings";
import { useQuery } from "../source/query/useQuery";
import { useSource } from "../source/SourceProvider";
import { settingsQuery } from "../source/settingsQuery";
import { accentFrom } from "../ui/theme/accent";
import { type Appearance, AppearanceContext } from "../ui/theme/appearance";
import { applyTheme } from "../ui/theme/applyTheme";
import { accents } from "../ui/theme/tokens";

const DENSITY: Record<string, number> = { compact: 0.8, comfortable: 1.22 };

const accentOf = (settings?: Settings) => {
  if (settings?.accent === "custom") return accentFrom(settings.customAccent);
  return accents.find(({ name }) => name === settings?.accent) ?? accents[0];
};

/** Draws everything below in the user's colours and density. */
export const ThemeProvider = ({ children }: { children: ReactNode }) => {
  const source = useSource();
  const { data: settings } = useQuery(settingsQuery);
  const isLoaded = settings !== undefined;
  const theme = settings?.theme;
  const customTheme = settings?.customTheme;

  // Until the choice is known, the page keeps the theme of last time.
  useEffect(() => {
    if (isLoaded) applyTheme(theme, customTheme);
  }, [isLoaded, theme, customTheme]);

  const appearance = useMemo<Appearance>(
    () => ({
      accent: accentOf(settings),
      settings,
      saveSettings: (changes) => void source.saveSettings(changes).catch((error) => tellUser(failureSentence(error))),
      density: DENSITY[settings?.density ?? ""] ?? 1,
    }),
    [settings, source],
  );
  return <AppearanceContext value={appearance}>{children}</AppearanceContext>;
};
