import { fromBase64, toBase64 } from "../../../lib/base64";

/** Between the app and its page goes text alone, in which `{"$bytes": …}` stands for bytes. */
export const BYTES_TAG = "$bytes";

/**
 * More bytes than these travel ahead, piece by piece, so that a large save holds up neither side. Their number then
 * stands for them. A multiple of three: the pieces' texts need no filling.
 */
export const PIECE_BYTES = 196_608;

type Parts = {
  /** Takes bytes that are to travel ahead, and answers their number; absent where all of them stay. */
  sendAhead?: (bytes: Uint8Array) => number;
};

const isBytes = (value: unknown): value is ArrayBuffer | ArrayBufferView =>
  value instanceof ArrayBuffer || ArrayBuffer.isView(value);

const viewOf = (value: ArrayBuffer | ArrayBufferView) =>
  value instanceof ArrayBuffer
    ? new Uint8Array(value)
    : new Uint8Array(value.buffer as ArrayBuffer, value.byteOffset, value.byteLength);

const eachMember = (value: object, change: (member: unknown) => unknown) =>
  Object.fromEntries(Object.entries(value).map(([name, member]) => [name, change(member)]));

export const toWire = (value: unknown, parts: Parts = {}): unknown => {
  if (isBytes(value)) {
    const bytes = viewOf(value);
    const ahead = bytes.length > PIECE_BYTES && parts.sendAhead?.(bytes);
    return { [BYTES_TAG]: ahead || toBase64(bytes) };
  }
  if (Array.isArray(value)) return value.map((member) => toWire(member, parts));
  return value && typeof value === "object" ? eachMember(value, (member) => toWire(member, parts)) : value;
};

/** `arrived` hands out the bytes that came ahead. */
export const fromWire = (value: unknown, arrived?: (number: number) => Uint8Array | undefined): unknown => {
  if (Array.isArray(value)) return value.map((member) => fromWire(member, arrived));
  if (!value || typeof value !== "object") return value;
  if (Object.keys(value).length === 1 && BYTES_TAG in value) {
    const held = value[BYTES_TAG];
    if (typeof held === "string") return fromBase64(held);
    const bytes = typeof held === "number" ? arrived?.(held) : undefined;
    if (bytes) return bytes;
  }
  return eachMember(value, (member) => fromWire(member, arrived));
};

/** Null for what isn't a message. */
export const readWire = (text: string, arrived?: (number: number) => Uint8Array | undefined): unknown => {
  try {
    return fromWire(JSON.parse(text), arrived);
  } catch {
    return null;
  }
};
