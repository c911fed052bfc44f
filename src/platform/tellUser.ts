/** Says a sentence in the browser's own dialog. */
export const tellUser = (message: string) => globalThis.alert?.(message);
