/*
 * Turns the server's items and lyrics replies into the app's own music records. Fields the server
 * left out become empty texts, zeros, empty lists or a plain default, so that screens can read
 * them without checking. Artist ids may be made from a name here, and artistNameIn reads such an
 * id back. Tracks and album ids are handed in by the caller and are empty otherwise.
 */
import type { Pictures } from "../../../catalog/mapping/pictures";
import type { JellyfinItem, JellyfinUserData } from "../../../jellyfin/items";
import type { JellyfinLyrics } from "../../../jellyfin/replies";
import { ticksToSeconds } from "../../../lib/ticks";
import type { Album, Artist, Lyrics, Playlist, Track } from "../../../source/contract/music";

const COVER_WIDTH = 500;

const isFavorite = (data?: JellyfinUserData) => data?.IsFavorite ?? false;

/** A song shows its album's cover. */
const coverOf = (item: JellyfinItem, pictures: Pictures): string => {
  const { AlbumId, AlbumPrimaryImageTag } = item;
  // The album's picture is used when its tag is known, or when the song has none of its own
  // either. A song with its own picture on an album without a tag falls to the item itself, so it
  // isn't left bare.
  const pictured =
    item.Type === "Audio" && AlbumId && (AlbumPrimaryImageTag || !item.ImageTags?.Primary)
      ? { Id: AlbumId, ImageTags: item.ImageTags && { Primary: AlbumPrimaryImageTag } }
      : item;
  return pictures.primary(pictured, COVER_WIDTH);
};

/**
 * Marks an id as a name: "name:Zoë" leads back to "Zoë", while an id without this start gives
 * undefined. Making and reading must share the same prefix.
 */
const BY_NAME = "name:";

/** Servers leave out an artist's id where the name has capitals such as "É" or "Ж". Then the name leads there. */
const artistIdOf = (artist?: { Id?: string }, name?: string) => artist?.Id || (name ? BY_NAME + name : "");

/** The name that stands in the place of an artist's id. */
export const artistNameIn = (artistId: string): string | undefined =>
  artistId.startsWith(BY_NAME) ? artistId.slice(BY_NAME.length) : undefined;

/**
 * The joined artists are followed by || and not ??, because an empty list joins to "", which ??
 * would keep instead of going on to the album's artist.
 */
export const toTrack = (item: JellyfinItem, pictures: Pictures): Track => ({
  id: item.Id,
  albumId: item.AlbumId ?? "",
  albumName: item.Album ?? "",
  artistId: artistIdOf(item.ArtistItems?.[0] ?? item.AlbumArtists?.[0], item.Artists?.[0] || item.AlbumArtist),
  number: item.IndexNumber ?? 0,
  name: item.Name ?? "",
  artist: item.Artists?.join(", ") || item.AlbumArtist || "",
  durationSec: Math.round(ticksToSeconds(item.RunTimeTicks)),
  cover: coverOf(item, pictures),
  favorite: isFavorite(item.UserData),
});

/** Of an album that names no artist, the server tells all who sing there. */
const MOST_ARTISTS = 3;

/**
 * The first artist is taken off before counting, so up to three in all keep the album's own name
 * and a fourth makes it "Various artists". That one has an empty id, so mixesOf makes no radio of
 * it.
 */
const albumArtistOf = ({ AlbumArtist, AlbumArtists: [first, ...others] = [] }: JellyfinItem) =>
  others.length < MOST_ARTISTS
    ? { artist: AlbumArtist || first?.Name || "", artistId: artistIdOf(first, AlbumArtist) }
    : { artist: "Various artists", artistId: "" };

export const toAlbum = (item: JellyfinItem, pictures: Pictures, tracks: Track[] = []): Album => ({
  id: item.Id,
  name: item.Name ?? "",
  ...albumArtistOf(item),
  year: item.ProductionYear ?? 0,
  genre: item.Genres?.[0] ?? "Music",
  cover: coverOf(item, pictures),
  tracks,
  favorite: isFavorite(item.UserData),
});

export const toArtist = (item: JellyfinItem, pictures: Pictures, albumIds: string[] = []): Artist => ({
  id: item.Id,
  name: item.Name ?? "",
  image: pictures.primary(item, COVER_WIDTH),
  genres: item.Genres ?? [],
  albumIds,
});

/** As lists show it, without its songs. */
export const toPlaylist = (item: JellyfinItem, pictures: Pictures): Playlist => {
  const cover = coverOf(item, pictures);
  return {
    id: item.Id,
    name: item.Name ?? "",
    description: item.Overview ?? "",
    trackIds: [],
    songCount: item.ChildCount ?? 0,
    covers: cover ? [cover] : [],
    owner: "",
    kind: "user",
  };
};

export const toLyrics = (reply: JellyfinLyrics | null): Lyrics | null => {
  // The type is checked, not the truth of the value, because a line that starts at 0 must keep its
  // start.
  const lines = (reply?.Lyrics ?? []).map(({ Text, Start }) => ({
    text: Text || "♪",
    ...(typeof Start === "number" && { start: ticksToSeconds(Start) }),
  }));
  // No reply and a reply without lines both end as null. One line with a start is enough to call
  // the whole synced.
  if (!lines.length) return null;
  return { synced: lines.some(({ start }) => start !== undefined), source: "LYRICS FROM YOUR SERVER", lines };
};
