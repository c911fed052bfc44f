export type Chapter = {
  name: string;
  paragraphs: readonly string[];
  /** Of a picture that is drawn for it. */
  picture?: string;
  /** Markup that stands in it as it is. */
  markup?: string;
  within?: readonly Chapter[];
};

export type SampleBook = {
  /** A word to name it by, in tests as well. */
  word: string;
  name: string;
  author: string;
  year: number;
  genre: string;
  overview: string;
  format: "epub" | "pdf";
  /** The file name of its picture, if that doesn't come from its word. */
  cover?: string;
  chapters: () => readonly Chapter[];
  /** Each page is drawn as it is, like a picture. */
  isFixed?: true;
  /** The file ends in the middle. */
  isTorn?: true;
  /** Its chapters can be read by a shop's own app alone. */
  isSealed?: true;
  /** Names are written in other letters, an "&" stands alone, and nothing says where the list of its files is. */
  isCareless?: true;
  /** What the publisher wants it to look like. */
  style?: string;
};
