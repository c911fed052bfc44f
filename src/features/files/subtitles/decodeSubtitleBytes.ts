/** The characters 0x80 to 0x9f of Windows-1252; all others have their own number. */
const WINDOWS =
  "\u20ac\u0081\u201a\u0192\u201e\u2026\u2020\u2021\u02c6\u2030\u0160\u2039\u0152\u008d\u017d\u008f" +
  "\u0090\u2018\u2019\u201c\u201d\u2022\u2013\u2014\u02dc\u2122\u0161\u203a\u0153\u009d\u017e\u0178";

/** The least character that is written with so many bytes behind the first. Less is a forgery. */
const LEAST = [0, 0x80, 0x800, 0x10000];
/** A call takes only so many arguments. */
const PIECE = 8192;

const textOf = (units: Uint16Array) => {
  let text = "";
  for (let start = 0; start < units.length; start += PIECE) {
    text += String.fromCharCode(...units.subarray(start, start + PIECE));
  }
  return text;
};

const isSurrogate = (character: number) => character >= 0xd800 && character <= 0xdfff;

/** Undefined when the bytes are no UTF-8 throughout. Not every phone's engine has a decoder that would tell. */
const readUtf8 = (bytes: Uint8Array) => {
  const units = new Uint16Array(bytes.length);
  let length = 0;
  let at = 0;
  while (at < bytes.length) {
    const lead = bytes[at++]!;
    if (lead < 0x80) {
      units[length++] = lead;
      continue;
    }
    if (lead < 0xc2 || lead > 0xf4) return;
    const more = lead < 0xe0 ? 1 : lead < 0xf0 ? 2 : 3;
    let character = lead & (0x3f >> more);
    for (const end = at + more; at < end; at++) {
      const next = bytes[at] ?? 0;
      if (next >> 6 !== 0b10) return;
      character = (character << 6) | (next & 0x3f);
    }
    if (character < LEAST[more]! || character > 0x10ffff || isSurrogate(character)) return;
    if (character > 0xffff) {
      units[length++] = 0xd7c0 + (character >> 10);
      units[length++] = 0xdc00 + (character & 0x3ff);
    } else units[length++] = character;
  }
  return textOf(units.subarray(0, length));
};

const readWindows = (bytes: Uint8Array) =>
  textOf(Uint16Array.from(bytes, (byte) => (byte >> 5 === 4 ? WINDOWS.charCodeAt(byte - 0x80) : byte)));

/** Undefined without the mark of UTF-16, whose two bytes tell in which order the others come in pairs. */
const readUtf16 = (bytes: Uint8Array) => {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length - (bytes.length % 2));
  const mark = view.byteLength > 0 ? view.getUint16(0) : 0;
  if (mark !== 0xfeff && mark !== 0xfffe) return;
  return textOf(Uint16Array.from({ length: view.byteLength / 2 }, (_, at) => view.getUint16(2 * at, mark === 0xfffe)));
};

/** Few subtitle files say how they are written: most are UTF-8, and the rest the older writing of Windows. */
export const decodeSubtitleBytes = (bytes: Uint8Array) => readUtf8(bytes) ?? readUtf16(bytes) ?? readWindows(bytes);
