import { isRecord } from "../../../lib/isRecord";
import { asText } from "../../../lib/valueReaders";
import type { ReaderOutline, TocEntry } from "../../../source/contract/books";
import { tidyText, withPages } from "./readBookOutline";

export const MAX_TOC_ENTRIES = 300;
const DEEPEST_LEVEL = 12;

/** Where a link of the navigation document leads within the book; null when it leads out of it. */
export const packageHref = (href: string, navPath: string): string | null => {
  if (!href || /^[a-z][a-z\d+.-]*:/i.test(href)) return null;
  const [path = "", ...fragments] = href.split("#");
  const fragment = fragments.length ? `#${fragments.join("#")}` : "";
  if (!path) return navPath + fragment;
  const folder = navPath.slice(0, navPath.lastIndexOf("/") + 1);
  const parts: string[] = [];
  for (const part of (folder + path).split("/")) {
    if (part === "..") parts.pop();
    else if (part && part !== ".") parts.push(part);
  }
  return parts.join("/") + fragment;
};

/** The lines of a book's own table of contents, in reading order. */
export const tocFromNavigation = (navigation: unknown, navPath = ""): TocEntry[] => {
  const entries: TocEntry[] = [];
  const read = (items: unknown, level: number) => {
    if (level > DEEPEST_LEVEL || !Array.isArray(items)) return;
    for (const item of items) {
      if (entries.length >= MAX_TOC_ENTRIES) return;
      if (!isRecord(item)) continue;
      const title = tidyText(item.label);
      const href = typeof item.href === "string" ? packageHref(item.href.trim(), navPath) : null;
      const isLine = title !== "" && !!href;
      if (isLine) entries.push({ title, href, level });
      read(item.subitems, isLine ? level + 1 : level);
    }
  };
  read(navigation, 0);
  return entries;
};

/** What the reader's page tells of a book. */
export const readerOutline = ({ pages, toc, navPath }: Record<string, unknown>): ReaderOutline => ({
  ...withPages(pages),
  toc: tocFromNavigation(toc, asText(navPath)),
});
