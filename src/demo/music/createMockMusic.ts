/*
 * Answers the contract's music calls from one in-memory shelf that is made when createMockMusic
 * runs. Playlists, search, radios and lyrics read that same shelf, so a heart set through one call
 * shows in the next answer of another. Reads look up the shelf at the time of the call and pass
 * their result to the frame's respond. Changes to albums go through shelf.change, which also tells
 * listeners. A showcase, where there is one, replaces the lyrics and the song file.
 */
import type { JamOperations } from "../../source/contract/jam";
import type { MusicOperations, Track } from "../../source/contract/music";
import type { DemoFrame } from "../frame/DemoFrame";
import { createMockJam } from "../jam/createMockJam";
import { buildLyrics } from "./buildLyrics";
import { createMockPlaylists } from "./createMockPlaylists";
import { createSongFiles } from "./createSongFiles";
import { createSongShelf } from "./createSongShelf";
import { mixOf } from "./mixOf";
import { musicHomeOf } from "./musicHomeOf";

const TOP_TRACKS = 5;
const FOUND_TRACKS = 12;

/** Always the same ones, and not simply the first. */
const topOf = (tracks: readonly Track[]) => {
  // The rank rests on the length of the name alone: 5 characters give 35 % 11 = 2, 8 give 56 % 11
  // = 1. Songs of equal rank keep their given order, because the sort is stable.
  const rank = ({ name }: Track) => (name.length * 7) % 11;
  // Sorting works in place, so it is done on a copy.
  return [...tracks].sort((one, other) => rank(other) - rank(one)).slice(0, TOP_TRACKS);
};

/** The demo's music, and the Jams in which it is heard together. */
export const createMockMusic = (frame: DemoFrame): MusicOperations & JamOperations => {
  const { showcase, respond, media } = frame;
  const shelf = createSongShelf(frame);
  const songFile = createSongFiles(frame);

  // A song lives inside its album, so its heart is changed by giving the album a new list of
  // tracks. An unknown id throws in shelf.track, before anything is changed.
  const setTrackFavorite = async (id: string, favorite: boolean) => {
    const { albumId } = shelf.track(id);
    const { tracks } = shelf.album(albumId);
    shelf.change(albumId, { tracks: tracks.map((track) => (track.id === id ? { ...track, favorite } : track)) });
  };
  // The playlists get this same function, so that adding to Liked Songs and pressing a heart are
  // one change.
  const playlists = createMockPlaylists(frame, shelf, setTrackFavorite);

  return {
    ...playlists.operations,
    ...createMockJam(frame, (id) => shelf.playlists[id]?.trackIds ?? []),

    getMusicHome: async () => respond(musicHomeOf(shelf, playlists.all(), showcase)),
    async getAlbums() {
      // The playlists aren't part of this answer, so an empty list will do.
      const { albums, soundtracks } = musicHomeOf(shelf, [], showcase);
      return respond({ albums, soundtracks });
    },
    getAlbum: async (id) => respond(shelf.album(id)),
    getArtists: async () => respond(Object.values(shelf.artists)),
    async getArtist(id) {
      const artist = shelf.artist(id);
      // shelf.album can be passed on bare because it closes over the albums and doesn't use
      // "this".
      const albums = artist.albumIds.map(shelf.album);
      return respond({ artist, albums, topTracks: topOf(albums.flatMap(({ tracks }) => tracks)) });
    },
    async getTracks(ids) {
      // One map saves a walk through the whole shelf for each id. The answer follows the order of
      // the ids, repeats included, and an unknown id adds nothing, since flatMap drops the empty
      // list.
      const tracks = new Map(shelf.tracks().map((track) => [track.id, track]));
      return respond(ids.flatMap((id) => tracks.get(id) ?? []));
    },
    getInstantMix: async (seed) => respond(mixOf(shelf, seed)),
    async getLyrics(id) {
      const track = shelf.track(id);
      return respond(showcase?.lyrics ? showcase.lyrics(track) : buildLyrics(track, shelf.album(track.albumId).genre));
    },
    async searchMusic(query) {
      const wanted = query.trim().toLowerCase();
      // Every text includes the empty string, so without the first check a blank query would find
      // everything.
      const has = (...texts: string[]) => wanted !== "" && texts.some((text) => text.toLowerCase().includes(wanted));
      return respond({
        query,
        tracks: shelf
          .tracks()
          .filter(({ name, artist }) => has(name, artist))
          .slice(0, FOUND_TRACKS),
        albums: Object.values(shelf.albums).filter(({ name, artist }) => has(name, artist)),
        artists: Object.values(shelf.artists).filter(({ name }) => has(name)),
        playlists: playlists.all().filter(({ name }) => has(name)),
      });
    },

    getTrackUrl: async (id) => (showcase?.trackFile ? media(showcase.trackFile) : songFile(shelf.track(id))),
    // The heart is read from the shelf and not from the track handed in, which may be older than
    // the last change.
    isLiked: ({ id }) => shelf.track(id).favorite,
    setTrackFavorite,
    setAlbumFavorite: async (id, favorite) => shelf.change(id, { favorite }),
    async reportAudio() {
      // Nobody keeps count here.
    },
  };
};
