import { type ComponentType, createContext, useContext } from "react";
import type { SearchScope } from "../source/contract/library";

/** What other features put into these screens. The app fills it, and a part that isn't there leaves no gap. */
export type BrowseParts = {
  /** On home: helps administrators to set up what their server still lacks. */
  SetupCard?: ComponentType;
  /** Below the results of a search: what matches it and isn't on the server. */
  NotOnServer?: ComponentType<{ query: string; scope: SearchScope }>;
};

export const BrowsePartsContext = createContext<BrowseParts>({});

export const useBrowseParts = () => useContext(BrowsePartsContext);
