import { pbkdf2 } from "@noble/hashes/pbkdf2.js";
import { sha256 } from "@noble/hashes/sha2.js";
import type { DeriveBits } from "../../platform/crypto/types";

/** For devices whose platform has none. */
export const scriptPbkdf2: DeriveBits = async (password, salt, rounds, length) =>
  pbkdf2(sha256, password, salt, { c: rounds, dkLen: length });
