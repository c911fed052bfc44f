import { createHash, randomBytes } from "node:crypto";

const TICKS_PER_SECOND = 10_000_000;

export const toTicks = (seconds: number) => Math.round(seconds * TICKS_PER_SECOND);

export const toSeconds = (ticks: number) => ticks / TICKS_PER_SECOND;

/** The server's form of an id, 32 hex digits, made from a readable word. */
export const idOf = (word: string) => createHash("md5").update(word).digest("hex");

export const randomId = () => randomBytes(16).toString("hex");

/** An id as the server writes it, whichever of the two forms came in; nothing for other texts. */
export const readId = (text: string) => {
  const digits = text.replaceAll("-", "").toLowerCase();
  return /^[0-9a-f]{32}$/.test(digits) ? digits : undefined;
};

export const withDashes = (id: string) => id.replace(/^(.{8})(.{4})(.{4})(.{4})/, "$1-$2-$3-$4-");

/** The server writes seven digits of a second, unlike a browser. */
export const dateText = (date: Date | number) => new Date(date).toISOString().replace("Z", "0000Z");
