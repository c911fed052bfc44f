import { createContext, type ReactNode, useContext, useMemo } from "react";
import type { Settings } from "../../source/contract/settings";
import { type Accent, accents } from "./tokens";

export type Appearance = {
  accent: Accent;
  /** Absent until they have loaded. */
  settings?: Settings;
  saveSettings: (changes: Partial<Settings>) => void;
  /** How large cards and gaps are drawn: 1 is the standard. */
  density: number;
};

/** Filled by the app from the user's settings. */
export const AppearanceContext = createContext<Appearance | null>(null);

export const useTheme = () => {
  const appearance = useContext(AppearanceContext);
  if (!appearance) throw new Error("useTheme must be used inside <AppProvider>");
  return appearance;
};

const saveNothing = () => {};

/** A fixed look, for what is drawn outside the app's own providers. */
export const AppearanceProvider = ({ accent = accents[0], children }: { accent?: Accent; children: ReactNode }) => {
  const appearance = useMemo<Appearance>(() => ({ accent, saveSettings: saveNothing, density: 1 }), [accent]);
  return <AppearanceContext value={appearance}>{children}</AppearanceContext>;
};
