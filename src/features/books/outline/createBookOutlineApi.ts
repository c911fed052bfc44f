/*
 * Answers what is known of a book's length and contents, from the companion plugin and from what
 * this device kept of it. `getBookOutline` asks both at once and `mergeOutline` joins them, the
 * server's word first. `saveBookOutline` fills the device's side, under the address of the
 * session's server.
 */
import type { PluginRoutes } from "../../../jellyfin/plugin/createPluginRoutes";
import { serverPath } from "../../../jellyfin/request/serverPath";
import { versionAtLeast } from "../../../lib/versionAtLeast";
import type {
  BookChapter,
  BookOperations,
  MergedOutline,
  ReaderOutline,
  TocEntry,
} from "../../../source/contract/books";
import type { SourceContext } from "../../../source/SourceContext";
import type { BookOutlineStore } from "./createBookOutlineStore";
import { positiveCount, readBookOutline, withPages } from "./readBookOutline";

/**
 * The ids are places in this list, so they hold only as long as the list stays the same.
 */
const tocChapters = (entries: readonly TocEntry[]): BookChapter[] =>
  entries.map(({ title, href, level }, index) => ({ id: `toc-${index}`, name: title, target: href, level }));

/** The server's outline first; what it lacks, the device may know. */
export const mergeOutline = (server: ReaderOutline | null, kept: ReaderOutline | null): MergedOutline => {
  // An empty list counts as none. Pages and contents are chosen apart: 240 pages from the server
  // may stand beside the device's chapters.
  const toc = server?.toc.length ? server.toc : (kept?.toc ?? []);
  return {
    ...withPages(positiveCount(server?.pages) ?? kept?.pages),
    ...(toc.length > 0 && { chapters: tocChapters(toc) }),
  };
};

/** The plugin answers these since then. */
const COMPANION_BOOK_OUTLINE = "1.21.0.0";
/** The first time, it reads the whole book. */
const TIMEOUT_MS = 60_000;

const bookOutline = async (client: Pick<PluginRoutes, "pluginCall">, bookId: string) => {
  // A failed or late call becomes undefined, which `readBookOutline` turns into null, so the
  // device's outline can still be shown.
  const reply = await client
    .pluginCall(serverPath`/Books/${bookId}/Outline`, undefined, TIMEOUT_MS)
    .catch(() => undefined);
  return readBookOutline(reply);
};

type OutlineParts = { outlines: BookOutlineStore; pluginVersion: () => string | undefined };

export const createBookOutlineApi = (
  context: Pick<SourceContext, "client" | "isOnline" | "session">,
  { outlines, pluginVersion }: OutlineParts,
): Pick<BookOperations, "getBookOutline" | "saveBookOutline"> => ({
  async getBookOutline(id) {
    const { serverUrl } = context.session();
    const isAsked = context.isOnline() && versionAtLeast(pluginVersion(), COMPANION_BOOK_OUTLINE);
    // Offline, or with too old a plugin, the server's half is null without a request.
    const [server, kept] = await Promise.all([
      isAsked ? bookOutline(context.client(), id) : null,
      outlines.get(serverUrl, id),
    ]);
    // The plugin says `chapters` where the device says `toc`. Null has to stay null here.
    return mergeOutline(server && { pages: server.pages, toc: server.chapters }, kept);
  },
  saveBookOutline: (id, outline) => outlines.keep(context.session().serverUrl, id, outline),
});
