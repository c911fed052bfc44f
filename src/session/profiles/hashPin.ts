import { toHex } from "../../lib/hex";
import { platformPbkdf2 } from "../../platform/crypto/platformPbkdf2";

const HASH_BYTES = 32;

/** What a PIN's hash costs where it is made: without the platform's help a phone takes long enough at 5000. */
export const pinRounds = () => (platformPbkdf2() ? 210_000 : 5_000);

export const hashPin = async (pin: string, salt: Uint8Array, rounds: number, { webCrypto = true } = {}) => {
  const password = Uint8Array.from(pin, (digit) => digit.charCodeAt(0));
  const derive = (webCrypto && platformPbkdf2()) || (await import("./scriptPbkdf2")).scriptPbkdf2;
  return toHex(await derive(password, salt, rounds, HASH_BYTES));
};
