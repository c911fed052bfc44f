import { createContext } from "react";
import { createSignal } from "../../lib/createSignal";

/** Tells lists that the page around them, or the panel, has been scrolled: they draw what is near the view. */
export const ScrolledContext = createContext(createSignal());
