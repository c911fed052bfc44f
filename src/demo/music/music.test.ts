/*
 * Checks the built albums, artists and playlists as data, and then the music calls through a mock
 * made on a test frame. Tests that change something open their own mock, so hearts and playlists
 * don't carry over, while the albums built at the top are only read. The expected numbers and ids
 * belong to the demo's built-in data and have to move with it.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { RadioSeed } from "../../source/contract/music";
import { openFrame } from "../testing/openFrame";
import { buildAlbums } from "./buildAlbums";
import { buildPlaylists } from "./buildPlaylists";
import { createMockMusic } from "./createMockMusic";
import { buildArtists } from "./createSongShelf";

// What one test leaves in the browser's storage must not reach the next.
beforeEach(() => localStorage.clear());

/**
 * The picture function hands the file name back, so covers can be compared as plain names.
 */
const albums = buildAlbums((fileName) => fileName);

const openMusic = () => {
  // heard lists the events that the frame emitted, in their order.
  const { frame, heard } = openFrame();
  return { ...createMockMusic(frame), heard };
};

test("ten albums hold 120 songs of a song's length", () => {
  const tracks = Object.values(albums).flatMap((album) => album.tracks);
  // The set of ids is as large as the list of songs, so no id occurs twice.
  expect([Object.keys(albums).length, tracks.length, new Set(tracks.map(({ id }) => id)).size]).toEqual([10, 120, 120]);
  const lengths = tracks.map(({ durationSec }) => durationSec);
  expect([Math.min(...lengths), Math.max(...lengths)]).toEqual([150, 339]);
  expect(albums["glow-ost"]?.tracks.filter(({ favorite }) => favorite).map(({ number }) => number)).toEqual([1, 5, 9]);
  // Index 1 is the second song, which is also the longest of all.
  expect(albums["glow-ost"]?.tracks[1]?.durationSec).toBe(339);
});

test("a song lasts as long as its list says, however short its album's tune is", async () => {
  // At 6000 bytes a second this tune lasts about 83 seconds, less than the shortest song, so it
  // has to be repeated. Each call makes a new Response because a body can be read only once.
  const fetched = vi.spyOn(window, "fetch").mockImplementation(async () => new Response(new Uint8Array(500_000)));
  // The spy keeps the blobs it was given, which is how their sizes can be checked below.
  const made = vi.spyOn(URL, "createObjectURL").mockReturnValue("blob:song");
  const music = openMusic();
  for (const id of ["orb-t1", "orb-t4"]) expect(await music.getTrackUrl(id)).toBe("blob:song");
  // Bytes divided by 6000 are seconds again.
  expect(made.mock.calls.map(([song]) => (song as Blob).size / 6000)).toEqual([201, 170]);
  // Both songs are from one album, so its tune was fetched once.
  expect(fetched.mock.calls).toEqual([["tune-orb.mp3"]]);
  // The spies sit on globals and would otherwise stay for the tests that follow.
  vi.restoreAllMocks();
});

test("a composer of two albums is one artist", () => {
  const artists = Object.values(buildArtists(albums));
  // Ten albums give nine artists because one of them made two.
  expect(artists).toHaveLength(9);
  expect(artists[0]).toMatchObject({ albumIds: ["glow-ost", "longhorizons-ost"], genres: ["Soundtrack"] });
  expect(artists[1]?.id).toBe("various-artists");
});

test("every song of the playlists is there, and four covers at most", () => {
  const known = new Set(Object.values(albums).flatMap(({ tracks }) => tracks.map(({ id }) => id)));
  const playlists = buildPlaylists(albums);
  // Comparing the missing ids with an empty list makes a failure name them.
  expect(Object.values(playlists).flatMap(({ trackIds }) => trackIds.filter((id) => !known.has(id)))).toEqual([]);
  expect(playlists["pl-drive"]?.covers).toEqual(
    ["orb", "driftway", "velvet", "embers-ost"].map((id) => `album-${id}.jpg`),
  );
});

