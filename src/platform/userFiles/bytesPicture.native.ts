/** Phones show no pictures that the app holds itself. */
export const bytesPicture = (_bytes: Uint8Array): { url: string; release: () => void } | undefined => undefined;
