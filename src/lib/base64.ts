// Phones' script engine has them, and their types don't say so.
const { btoa, atob } = globalThis as unknown as { btoa(raw: string): string; atob(text: string): string };

/** A call takes only so many arguments. */
const CHUNK = 32_768;

export const toBase64 = (bytes: Uint8Array): string => {
  let text = "";
  for (let start = 0; start < bytes.length; start += CHUNK)
    text += String.fromCharCode(...bytes.subarray(start, start + CHUNK));
  return btoa(text);
};

/** Whatever is no digit, such as a line's end, is passed over, and so is a last one that makes no whole byte. */
export const fromBase64 = (text: string): Uint8Array<ArrayBuffer> => {
  const digits = text.replace(/[^A-Za-z\d+/]/g, "");
  const raw = atob(digits.length % 4 === 1 ? digits.slice(0, -1) : digits);
  const bytes = new Uint8Array(raw.length);
  for (let index = 0; index < raw.length; index++) bytes[index] = raw.charCodeAt(index);
  return bytes;
};
