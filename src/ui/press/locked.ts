import { createContext, useContext } from "react";

/** True around controls that show a value which isn't the user's to change. */
export const LockedContext = createContext(false);

export const useLocked = () => useContext(LockedContext);
