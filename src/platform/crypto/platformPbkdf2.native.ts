/*
 * Answers undefined at every call: here the platform offers no derivation.
 */
import type { DeriveBits } from "./types";

export const platformPbkdf2 = (): DeriveBits | undefined => undefined;
