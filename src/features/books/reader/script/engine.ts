import "./polyfills";
import type { EPUB, Target } from "foliate-js/epub.js";
import "foliate-js/fixed-layout.js";
import "foliate-js/paginator.js";
import type { ReaderLook, ReaderSetup, Turn } from "../page/readerPage";
import { bookStyles } from "./bookStyles";
import { createMeasure } from "./createMeasure";
import { fitBoxes } from "./fitBoxes";
import { fitStyles } from "./fitStyles";
import { isRightToLeft } from "./isRightToLeft";
import { LINK, linkAt } from "./linkAt";
import { openEpub } from "./openEpub";
import type { Point } from "./pointerTurns";
import { firstSeen, letterAt, shareBefore } from "./textPlace";

/** Set by the script before this one. */
declare const velmoriaZip: typeof import("./zip");

type Relocated = CustomEvent<{ index: number; range: Range | null }>;

/** What both of the engine's layouts have. */
type Pager = HTMLElement & {
  open(book: EPUB): void;
  goTo(target: Target): Promise<void>;
  next(): Promise<void>;
  prev(): Promise<void>;
  getContents(): { doc: Document }[];
  setStyles?(styles: readonly [before: string, after: string]): void;
  atEnd?: boolean;
  render?(): void;
};

/** The layout moves several times before a page stands still. */
const SETTLED_MS = 60;
/** A key that is held asks for more pages than can be shown. */
const MOST_TURNS_WAITING = 2;
/** Between two pages, as a share of the width. */
const GAP = 0.07;
/** So many pages a note may go on. Whoever turns more reads on there. */
const NOTE_TURNS = 2;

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
  /** Hears whether a link has led away from the reader's page. Meanwhile no page is told. */
  onAside: (open: boolean) => void;
  /** Hears the keys that are pressed while the focus is in the book's text. */
  onKey: (event: KeyboardEvent) => void;
};

