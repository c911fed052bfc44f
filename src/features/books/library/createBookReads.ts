import type { Pictures } from "../../../catalog/mapping/pictures";
import { FIELDS } from "../../../catalog/queries/itemFields";
import type { JellyfinItem } from "../../../jellyfin/items";
import { itemsOf } from "../../../jellyfin/library/itemsOf";
import { ticksToSeconds } from "../../../lib/ticks";
import type { Book, BookText } from "../../../source/contract/books";
import type { SourceContext } from "../../../source/SourceContext";
import type { BookPlaces } from "../places/createBookPlaces";
import { authorOf, type BookMeans, fileTypeOf, toAudiobook, toBook } from "./bookRecords";
import { joinRecordings } from "./joinRecordings";

const BOOK_FIELDS = `${FIELDS},People,Path`;
const PAGE = 400;

const byTitle = new Intl.Collator(undefined, { numeric: true, sensitivity: "base" });
/** As a shelf is ordered. */
const sortTitle = ({ title }: Book) => title.replace(/^(the|an?) /i, "");

/** The server's books, for the signed-in user. */
export const createBookReads = (
  context: SourceContext,
  { pictures, places }: { pictures: () => Pictures; places: BookPlaces },
) => {
  const toBooks = (items: readonly JellyfinItem[]): Book[] => {
    const means: BookMeans = { pictures: pictures(), progressOf: places.progressOf };
    return joinRecordings(items).map((files) =>
      files[0].Type === "AudioBook" ? toAudiobook(files, means) : toBook(files[0], means),
    );
  };

  const readItem = (id: string) => context.client().getItem(id, context.session().userId);

  return {
    async books(): Promise<Book[]> {
      const { userId } = context.session();
      const items = new Map<string, JellyfinItem>();
      const query = { userId, includeItemTypes: "Book,AudioBook", recursive: true, limit: PAGE, sortBy: "Name" };
      const ask = (startIndex: number) =>
        context.client().getItems({ ...query, fields: BOOK_FIELDS, ...(startIndex > 0 && { startIndex }) });
      let page = itemsOf(await ask(0));
      for (;;) {
        const known = items.size;
        for (const item of page) items.set(item.Id, item);
        if (page.length < PAGE || items.size === known) break;
        page = itemsOf(await ask(items.size).catch(() => ({ Items: [] })));
      }
      return toBooks([...items.values()]).sort((one, other) => byTitle.compare(sortTitle(one), sortTitle(other)));
    },

    async book(id: string): Promise<Book> {
      const item = await readItem(id);
      const { Type, Album, ParentId } = item;
      const isPart = Type === "AudioBook" && Album && ParentId;
      const beside = isPart
        ? await context.getItemsSafe({
            userId: context.session().userId,
            parentId: ParentId,
            includeItemTypes: "AudioBook",
            fields: BOOK_FIELDS,
          })
        : [];
      const books = toBooks([item, ...beside.filter((other) => other.Id !== id)]);
      return books.find((book) => book.id === id || book.chapters?.some((chapter) => chapter.id === id))!;
    },

    async text(id: string): Promise<BookText> {
      const item = await readItem(id);
      const { url } = await context.client().createMediaTicket({ kind: "file", itemId: id });
      const { Name = "" } = item;
      return {
        title: Name,
        author: authorOf(item),
        source: "",
        chapters: [],
        fileUrl: url,
        fileType: fileTypeOf(item),
      };
    },

    /** Where a recording was left, in seconds. */
    async chapterStart(id: string): Promise<number> {
      const item = await readItem(id);
      const share = places.progressOf(item);
      return share < 1 ? ticksToSeconds(share * (item.RunTimeTicks ?? 0)) : 0;
    },
  };
};
