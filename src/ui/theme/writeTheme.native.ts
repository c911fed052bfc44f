import type { ThemeVars } from "./themes";

export type RememberedTheme = { name: string; theme: ThemeVars };

/** Phones and televisions draw the plain colours; only the accent follows the user's choice. */
export const writeTheme = (_theme: ThemeVars, _name: string) => {};

export const readRememberedTheme = (): RememberedTheme | undefined => undefined;
