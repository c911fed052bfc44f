const FINGER = 44;

/** How far a finger has to reach beyond a control of this height. */
export const fingerReach = (height: number) => Math.max(0, (FINGER - height) / 2);
