/*
 * Runs saved music against a server that answers while saving and one that fails at every call
 * afterwards. The records come from createMusicToSave itself, so saving and reading back are
 * tested as a pair. The covers and track addresses of the fake server carry the word "secret", by
 * which a leaked token is found.
 */
import { expect, test } from "vitest";
import type { Album, MusicHome, Playlist, Track } from "../../../source/contract/music";
import type { OfflineMedia } from "../../../source/savedMedia/createOfflineMedia";
import { track } from "../testing/openEngine";
import { withSavedMusic } from "./createMusicLibrary";
import { createMusicToSave } from "./savedMusic";

const album = (tracks: Track[]): Album => ({
  id: "album",
  name: "Low Tide",
  artist: "Marrow",
  artistId: "",
  year: 2019,
  genre: "Folk",
  cover: "https://server/cover?ApiKey=secret&tag=1",
  tracks,
  favorite: false,
});
/**
 * The song "b" stands twice, as a playlist may repeat a song.
 */
const playlist: Playlist = {
  id: "list",
  name: "Rain",
  description: "",
  trackIds: ["b", "a", "b"],
  covers: ["https://server/list?api_key=secret"],
  owner: "",
  kind: "user",
  canEdit: true,
};

/**
 * Rejects as fetch does when the network can't be reached, and the message is what the last test
 * looks for.
 */
const away = async () => {
  throw new TypeError("Failed to fetch");
};
const server = {
  getAlbum: async () => album([track("a")]),
  getPlaylist: async () => playlist,
  getTracks: async (ids: readonly string[]) => ids.map(track),
  getTrackUrl: async (id: string) => `https://server/${id}?ApiKey=secret`,
};
/**
 * Every read fails here, so whatever still answers must have come from the store.
 */
const noServer = { getAlbum: away, getPlaylist: away, getTracks: away, getTrackUrl: away, getMusicHome: away };

/** Keeps what a save would, with the files "album" and "a". */
const savedStore = async (...kinds: ("album" | "playlist")[]) => {
  const toSave = createMusicToSave(server);
  const records = await Promise.all(
    kinds.map(async (kind) => ({
      kind,
      id: kind === "album" ? "album" : "list",
      ...(await (kind === "album" ? toSave.albumToSave("album") : toSave.playlistToSave("list"))),
    })),
  );
  // Has only the parts of the store that reading needs, hence the cast. A file outside the two
  // named ones gives null, so the playlist's art falls back to its kept address.
  return {
    list: (kind?: string) => records.filter((record) => !kind || record.kind === kind),
    get: (kind: string, id: string) => records.find((record) => record.kind === kind && record.id === id) ?? null,
    fileUrl: async (_kind: string, id: string) => (["album-album", "a"].includes(id) ? `blob:${id}` : null),
  } as unknown as OfflineMedia;
};

test("what is kept holds no token, though the files are fetched with theirs", async () => {
  const toSave = createMusicToSave(server);
  for (const media of [await toSave.albumToSave("album"), await toSave.playlistToSave("list")]) {
    // Searching the whole record as text finds a token at any depth, in the covers of tracks as
    // well.
    expect(JSON.stringify(media.data)).not.toContain("secret");
    // The last file is a track, after the art, and its address must still hold the token to be
    // fetched.
    expect(await media.files.at(-1)?.url()).toContain("secret");
  }
});

test("without the server, saved music answers with the covers and songs of the device", async () => {
  const music = withSavedMusic(noServer, { store: await savedStore("album", "playlist"), isOnline: () => false });
  const { cover, tracks } = await music.getAlbum("album");
  // The album's id is "album", so its art is filed as "album-album". The songs show that same
  // picture.
  expect([cover, tracks[0]?.cover]).toEqual(["blob:album-album", "blob:album-album"]);
  // "gone" is left out without an error, while the order and the second "b" stay.
  expect((await music.getTracks(["b", "gone", "a", "b"])).map(({ id }) => id)).toEqual(["b", "a", "b"]);
  expect(await music.getTrackUrl("a")).toBe("blob:a");
  const home: MusicHome = await music.getMusicHome();
  // What was heard lately isn't kept, so that row is empty rather than a failure.
  expect([home.albums.length, home.playlists.length, home.recent]).toEqual([1, 1, []]);
});

test("what isn't kept fails as the server did", async () => {
  // An empty store must give the server's own error whether the device believes itself online or
  // not.
  for (const online of [true, false]) {
    const music = withSavedMusic(noServer, { store: await savedStore(), isOnline: () => online });
    await expect(music.getAlbum("album")).rejects.toThrow("Failed to fetch");
    await expect(music.getMusicHome()).rejects.toThrow("Failed to fetch");
    await expect(music.getTracks(["a"])).rejects.toThrow("Failed to fetch");
    // Asking for no songs leaves none missing, so this succeeds even though the server can't be
    // reached.
    expect(await music.getTracks([])).toEqual([]);
  }
});
