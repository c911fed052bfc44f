import type { RefObject } from "react";

const NEVER = { current: false };

/** Only pages take the focus along after they have opened. */
export const useMovedOn = (): RefObject<boolean> => NEVER;
