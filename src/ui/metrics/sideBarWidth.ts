import { createContext, useContext } from "react";

/** The width of the television's side bar, filled by the app's frame; 0 where there is none. */
export const SideBarWidthContext = createContext(0);

/** The left inset that a page leaves free. */
export const usePageLeft = () => useContext(SideBarWidthContext);
