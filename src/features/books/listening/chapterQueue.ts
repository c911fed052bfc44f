import type { AudioQueueItem } from "../../../source/audio/AudioEngine";
import type { Book, BookOperations } from "../../../source/contract/books";

type ListeningOperations = Pick<BookOperations, "getAudiobookUrl" | "getChapterStart" | "setChapterPlace">;

/** What can be heard of a book, as the audio player takes it. Each chapter goes on where it was left. */
export const chapterQueue = (book: Book, source: ListeningOperations): AudioQueueItem[] =>
  (book.chapters ?? [])
    .filter(({ durationSec }) => durationSec)
    .map(({ id, name, durationSec }) => ({
      id,
      title: name === "Listen" ? book.title : name,
      // A recording in one piece has the book's own title already.
      subtitle: [name !== "Listen" && book.title, book.narrator ?? book.author].filter(Boolean).join(" · "),
      cover: book.cover,
      durationSec,
      resolveUrl: (wish) => source.getAudiobookUrl(book.id, id, wish),
      resolveStart: () => source.getChapterStart(id),
      keepPlace: (...place) => void source.setChapterPlace(id, ...place),
      kind: "chapter",
      parent: { type: "book", id: book.id },
    }));

/** The chapter to go on with: from the last that was begun, the first that wasn't heard whole. */
export const chapterToGoOn = ({ chapters = [] }: Pick<Book, "chapters">) => {
  const heard = chapters.filter(({ durationSec }) => durationSec).map(({ progress = 0 }) => progress);
  const furthest = heard.findLastIndex((progress) => progress > 0);
  const next = heard.findIndex((progress, index) => index >= furthest && progress < 1);
  if (next >= 0) return next;
  const missed = heard.findIndex((progress) => progress < 1);
  return Math.max(missed, 0);
};
