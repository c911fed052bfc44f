/*
 * Keeps the reader's place in a book as a chapter and the share of it scrolled, and stores it as
 * one progress value. Scrolling fills a ref as well as the state; the ref is written to the source
 * once the chapter changes or the screen goes.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { NativeScrollEvent, NativeSyntheticEvent } from "react-native";
import type { Book } from "../../../source/contract/books";
import { useSource } from "../../../source/SourceProvider";

/** How far somebody is in a book whose text the app itself shows: a chapter, and how much of that was scrolled. */
export const useTextPlace = (book: Book | undefined, chapters: number) => {
  const source = useSource();
  const [chapter, setChapter] = useState(0);
  const [share, setShare] = useState(0);
  const reached = useRef(0);

  const save = useEffectEvent((left: number) => {
    if (!book || reached.current <= 0) return;
    // Chapter 2, counted from 0, left half scrolled in a book of 10 gives (2 + 0.5) / 10 = 0.25.
    // The larger value wins, so leafing back never lowers the progress.
    const progress = Math.max(book.progress, (left + reached.current) / Math.max(1, chapters));
    // Cleared before the request, so the next chapter can't inherit this share; a save that fails
    // is dropped without a word.
    reached.current = 0;
    void source.setBookProgress(book.id, progress).catch(() => {});
  });
  // The cleanup holds the chapter it was made with, so it saves the one being left, not the one
  // just opened.
  useEffect(() => () => save(chapter), [chapter]);

  return {
    chapter,
    share,
    open(next: number) {
      setChapter(next);
      setShare(0);
    },
    scroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
      // Text of 3000 in a window of 1000, scrolled by 500, gives 0.25. The divisor of at least 1
      // covers a chapter that fits the window, and the cap covers scrolling past the end.
      const scrolled = Math.min(1, contentOffset.y / Math.max(1, contentSize.height - layoutMeasurement.height));
      reached.current = scrolled;
      setShare(scrolled);
    },
  };
};
