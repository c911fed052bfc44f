import type { AudioQueueItem } from "../../navigation/audio/AudioEngine";
import type { Book, BookOperations } from "../../source/contract/books";

type ListeningOperations = Pick<BookOperations, "getAudiobookUrl" | "getChapterStart" | "setChapterPlace">;

/** What can be heard of a book, as the audio player takes it. Each chapter goes on where it was left. */
export const chapterQueue = (book: Book, source: ListeningOperations): AudioQueueItem[] =>
  (book.chapters ?? [])
    .filter(({ durationSec }) => durationSec)
    .map(({ id, name, durationSec }) => ({
      id,
      title: name === "Listen" ? book.title : name,
      subtitle: [book.title, book.narrator ?? book.author].filter(Boolean).join(" · "),
      cover: book.cover,
      durationSec,
      resolveUrl: () => source.getAudiobookUrl(book.id, id),
      resolveStart: () => source.getChapterStart(id),
      keepPlace: (place) => void source.setChapterPlace(id, place),
      kind: "chapter",
      parent: { type: "book", id: book.id },
    }));

/** The chapter to go on with: the one that was begun last, or else the first that wasn't heard whole. */
export const chapterToGoOn = ({ chapters = [] }: Book) => {
  const heard = chapters.filter(({ durationSec }) => durationSec).map(({ progress = 0 }) => progress);
  const begun = heard.findLastIndex((progress) => progress > 0 && progress < 1);
  if (begun >= 0) return begun;
  return Math.max(
    heard.findIndex((progress) => progress < 1),
    0,
  );
};
