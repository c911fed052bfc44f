import type { CustomTheme } from "../../source/contract/settings";
import { DEFAULT_THEME, isThemeName, THEMES, themeVars } from "./themes";
import { type RememberedTheme, readRememberedTheme, writeTheme } from "./writeTheme";

export const applyTheme = (name: string = DEFAULT_THEME, custom?: CustomTheme) =>
  writeTheme(themeVars(name, custom), name);

/** A preset is taken as it is today, not as it was stored. */
const rememberedThemeVars = ({ name, theme }: RememberedTheme) => (isThemeName(name) ? THEMES[name] : theme);

/** Paints the last theme before the user's settings have loaded. */
export const applyRememberedTheme = () => {
  const remembered = readRememberedTheme();
  if (remembered) writeTheme(rememberedThemeVars(remembered), remembered.name);
  else applyTheme();
};
