import { useAudio } from "../../../source/audio/useAudio";
import type { Book } from "../../../source/contract/books";
import { useSource } from "../../../source/SourceProvider";
import { chapterQueue, chapterToGoOn } from "./chapterQueue";

/** Plays a book from where it was left, or a chapter of it. */
export const useListening = () => {
  const source = useSource();
  const playQueue = useAudio((audio) => audio.playQueue);
  return (book: Book, chapterId?: string) => {
    const queue = chapterQueue(book, source);
    const chosen = queue.findIndex(({ id }) => id === chapterId);
    playQueue(queue, chosen >= 0 ? chosen : chapterToGoOn(book));
  };
};
