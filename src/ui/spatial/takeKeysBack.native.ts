/** A device tells the app of its Back key, whatever page has the others. */
export const takeKeysBack = (_onTaken: () => void) => () => {};
