import { toHex } from "../../lib/hex";
import { randomBytes } from "./randomBytes";

/** A random UUID of version 4. The browser's own generator is missing outside secure pages. */
export const randomUuid = () => {
  const bytes = randomBytes(16);
  bytes[6] = (bytes[6]! & 0x0f) | 0x40;
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  return toHex(bytes).replace(/^(.{8})(.{4})(.{4})(.{4})/, "$1-$2-$3-$4-");
};
