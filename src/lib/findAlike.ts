import { foldName } from "./foldName";
import { unique, uniqueBy } from "./lists";

/** So much of a text finds the word that it was meant to be, in spite of a sign or a wrong letter further on. */
const PIECE = 4;
/** Of what was typed, and of what the best find has of it. */
const LEAST_SHARED = 0.5;
const NEAR_BEST = 0.8;

const wordsOf = (text: string) => text.toLowerCase().match(/[\p{L}\p{M}\p{N}]+/gu) ?? [];

/** Servers know letters outside of English only as they are written, and most such names begin with one. */
const asWritten = (piece: string) => (/^[ -~]/.test(piece) ? piece : piece.charAt(0).toUpperCase() + piece.slice(1));

/** Both ends of a word that may be two: "madmax". */
const endsOf = (word: string) => {
  const length = word.length > 2 * (PIECE - 1) ? PIECE : PIECE - 1;
  return [word.slice(0, length), word.slice(-length)];
};

/** The beginnings of the two longest words, or both ends of a single one. */
const piecesOf = (typed: string): string[] => {
  const [first = "", second = ""] = wordsOf(typed).sort((one, other) => other.length - one.length);
  const pieces = second.length > 2 ? [first.slice(0, PIECE), second.slice(0, PIECE)] : endsOf(first);
  if (first.includes("ss")) pieces.push(first.replace("ss", "ß").slice(0, PIECE));
  return unique(pieces.map(asWritten)).filter((piece) => piece.length > 1);
};

const groupsOf = (text: string) => {
  const letters = foldName(text).replaceAll(" ", "");
  const count = Math.max(1, letters.length - 2);
  return new Set(Array.from({ length: count }, (_, start) => letters.slice(start, start + 3)));
};

type Finds<Item> = {
  /** Asks for names that hold this piece of a word. */
  ask(piece: string): Promise<readonly Item[]>;
  idOf(item: Item): unknown;
  nameOf(item: Item): string;
  /** What people may name besides, such as a film's year. */
  besideOf?(item: Item): string | number | undefined;
};

const pickAlike = <Item>(typed: string, items: readonly Item[], { nameOf, besideOf }: Finds<Item>): Item[] => {
  const wanted = [...groupsOf(typed)];
  const ranked = items.map((item) => {
    const name = nameOf(item);
    const groups = groupsOf(`${name} ${besideOf?.(item) ?? ""}`);
    return { item, shared: wanted.filter((group) => groups.has(group)).length / wanted.length, length: name.length };
  });
  const best = Math.max(...ranked.map(({ shared }) => shared));
  return ranked
    .filter(({ shared }) => shared >= LEAST_SHARED && shared >= NEAR_BEST * best)
    .sort((one, other) => other.shared - one.shared || one.length - other.length)
    .map(({ item }) => item);
};

/**
 * What is named much like the typed text, the closest first: "Spider-Man" for "spiderman". Servers find only names that
 * hold the whole text, letter by letter.
 */
export const findAlike = async <Item>(typed: string, finds: Finds<Item>): Promise<Item[]> => {
  const found = (await Promise.all(piecesOf(typed).map(finds.ask))).flat();
  return pickAlike(typed, uniqueBy(found, finds.idOf), finds);
};
