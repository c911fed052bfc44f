/*
 * Turns items of the Jellyfin server into Book records: an ebook from a single item, an audiobook
 * from all files of one recording. Pictures and progress are handed in through BookMeans, so
 * nothing here asks the server. The files must come already grouped and sorted, since the first
 * gives the audiobook its id, author and cover.
 */
import { IMAGE, type Pictures } from "../../../catalog/mapping/pictures";
import type { JellyfinItem } from "../../../jellyfin/items";
import { plainText } from "../../../lib/plainText";
import { TICKS_PER_MINUTE, ticksToSeconds } from "../../../lib/ticks";
import type { Book, BookChapter, BookFileType } from "../../../source/contract/books";
import { recordingPath } from "./recordingPath";

export type BookMeans = {
  pictures: Pictures;
  /** How far the user has read or heard. */
  progressOf: (item: JellyfinItem) => number;
};

/**
 * Takes the first person whose type contains "author" or "writer" in any case, else the album
 * artist, which may be empty.
 */
export const authorOf = ({ People = [], AlbumArtist = "" }: JellyfinItem) =>
  People.find(({ Type = "" }) => /author|writer/i.test(Type))?.Name ?? AlbumArtist;

export const fileTypeOf = ({ Path = "" }: Pick<JellyfinItem, "Path">): BookFileType => {
  // Without a dot, lastIndexOf gives -1 and the whole path is taken, which ends as "other". So
  // does "/a.b/book", whose part after the last dot is "b/book".
  const extension = Path.slice(Path.lastIndexOf(".") + 1).toLowerCase();
  return extension === "epub" || extension === "pdf" ? extension : "other";
};

/** The files of recordings often have no picture of their own, but stand in a folder that has. */
const coverOf = (item: JellyfinItem, pictures: Pictures) =>
  pictures.primary(item, IMAGE.poster) ||
  (item.Type === "AudioBook" && item.ParentId ? pictures.primary({ Id: item.ParentId }, IMAGE.poster) : "");

/** What all kinds of books have. */
const commonFacts = (item: JellyfinItem, pictures: Pictures) => ({
  id: item.Id,
  author: authorOf(item),
  year: item.ProductionYear ?? 0,
  cover: coverOf(item, pictures),
  genre: item.Genres?.[0] ?? "Book",
  overview: plainText(item.Overview),
});

export const toBook = (item: JellyfinItem, { pictures, progressOf }: BookMeans): Book => ({
  ...commonFacts(item, pictures),
  title: item.Name ?? "",
  progress: progressOf(item),
  formats: ["ebook"],
});

const durationOf = ({ RunTimeTicks }: JellyfinItem) => Math.round(ticksToSeconds(RunTimeTicks));

/** How much of all recordings was heard. */
export const shareHeard = (chapters: readonly BookChapter[]) => {
  // Chapters weigh by their length: 100 seconds heard whole and 300 heard to the half give 250 of
  // 400, or 0.625. When no length is known, the first chapter's progress stands for the book.
  const seconds = chapters.reduce((sum, { durationSec = 0 }) => sum + durationSec, 0);
  const heard = chapters.reduce((sum, { durationSec = 0, progress = 0 }) => sum + durationSec * progress, 0);
  return seconds > 0 ? heard / seconds : (chapters[0]?.progress ?? 0);
};

/** One book of all its recordings, in their order. */
export const toAudiobook = (files: readonly [JellyfinItem, ...JellyfinItem[]], means: BookMeans): Book => {
  const [first] = files;
  const isWhole = files.length === 1;
  const chapters = files.map((file): BookChapter => {
    // Whole seconds. A length that is unknown or rounds to 0 is left out of the chapter below,
    // rather than given as 0.
    const durationSec = durationOf(file);
    return {
      id: file.Id,
      name: isWhole ? "Listen" : (file.Name ?? ""),
      ...(durationSec > 0 && { durationSec }),
      progress: means.progressOf(file),
    };
  });
  // Sums the raw ticks, not the chapters' rounded seconds, so that the rounding of many files
  // doesn't add up.
  const ticks = files.reduce((sum, { RunTimeTicks = 0 }) => sum + RunTimeTicks, 0);
  return {
    ...commonFacts(first, means.pictures),
    title: (isWhole ? first.Name : first.Album || recordingPath(first).folderName) ?? "",
    progress: shareHeard(chapters),
    formats: ["audiobook"],
    ...(ticks > 0 && { audioMinutes: Math.round(ticks / TICKS_PER_MINUTE) }),
    chapters,
  };
};
