import { createContext, type ReactNode, useContext, useMemo } from "react";
import { type Accent, accents } from "./tokens";

export type Appearance = {
  accent: Accent;
  /** How large cards and gaps are drawn: 1 is the standard. */
  density: number;
  /** The same as users choose it. */
  densityName?: string;
};

/** Filled by the app from the user's settings. */
export const AppearanceContext = createContext<Appearance | null>(null);

export const useTheme = () => {
  const appearance = useContext(AppearanceContext);
  if (!appearance) throw new Error("useTheme must be used inside <AppProvider>");
  return appearance;
};

/** A fixed look, for what is drawn outside the app's own providers. */
export const AppearanceProvider = ({ accent = accents[0], children }: { accent?: Accent; children: ReactNode }) => {
  const appearance = useMemo<Appearance>(() => ({ accent, density: 1 }), [accent]);
  return <AppearanceContext value={appearance}>{children}</AppearanceContext>;
};
