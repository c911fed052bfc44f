import { sha1 } from "@noble/hashes/legacy.js";
import { EPUB } from "foliate-js/epub.js";
import { withRelativeSizes } from "./bookStyles";
import { isRightToLeft } from "./isRightToLeft";
import type { Archive } from "./zip";

const UNREADABLE =
  '<html xmlns="http://www.w3.org/1999/xhtml"><head><title/></head><body><p>This chapter can\'t be read.</p></body></html>';

const toText = (bytes: Uint8Array) => {
  const isWide = (bytes[0] === 0xff && bytes[1] === 0xfe) || (bytes[0] === 0xfe && bytes[1] === 0xff);
  return new TextDecoder(isWide ? (bytes[0] === 0xff ? "utf-16le" : "utf-16be") : "utf-8").decode(bytes);
};

/** The beginning of a chapter's text, without its markup. */
const beginningOf = (markup: string) =>
  markup
    .slice(markup.search(/<body/i))
    .slice(0, 20_000)
    .replace(/<[^>]*>/g, " ");

/** Reads what a book consists of, and what its file leaves unsaid. */
export const openEpub = async (archive: Archive) => {
  let chapters = new Set<string>();
  const read = (name: string) => {
    try {
      const bytes = archive.read(name);
      return bytes && toText(bytes);
    } catch {
      return undefined; // one damaged chapter leaves the others readable
    }
  };
  const book = await new EPUB({
    loadText: (name) => read(name) ?? (chapters.has(name) ? UNREADABLE : null),
    loadBlob: (name) => new Blob([archive.read(name)! as Uint8Array<ArrayBuffer>]),
    getSize: archive.sizeOf,
    sha1: (text) => sha1(new TextEncoder().encode(text)),
  }).init();
  chapters = new Set(book.sections.map(({ id }) => id));
  if (!book.sections.some(({ id }) => archive.sizeOf(id) > 0)) throw new Error("The book has no text.");

  // Fonts stand in this list in books that anybody may read.
  const sealed = read("META-INF/encryption.xml")?.matchAll(/\sURI\s*=\s*["']([^"']+)/g) ?? [];
  if ([...sealed].some(([, name]) => chapters.has(decodeURI(name!)))) throw new Error("The book is copy-protected.");

  const longest = book.sections.reduce((one, other) => (other.size > one.size ? other : one));
  if (isRightToLeft(beginningOf(read(longest.id) ?? ""))) book.dir = "rtl";

  book.transformTarget.addEventListener("data", (event) => {
    const { detail } = event as CustomEvent<{ type: string; data: string | Promise<string> }>;
    if (detail.type === "text/css") detail.data = Promise.resolve(detail.data).then(withRelativeSizes);
  });
  return book;
};
