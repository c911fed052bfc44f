/** PBKDF2 with HMAC-SHA-256. */
export type DeriveBits = (
  password: Uint8Array,
  salt: Uint8Array,
  rounds: number,
  length: number,
) => Promise<Uint8Array>;
