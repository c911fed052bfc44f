type RandomSource = { getRandomValues?(bytes: Uint8Array): Uint8Array };

/** From the platform's cryptographic source; phones' script engines have none. */
export const randomBytes = (count: number): Uint8Array => {
  const source = (globalThis as { crypto?: RandomSource }).crypto;
  const bytes = new Uint8Array(count);
  return source?.getRandomValues?.(bytes) ?? bytes.map(() => Math.floor(Math.random() * 256));
};
