import { type ReactNode, useEffect, useMemo } from "react";
import { useSettings } from "../source/SettingsProvider";
import { accentFrom } from "../ui/theme/accent";
import { type Appearance, AppearanceContext } from "../ui/theme/appearance";
import { applyTheme } from "../ui/theme/applyTheme";
import { accents } from "../ui/theme/tokens";

const DENSITY: Record<string, number> = { compact: 0.8, comfortable: 1.22 };

const accentOf = (name?: string, custom?: string) =>
  name === "custom" ? accentFrom(custom) : (accents.find((accent) => accent.name === name) ?? accents[0]);

/** Draws everything below in the user's colours and density. */
export const ThemeProvider = ({ children }: { children: ReactNode }) => {
  const settings = useSettings();
  const isLoaded = settings !== undefined;
  const { theme, customTheme, accent, customAccent, density } = settings ?? {};

  // Until the choice is known, the page keeps the theme of last time.
  useEffect(() => {
    if (isLoaded) applyTheme(theme, customTheme);
  }, [isLoaded, theme, customTheme]);

  // Whatever only wears it isn't drawn again for any other setting.
  const appearance = useMemo<Appearance>(
    () => ({
      accent: accentOf(accent, customAccent),
      density: DENSITY[density ?? ""] ?? 1,
      densityName: density,
    }),
    [accent, customAccent, density],
  );
  return <AppearanceContext value={appearance}>{children}</AppearanceContext>;
};
