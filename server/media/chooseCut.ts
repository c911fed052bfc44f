/*
 * Turns the fields of a request into a description of the file to make from an item. The media
 * source is found first, or notFound is thrown, and the tracks asked for are then looked up among
 * its streams.
 */
import { readId } from "../formats";
import type { LibraryItem } from "../library/Library";
import { findSource } from "../library/mediaSources";
import { notFound } from "../request/failures";
import type { Fields } from "../request/fields";
import type { Cut } from "./films";

export const sourceOf = (item: LibraryItem, fields: Fields) => {
  const found = findSource(item, readId(fields.text("mediaSourceId") ?? ""));
  if (!found) throw notFound();
  return found;
};

/** What to make of an item's file: one sound track, the container, and subtitles drawn in when asked for. */
export const chooseCut = (item: LibraryItem, fields: Fields): Cut => {
  const { film, source } = sourceOf(item, fields);
  const sounds = source.MediaStreams.filter(({ Type }) => Type === "Audio");
  // The request gives an index among all streams, a cut the position among sound tracks: with
  // sound at 1 and 2, asking for 2 gives 1. No match gives -1, which is raised to the first track
  // below.
  const audio = sounds.findIndex(({ Index }) => Index === fields.number("audioStreamIndex"));
  const subtitle = source.MediaStreams.find(({ Index }) => Index === fields.number("subtitleStreamIndex"));
  const burns = subtitle?.Type === "Subtitle" && fields.text("subtitleMethod")?.toLowerCase() === "encode";
  return {
    film,
    audio: Math.max(audio, 0),
    container: fields.text("segmentContainer") === "mp4" ? "mp4" : "ts",
    burned: burns ? (subtitle.Language ?? undefined) : undefined,
    copied: !burns && fields.flag("allowVideoStreamCopy") !== false,
  };
};
