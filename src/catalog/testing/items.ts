/*
 * Builds small Jellyfin items for tests, with ids that fit together by themselves. The other
 * builders go through the one for films and change its type and links. An episode made from "a", 1
 * and 2 gets the id "a-s1-e2" and points to the season "a-s1", which is the id that the season
 * builder gives for "a" and 1.
 */
import type { JellyfinItem } from "../../jellyfin/items";
import type { Pictures } from "../mapping/pictures";

/**
 * What the caller passes comes last and wins, but only at the top level: a given UserData replaces
 * the whole object.
 */
export const film = (Id: string, more: Partial<JellyfinItem> = {}): JellyfinItem => ({
  Id,
  Name: Id,
  Type: "Movie",
  ...more,
});

export const show = (Id: string, more: Partial<JellyfinItem> = {}) => film(Id, { Type: "Series", ...more });

export const season = (SeriesId: string, IndexNumber: number, more: Partial<JellyfinItem> = {}) =>
  film(`${SeriesId}-s${IndexNumber}`, { Type: "Season", SeriesId, IndexNumber, ...more });

export const episode = (
  SeriesId: string,
  ParentIndexNumber: number,
  IndexNumber: number,
  more: Partial<JellyfinItem> = {},
) =>
  film(`${SeriesId}-s${ParentIndexNumber}-e${IndexNumber}`, {
    Type: "Episode",
    SeriesId,
    SeriesName: SeriesId,
    SeasonId: `${SeriesId}-s${ParentIndexNumber}`,
    ParentIndexNumber,
    IndexNumber,
    ...more,
  });

/** Half of an hour watched. */
export const halfWatched: Partial<JellyfinItem> = {
  RunTimeTicks: 36_000_000_000,
  UserData: { PlaybackPositionTicks: 18_000_000_000 },
};

/** Names pictures instead of giving their addresses: "backdrop of film, 1920". */
export const namedPictures: Pictures = {
  primary: ({ Id }, width) => `primary of ${Id}, ${width}`,
  // A backdrop of the parent goes before the item's own. Without either, also with an empty list
  // of tags, there is none.
  backdrop: ({ Id, ParentBackdropItemId, BackdropImageTags }, width) =>
    ParentBackdropItemId || BackdropImageTags?.length ? `backdrop of ${ParentBackdropItemId ?? Id}, ${width}` : null,
  thumb: ({ Id, ImageTags }, width) => (ImageTags?.Thumb ? `thumb of ${Id}, ${width}` : null),
  logo: ({ Id, ImageTags }, width) => (ImageTags?.Logo ? `logo of ${Id}, ${width}` : null),
};
