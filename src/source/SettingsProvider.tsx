/*
 * Runs the settings query in the provider and hands its data down by context, so components that
 * call `useSettings` need no query of their own.
 */
import { createContext, type ReactNode, useContext } from "react";
import type { Settings } from "./contract/settings";
import { useQuery } from "./query/useQuery";
import { settingsQuery } from "./settingsQuery";

/**
 * Without a provider above, readers get undefined too, just as during loading.
 */
export const SettingsContext = createContext<Settings | undefined>(undefined);

export const SettingsProvider = ({ children }: { children: ReactNode }) => (
  <SettingsContext value={useQuery(settingsQuery).data}>{children}</SettingsContext>
);

/** The signed-in user's settings; absent until they have loaded. */
export const useSettings = () => useContext(SettingsContext);
