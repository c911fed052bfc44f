/**
 * Takes the listener and never calls it: installed apps have no tabs.
 */
export const onNewTab = (_listener: (hash: string) => void) => {};
