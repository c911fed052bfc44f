import "./polyfills";
import { sha1 } from "@noble/hashes/legacy.js";
import { EPUB, type Target } from "foliate-js/epub.js";
import "foliate-js/fixed-layout.js";
import "foliate-js/paginator.js";
import type { ReaderLook, ReaderSetup } from "../page/readerPage";
import { bookStyles } from "./bookStyles";
import { createMeasure } from "./createMeasure";
import { letterAt, shareBefore } from "./textPlace";
import type { Archive } from "./zip";

/** Set by the script before this one. */
declare const velmoriaZip: typeof import("./zip");

type Relocated = CustomEvent<{ index: number; range: Range | null }>;

/** What both of the engine's layouts have. */
type Pager = HTMLElement & {
  open(book: EPUB): void;
  goTo(target: Target): Promise<void>;
  next(): Promise<void>;
  prev(): Promise<void>;
  setStyles?(styles: readonly [before: string, after: string]): void;
  atEnd?: boolean;
};

/** The layout moves several times before a page stands still. */
const SETTLED_MS = 60;
/** A key that is held asks for more pages than can be shown. */
const MOST_TURNS_WAITING = 2;

const UNREADABLE =
  '<html xmlns="http://www.w3.org/1999/xhtml"><head><title/></head><body><p>This chapter can\'t be read.</p></body></html>';

const toText = (bytes: Uint8Array) => {
  const isWide = (bytes[0] === 0xff && bytes[1] === 0xfe) || (bytes[0] === 0xfe && bytes[1] === 0xff);
  return new TextDecoder(isWide ? (bytes[0] === 0xff ? "utf-16le" : "utf-16be") : "utf-8").decode(bytes);
};

const openEpub = async (archive: Archive) => {
  let chapters = new Set<string>();
  const book = await new EPUB({
    loadText(name) {
      try {
        const bytes = archive.read(name);
        if (bytes) return toText(bytes);
      } catch {} // one damaged chapter leaves the others readable
      return chapters.has(name) ? UNREADABLE : null;
    },
    loadBlob: (name) => new Blob([archive.read(name)! as Uint8Array<ArrayBuffer>]),
    getSize: archive.sizeOf,
    sha1: (text) => sha1(new TextEncoder().encode(text)),
  }).init();
  chapters = new Set(book.sections.map(({ id }) => id));
  if (!book.sections.some(({ id }) => archive.sizeOf(id) > 0)) throw new Error("The book has no text.");
  return book;
};

/** Pages that are drawn as a whole count on white paper under them, unless they bring their own. */
const layOnPaper = (page: Document) => {
  const style = page.createElementNS("http://www.w3.org/1999/xhtml", "style");
  style.textContent = "html { background: white; color: black; }";
  (page.head ?? page.documentElement).prepend(style);
};

type Options = Pick<ReaderSetup, "spread" | "locationChars"> & {
  element: HTMLElement;
  /** Hears the share of the book at which the page begins, 1 on the last one, and whether any was turned before. */
  onPage: (share: number, turned: boolean) => void;
};

/** Reads a book, and lays it out in pages within an element. */
export const openBook = async (bytes: Uint8Array, { element, spread, locationChars, onPage }: Options) => {
  const book = await openEpub(velmoriaZip.openArchive(bytes));
  const measure = createMeasure(book.sections);
  const { rendition } = book;
  const isFixed = rendition?.layout === "pre-paginated";
  if (rendition && spread === "none") rendition.spread = "none";
  const pager = document.createElement(isFixed ? "foliate-fxl" : "foliate-paginator") as Pager;
  pager.setAttribute("max-column-count", spread === "auto" ? "2" : "1");
  // Longer lines are hard to follow, as on a tablet that is held upright.
  pager.setAttribute("max-inline-size", "620px");
  pager.setAttribute("margin", "32px");
  pager.setAttribute("gap", "7%");

  let shown: Document | undefined;
  let settling: ReturnType<typeof setTimeout> | undefined;
  let tellPage = () => {};
  let turned = false;
  pager.addEventListener("load", (event) => {
    const { doc } = (event as CustomEvent<{ doc: Document }>).detail;
    shown = doc;
    if (isFixed) return layOnPaper(doc);
    // Laid out at its own width at first, a very long chapter takes seconds.
    const frame = doc.defaultView?.frameElement as HTMLElement | null;
    if (frame) frame.style.width = "100%";
  });
  pager.addEventListener("relocate", (event) => {
    const { index, range } = (event as Relocated).detail;
    clearTimeout(settling);
    tellPage = () => {
      clearTimeout(settling);
      tellPage = () => {};
      const isLast = isFixed ? index >= book.sections.length - 1 : pager.atEnd;
      onPage(isLast ? 1 : measure.shareAt(index, range && shown ? shareBefore(shown, range) : 0), turned);
    };
    settling = setTimeout(() => tellPage(), SETTLED_MS);
  });
  element.append(pager);
  pager.open(book);

  let turning = Promise.resolve();
  let waiting = 0;
  const turn = (way: "next" | "prev") => {
    if (waiting > MOST_TURNS_WAITING) return;
    waiting += 1;
    turned = true;
    turning = turning
      .then(() => pager[way]())
      .catch(() => {})
      .finally(() => {
        waiting -= 1;
      });
  };

  return {
    toc: book.toc ?? [],
    pages: Math.max(1, Math.round(measure.total / locationChars)),
    /** Answers whether the book has such a target. */
    async showTarget(href: string) {
      const target = book.resolveHref(href);
      if (!target || target.index < 0) return false;
      await pager.goTo(target);
      return true;
    },
    async showShare(share: number) {
      const { index, within } = measure.find(share);
      await pager.goTo({ index, anchor: (page) => (within > 0 ? letterAt(page, within) : 0) });
    },
    /** Tells the page that was turned to last, however lately. */
    async settle() {
      await turning;
      tellPage();
    },
    next: () => turn("next"),
    prev: () => turn("prev"),
    setLook: (look: ReaderLook) => pager.setStyles?.(bookStyles(look)),
  };
};

export type Rendition = Awaited<ReturnType<typeof openBook>>;