test("Liked Songs follows the hearts, in the order of the albums", async () => {
  const { getPlaylist, addToPlaylist, removeFromPlaylist, heard } = openMusic();
  const before = (await getPlaylist("liked")).trackIds;
  // The second song doesn't exist; its failure must neither reject the call nor keep the first
  // from being hearted.
  await addToPlaylist("liked", ["glow-ost-t2", "nobody-t1"]);
  // Songs 1, 5 and 9 of the first album have hearts from the start, so its song 2 lands in second
  // place and not at the end.
  expect((await getPlaylist("liked")).trackIds).toEqual([before[0], "glow-ost-t2", ...before.slice(1)]);
  await removeFromPlaylist("liked", "glow-ost-t2");
  expect((await getPlaylist("liked")).trackIds).toEqual(before);
  // One event is for the heart given and one for the heart taken; the unknown song caused none.
  expect(heard).toEqual(["music", "music"]);
});

test("a playlist takes a song once, looks like its albums, and gives back one copy", async () => {
  const { createPlaylist, getPlaylist, addToPlaylist, removeFromPlaylist } = openMusic();
  // A new playlist keeps the repeated song, though its cover shows once.
  const made = await createPlaylist("Mine", ["orb-t1", "velvet-t1", "orb-t1"]);
  expect(made.covers).toEqual(["album-orb.jpg", "album-velvet.jpg"]);
  // The list already has orb-t1, so just mesa-t1 is added at its end.
  await addToPlaylist(made.id, ["orb-t1", "mesa-t1"]);
  // Place 0 takes the first copy; without a place the one at index 2 would go.
  await removeFromPlaylist(made.id, "orb-t1", 0);
  expect(await getPlaylist(made.id)).toMatchObject({
    trackIds: ["velvet-t1", "orb-t1", "mesa-t1"],
    covers: ["album-orb.jpg", "album-velvet.jpg", "album-mesa.jpg"],
  });
  await expect(createPlaylist("Nothing", ["nobody-t1"])).rejects.toThrow("Unknown track nobody-t1");
  // Later changes replace the playlist on the shelf, so the object returned at first still has its
  // three songs.
  expect(made.trackIds).toEqual(["orb-t1", "velvet-t1", "orb-t1"]);
});

test.each<RadioSeed>([
  { type: "album", id: "orb" },
  { type: "artist", id: "ilse-verhoeven" },
  { type: "track", id: "porches-t3" },
])("a radio from a $type plays 25 songs, none twice, and not only of its genre", async (seed) => {
  const mix = await openMusic().getInstantMix(seed);
  // Counting different ids proves both the length and that no song repeats.
  expect(new Set(mix.map(({ id }) => id)).size).toBe(25);
  expect(new Set(mix.map(({ albumId }) => albums[albumId]?.genre)).size).toBeGreaterThan(2);
});

test("a search finds names and artists, and nothing for blanks", async () => {
  const { searchMusic } = openMusic();
  // Spaces and capitals don't matter for the search, but the query comes back as it was typed.
  // Twelve is the limit for songs.
  const found = await searchMusic(" ILSE ");
  expect([found.query, found.tracks.length, found.albums.length, found.artists.length]).toEqual([" ILSE ", 12, 2, 1]);
  expect(await searchMusic("  ")).toEqual({ query: "  ", tracks: [], albums: [], artists: [], playlists: [] });
});

test("songs have lyrics that name them, soundtracks have none", async () => {
  const { getLyrics } = openMusic();
  const lyrics = await getLyrics("orb-t1");
  expect(lyrics?.lines.map(({ start }) => start).slice(0, 3)).toEqual([2, 6.5, 11]);
  expect(lyrics?.lines[6]?.text).toBe("This is “Warm Up the Valves”");
  expect(await getLyrics("glow-ost-t1")).toBeNull();
});

test("what isn't there is an error, and a list goes on without it", async () => {
  const { getAlbum, getArtist, getPlaylist, getTracks } = openMusic();
  // Plain objects inherit a toString, so a simple lookup by this id would find a function instead
  // of nothing.
  await expect(getAlbum("toString")).rejects.toThrow("Unknown album toString");
  await expect(getArtist("nobody")).rejects.toThrow("Unknown artist nobody");
  await expect(getPlaylist("nobody")).rejects.toThrow("Unknown playlist nobody");
  // The answer keeps the order asked for, which isn't that of the shelf.
  expect((await getTracks(["mesa-t2", "gone", "orb-t1"])).map(({ id }) => id)).toEqual(["mesa-t2", "orb-t1"]);
});