/** Reads a book, and lays it out in pages within an element. */
export const openBook = async (
  bytes: Uint8Array,
  { element, spread, locationChars, onPage, onAside, onKey }: Options,
) => {
  const book = await openEpub(velmoriaZip.openArchive(bytes));
  const measure = createMeasure(book.sections);
  const { rendition } = book;
  const isFixed = rendition?.layout === "pre-paginated";
  const rtl = book.dir === "rtl";
  if (rendition && spread === "none") rendition.spread = "none";
  const pager = document.createElement(isFixed ? "foliate-fxl" : "foliate-paginator") as Pager;
  pager.setAttribute("max-column-count", spread === "auto" ? "2" : "1");
  // Longer lines are hard to follow, as on a tablet that is held upright.
  pager.setAttribute("max-inline-size", "620px");
  pager.setAttribute("margin", "32px");
  /** Were a page not as wide as whole pixels, the text of a very long chapter would move out of it bit by bit. */
  const setGap = () => {
    const width = element.clientWidth || 1000;
    pager.setAttribute("gap", `${100 * (1 - Math.round((1 - GAP) * width) / width)}%`);
  };
  setGap();

  let shown: Document | undefined;
  /** Until then, the page seems to be the book's last. */
  let isLaidOut = false;
  let settling: ReturnType<typeof setTimeout> | undefined;
  let tellPage = () => {};
  let turned = false;
  /** Where the page begins that was told last. */
  let place = 0;
  let aside: { from: number; turns: number } | undefined;
  const chapterOf = new WeakMap<Document, number>();
  pager.addEventListener("load", (event) => {
    const { doc, index } = (event as CustomEvent<{ doc: Document; index: number }>).detail;
    shown = doc;
    isLaidOut = isFixed;
    chapterOf.set(doc, index);
    const hearKey = (event: KeyboardEvent) => {
      // The engine goes wherever a key selects text: with all of it, to the chapter's end.
      event.stopPropagation();
      onKey(event);
    };
    doc.addEventListener("keydown", hearKey, { capture: true });
    doc.addEventListener("click", (click) => {
      const link = (click.target as Element).closest(LINK);
      if (link) click.preventDefault();
      if (link) follow(link);
    });
    if (isFixed) return layOnPaper(doc);
    fitStyles(doc);
    const { documentElement, body } = doc;
    if (!documentElement.dir && !body.dir && isRightToLeft(body.textContent)) documentElement.dir = "rtl";
    // Laid out at its own width at first, a very long chapter takes seconds.
    const frame = doc.defaultView?.frameElement as HTMLElement | null;
    if (frame) frame.style.width = "100%";
  });
  const fitPages = () => {
    if (!isFixed && shown && isLaidOut && fitBoxes(shown)) pager.render?.();
  };
  // The engine tells so once the chapter's pages are laid out, and before it goes to one.
  pager.addEventListener("create-overlayer", () => {
    isLaidOut = true;
    fitPages();
  });
  window.addEventListener("resize", () => {
    setGap();
    fitPages();
  });
  pager.addEventListener("relocate", (event) => {
    const { index, range } = (event as Relocated).detail;
    clearTimeout(settling);
    tellPage = () => {
      clearTimeout(settling);
      tellPage = () => {};
      if (aside || !isLaidOut) return;
      place = measure.shareAt(index, range && shown ? shareBefore(shown, range) : 0);
      const isLast = isFixed ? index >= book.sections.length - 1 : pager.atEnd;
      onPage(isLast ? 1 : place, turned);
    };
    settling = setTimeout(() => tellPage(), SETTLED_MS);
  });
  element.append(pager);
  pager.open(book);

  /**
   * The engine goes to the page of a link that gets the focus. It does so a frame later, when another page may have come,
   * and again whenever people return to the window.
   */
  const leaveLink = async () => {
    const focused = shown?.activeElement as HTMLElement | null | undefined;
    if (!focused || focused === shown?.body) return;
    focused.blur();
    await new Promise(requestAnimationFrame);
  };

  let turning = Promise.resolve();
  let waiting = 0;
  const enqueue = (move: () => Promise<void>) => {
    waiting += 1;
    turning = turning
      .then(leaveLink)
      .then(move)
      .catch(() => {})
      .finally(() => {
        waiting -= 1;
      });
  };
  const endAside = () => {
    aside = undefined;
    onAside(false);
  };
  const goTo = ({ index, anchor }: Target) =>
    pager.goTo({
      index,
      anchor(page) {
        const found = anchor?.(page);
        return found && typeof found === "object" && "children" in found ? firstSeen(page, found) : (found ?? 0);
      },
    });
  const showShare = async (share: number) => {
    const { index, within } = measure.find(share);
    await pager.goTo({ index, anchor: (page) => (within > 0 ? letterAt(page, within) : 0) });
  };

  /** Answers whether the book has what the link leads to. */
  const follow = (link: Element) => {
    const chapter = book.sections[chapterOf.get(link.ownerDocument) ?? -1];
    const href = link.getAttribute("href")!;
    const target = chapter && !book.isExternal(href) ? book.resolveHref(chapter.resolveHref(href)) : null;
    if (!target || target.index < 0) return false;
    tellPage();
    const isWayBack = aside && measure.find(aside.from).index === target.index;
    if (isWayBack) endAside();
    else {
      aside = { from: aside?.from ?? place, turns: 0 };
      onAside(true);
    }
    enqueue(() => goTo(target));
    return true;
  };

  return {
    toc: book.toc ?? [],
    pages: Math.max(1, Math.round(measure.total / locationChars)),
    /** Answers whether the book has such a target. */
    async showTarget(href: string) {
      const target = book.resolveHref(href);
      if (!target || target.index < 0) return false;
      await goTo(target);
      return true;
    },
    showShare,
    reopen(share: number) {
      turned = false;
      if (aside) endAside();
      enqueue(() => showShare(share));
    },
    followLinkAt(point: Point) {
      const link = linkAt(
        pager.getContents().map(({ doc }) => doc),
        point,
      );
      return link !== undefined && follow(link);
    },
    /** Goes back to the page from which a link has led away. */
    comeBack() {
      if (!aside) return;
      const { from } = aside;
      endAside();
      enqueue(() => showShare(from));
    },
    /** Tells the page that was turned to last, however lately. */
    async settle() {
      await turning;
      tellPage();
    },
    rtl,
    turn(way: Turn) {
      if (waiting > MOST_TURNS_WAITING) return;
      const isForward = way === "next" || way === (rtl ? "left" : "right");
      turned = true;
      if (aside) aside.turns += 1;
      if (aside && aside.turns > NOTE_TURNS) endAside();
      enqueue(() => (isForward ? pager.next() : pager.prev()));
    },
    setLook(look: ReaderLook) {
      pager.setStyles?.(bookStyles(look));
      fitPages();
    },
  };
};

export type Rendition = Awaited<ReturnType<typeof openBook>>;
