import { createContext, useContext } from "react";
import type { Visit } from "./createVisit";

/** Absent around what belongs to no screen, such as layers over the app. */
export const VisitContext = createContext<Visit | undefined>(undefined);

export const useVisit = () => useContext(VisitContext);

/** A part of the screen with a name of its own, in which the names of controls are unique. */
export const ScreenPartContext = createContext("");
