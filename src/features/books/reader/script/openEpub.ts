import { sha1 } from "@noble/hashes/legacy.js";
import { EPUB } from "foliate-js/epub.js";
import { COPY_PROTECTED } from "../page/readerPage";
import { decodeText, mendMarkup } from "./bookText";
import { isRightToLeft } from "./isRightToLeft";
import type { Archive } from "./zip";

const UNREADABLE =
  '<html xmlns="http://www.w3.org/1999/xhtml"><head><title/></head><body><p>This chapter can\'t be read.</p></body></html>';

const CONTAINER = "META-INF/container.xml";

/** What books show besides their chapters, by the ending of its name. */
const FILE_TYPES: Readonly<Record<string, string | undefined>> = {
  css: "text/css",
  gif: "image/gif",
  jpeg: "image/jpeg",
  jpg: "image/jpeg",
  png: "image/png",
  svg: "image/svg+xml",
  webp: "image/webp",
};

const NAMED_FILES = /\s(?:\w+:)?(?:src|href)\s*=\s*["']([^"'#?]+)|url\(\s*["']?([^"')#?]+)/gi;

/** Where the engine looks for what a file names. */
const pathFrom = (name: string, href: string) => {
  try {
    return decodeURI(new URL(href, `https://book.invalid/${name}`).pathname.slice(1));
  } catch {
    return href;
  }
};

/** The beginning of a chapter's text, without its markup. */
const beginningOf = (markup: string) =>
  markup
    .slice(markup.search(/<body/i))
    .slice(0, 20_000)
    .replace(/<[^>]*>/g, " ");

/** Names the file that lists what the book consists of: the only one, where the book names none that is there. */
const containerOf = (archive: Archive, written = "") => {
  const named = [...written.matchAll(/full-path\s*=\s*["']([^"']+)/g)].map(([, path]) => path!);
  const path = [...named, ...archive.names.filter((name) => /\.opf$/i.test(name))].find(archive.sizeOf);
  return `<container xmlns="urn:oasis:names:tc:opendocument:xmlns:container"><rootfiles><rootfile full-path="${path}" media-type="application/oebps-package+xml"/></rootfiles></container>`;
};

const onPage = (drawing: string) =>
  `<html xmlns="http://www.w3.org/1999/xhtml"><head><title></title></head><body>${drawing.replace(/^\s*<!DOCTYPE[^>]*>/i, "")}</body></html>`;

/** Reads what a book consists of, and what its file leaves unsaid. */
export const openEpub = async (archive: Archive) => {
  let chapters = new Set<string>();
  const drawings = new Set<string>();
  let listFilesIn = (_text: string, _name: string) => {};

  const read = (name: string) => {
    try {
      const bytes = archive.read(name);
      if (!bytes) return undefined;
      const text = decodeText(bytes);
      return /^\s*</.test(text) ? mendMarkup(text) : text;
    } catch {
      return undefined; // one damaged chapter leaves the others readable
    }
  };
  const loadText = (name: string) => {
    const text = read(name);
    if (name === CONTAINER) return containerOf(archive, text);
    if (text === undefined) return chapters.has(name) ? UNREADABLE : null;
    listFilesIn(text, name);
    return drawings.has(name) ? onPage(text) : text;
  };
  const book = await new EPUB({
    loadText,
    loadBlob: (name) => new Blob([archive.read(name)! as Uint8Array<ArrayBuffer>]),
    getSize: archive.sizeOf,
    sha1: (text) => sha1(new TextEncoder().encode(text)),
  }).init();
  chapters = new Set(book.sections.map(({ id }) => id));
  if (!book.sections.some(({ id }) => archive.sizeOf(id) > 0)) throw new Error("The book has no text.");

  // Fonts stand in this list in books that anybody may read.
  const sealed = read("META-INF/encryption.xml")?.matchAll(/\sURI\s*=\s*["']([^"']+)/g) ?? [];
  if ([...sealed].some(([, name]) => chapters.has(decodeURI(name!)))) throw new Error(COPY_PROTECTED);

  const longest = book.sections.reduce((one, other) => (other.size > one.size ? other : one));
  if (isRightToLeft(beginningOf(read(longest.id) ?? ""))) book.dir = "rtl";

  const { manifest } = book.resources;
  if (book.rendition?.layout !== "pre-paginated") {
    for (const file of manifest) {
      if (file.mediaType !== "image/svg+xml" || !chapters.has(file.href)) continue;
      file.mediaType = "application/xhtml+xml";
      drawings.add(file.href);
    }
  }
  const listed = new Set(manifest.map(({ href }) => href));
  // The engine shows nothing that the book's list lacks, or names in other letters.
  listFilesIn = (text, name) => {
    for (const [, inMarkup, inStyle] of text.matchAll(NAMED_FILES)) {
      const href = pathFrom(name, (inMarkup ?? inStyle)!);
      const mediaType = FILE_TYPES[/\w+$/.exec(href)?.[0].toLowerCase() ?? ""];
      if (!mediaType || listed.has(href) || !archive.sizeOf(href)) continue;
      listed.add(href);
      manifest.push({ href, mediaType });
    }
  };
  return book;
};
