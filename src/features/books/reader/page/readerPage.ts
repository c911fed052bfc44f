/** How the text of a book looks. The order of the fields is that in which the page gets them. */
export type ReaderLook = {
  text: string;
  background: string;
  /** In percent. */
  fontSize: number;
};

/** All that the page is told when it opens. */
export type ReaderSetup = {
  fileUrl: string;
  /** The share of the book to open at; 0 is its beginning. */
  progress: number;
  /** A target inside the book, which goes before. */
  at?: string;
  look: ReaderLook;
  /** "auto" shows two pages where there is room. */
  spread: "none" | "auto";
  /** So many characters count as a page. */
  locationChars: number;
};

/** Why a book didn't open, where people can be told. */
export const COPY_PROTECTED = "copy-protected";

/** Towards a side of the page, or in the order of the text. */
export type Turn = "left" | "right" | "next" | "prev";

/** What keys turn. */
export const KEY_TURNS: Readonly<Record<string, Turn | undefined>> = {
  ArrowLeft: "left",
  ArrowRight: "right",
  PageUp: "prev",
  PageDown: "next",
};

export type ReaderCommand =
  | { type: "turn"; way: Turn }
  /** Goes back to where a link was followed. */
  | { type: "return" }
  /** Opens the book anew at a share of it. */
  | { type: "show"; share: number }
  | { type: "look"; look: ReaderLook }
  /** Answered by "settled", once the page has told where the book stands. */
  | { type: "settle" };
