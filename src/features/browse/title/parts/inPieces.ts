/** About half of what a television shows of a text at once. */
const PIECE = 500;

const PIECES = new RegExp(
  [String.raw`[.!?…]["”’)]*(?:\s+|$)`, String.raw`[。！？]\s*`, String.raw`(?:\s+|$)`, ""]
    .map((end) => `[^]{1,${PIECE}}${end}`)
    .join("|"),
  "g",
);

/** A long text in pieces of whole sentences, as far as it has any. */
export const inPieces = (text: string) => (text.match(PIECES) ?? []).map((piece) => piece.trim()).filter(Boolean);
