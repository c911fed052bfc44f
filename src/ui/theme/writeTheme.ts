import { pageStorage } from "../../platform/storage/pageStorage";
import { themeCss } from "./themeCss";
import type { ThemeVars } from "./themes";

export type RememberedTheme = { name: string; theme: ThemeVars };

const STORAGE_KEY = "velmoria-next-theme";
const STYLE_ID = "velmoria-theme";

const styleElement = () => {
  const present = document.getElementById(STYLE_ID);
  if (present) return present;
  const made = document.createElement("style");
  made.id = STYLE_ID;
  document.head.append(made);
  return made;
};

/** Puts a theme into the page and remembers it for the next start. */
export const writeTheme = (theme: ThemeVars, name: string) => {
  if (typeof document === "undefined") return;
  styleElement().textContent = themeCss(theme);
  document.documentElement.setAttribute("data-theme", name);
  try {
    pageStorage()?.setItem(STORAGE_KEY, JSON.stringify({ name, theme }));
  } catch {
    // A full storage costs no more than the old look at the next start.
  }
};

export const readRememberedTheme = (): RememberedTheme | undefined => {
  try {
    const remembered = JSON.parse(pageStorage()?.getItem(STORAGE_KEY) ?? "null");
    const bg = remembered?.theme?.bg;
    return typeof bg === "string" && bg ? remembered : undefined;
  } catch {
    return undefined;
  }
};
