/*
 * Drives the whole app against a sample server that runs for all of these tests, and checks what
 * the music operations answer. Before each test, the browser's storage, the faults and the
 * server's data are set back, so no test builds on another. A test that needs another scene resets
 * the server to it before it opens the app. Faults make chosen paths fail, hang or give a prepared
 * answer, and followRequests shows which requests an operation caused.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import { createSampleServer, type SampleServer } from "../../../../server/createSampleServer";
import { followRequests } from "../../../app/testing/followRequests";
import { openApp } from "../../../app/testing/openApp";

let server: SampleServer;
beforeAll(async () => {
  server = await createSampleServer();
});
afterAll(() => server.close());
// Storage is cleared as well as the server, or an app opened here could start with what the test
// before it left behind.
beforeEach(() => {
  localStorage.clear();
  server.control.clearFaults();
  server.control.reset({});
});

const names = (records: readonly { name: string }[]) => records.map(({ name }) => name);

test("the music home: what was heard lately, what is new, and playlists", async () => {
  const source = await openApp(server, "Ben");
  const fresh = await source.getMusicHome();
  expect(names(fresh.soundtracks)).toContain("Northlight: Meridian (Original Score)");
  expect(names(fresh.albums)).not.toContain("Northlight: Meridian (Original Score)");
  expect(names(fresh.recent)).toHaveLength(8);
  // Liked Songs leads the list even when it is empty, and its count comes from a request of its
  // own.
  expect(fresh.playlists.map(({ name, songCount }) => [name, songCount])).toEqual([
    ["Liked Songs", 0],
    ["Greetings", 2],
    ["Rain on the Roof", 4],
  ]);
  expect(names(fresh.artists)).toContain("Juno Ferrant");

  // One song of an album is enough.
  const { tracks } = await source.getAlbum(fresh.albums.find(({ name }) => name === "Night Bus Radio")!.id);
  // A start and a stop of one song are enough to change the home: the eight recent entries give
  // way to the one album that was played, and a radio of its artist appears.
  await source.reportAudio(tracks[1]!.id, "start", { positionSec: 0, paused: false });
  await source.reportAudio(tracks[1]!.id, "stop", { positionSec: 82, paused: true });
  const { recent, mixes } = await source.getMusicHome();
  expect(names(recent)).toEqual(["Night Bus Radio"]);
  expect(names(mixes)).toEqual(["Juno Ferrant Radio"]);
});

test("a home that can't be read is a failure, so that what the device keeps can take its place", async () => {
  const source = await openApp(server);
  // When only the artists fail, the home still answers and says that it has gaps. When everything
  // fails it has to reject, because offlineOr turns to the kept music only after an error, and a
  // home full of empty lists would hide that music.
  server.control.fault({ path: "/Artists/**", status: 500 });
  expect(await source.getMusicHome()).toMatchObject({ artists: [], hasGaps: true });
  server.control.fault({ path: "/**", status: 503 });
  await expect(source.getMusicHome()).rejects.toThrow("503");
});

test("of a song that a playlist holds twice, one copy goes", async () => {
  const source = await openApp(server);
  const mine = (await source.getMusicHome()).playlists.find(({ name }) => name === "Rain on the Roof")!;
  const songs = async () => names(await source.getTracks((await source.getPlaylist(mine.id)).trackIds));
  expect(await songs()).toEqual(["Harbour Lights", "Curtains", "Harbour Lights", "Neon Puddles"]);
  const { trackIds } = await source.getPlaylist(mine.id);
  // A slow server has it pressed twice.
  for (const _press of [1, 2]) await source.removeFromPlaylist(mine.id, trackIds[0]!, 0);
  expect(await songs()).toEqual(["Curtains", "Harbour Lights", "Neon Puddles"]);
  // Without a place, the last copy in the list is meant. The list was read anew by songs(), so the
  // song now stands only at place 1; the second call finds no copy left to take.
  await source.removeFromPlaylist(mine.id, trackIds[0]!);
  await source.removeFromPlaylist(mine.id, trackIds[0]!);
  expect(await songs()).toEqual(["Curtains", "Neon Puddles"]);
});

test("songs that are taken out one right after the other all stay out", async () => {
  const source = await openApp(server);
  const { tracks } = await source.getAlbum((await source.searchMusic("Low Tide")).albums[0]!.id);
  const [a, b, c] = tracks.map(({ id }) => id) as [string, string, string];
  // Three copies of one song show whether places are translated rightly while the list shrinks on
  // the server.
  const { id } = await source.createPlaylist("Twice", [a, b, a, c, a]);
  await source.getPlaylist(id);
  // The places are those of the list as it was read, and the calls take turns. Without a at 0, the
  // server holds b, a, c, a; without c at 3, it holds b, a, a; then place 2 means the first a that
  // is left, which makes b, a. The added c comes last.
  await Promise.all([
    source.removeFromPlaylist(id, a, 0),
    source.removeFromPlaylist(id, c, 3),
    source.removeFromPlaylist(id, a, 2),
    source.addToPlaylist(id, [c]),
  ]);
  const { trackIds } = await source.getPlaylist(id);
  expect(trackIds).toEqual([b, a, c]);
  // The list was shown anew while the menu of its last song stood open.
  await source.removeFromPlaylist(id, b, 0, trackIds);
  await source.getPlaylist(id);
  // Place 2 belongs to the older list b, a, c, which is why that list is handed over. In the list
  // read since, a and c, there is no place 2, and nothing would be removed.
  await source.removeFromPlaylist(id, c, 2, trackIds);
  expect((await source.getPlaylist(id)).trackIds).toEqual([a]);
  // The bare 403 has to reach the user as a sentence about whose playlist it is.
  server.control.fault({ path: "/Playlists/*/Items", status: 403 });
  await expect(source.addToPlaylist(id, [b])).rejects.toThrow("somebody else's");
});

test("a new playlist is its owner's alone, and Liked Songs is made of hearts", async () => {
  const source = await openApp(server);
  const { tracks } = await source.searchMusic("from the");
  const { id, trackIds } = await source.createPlaylist("Coast", [tracks[0]!.id]);
  await source.addToPlaylist(id, [tracks[1]!.id]);
  expect((await source.getPlaylist(id)).trackIds).toEqual([...trackIds, tracks[1]!.id]);
  await source.addToPlaylist("liked", [tracks[2]!.id]);
  expect(source.isLiked(tracks[2]!)).toBe(true);
  expect((await source.getPlaylist("liked")).trackIds).toEqual([tracks[2]!.id]);

  const friend = await openApp(server, "Ben");
  expect(names((await friend.getMusicHome()).playlists)).not.toContain("Coast");
  // Ben's home also lists Rain on the Roof, but he may not change it, so it isn't offered among
  // his own.
  expect(names(await friend.getOwnPlaylists())).toEqual(["Greetings"]);
  await expect(friend.getPlaylist(id)).rejects.toThrow("404");
});

test("a heart given to a song that plays outlasts its reports", async () => {
  const source = await openApp(server);
  const { tracks } = await source.getAlbum((await source.searchMusic("Postcards")).albums[0]!.id);
  const [first, second] = tracks.map(({ id }) => id) as [string, string];
  const report = (id: string, kind: "start" | "progress" | "stop") =>
    source.reportAudio(id, kind, { positionSec: 1, paused: false });
  const liked = async () => (await source.getPlaylist("liked")).trackIds;

  await report(first, "start");
  // The heart is given between two reports of the same playback, so a later report must not bring
  // back the state from before it.
  await source.setTrackFavorite(first, true);
  await report(first, "progress");
  expect(await liked()).toEqual([first]);
  // A song on repeat ends and begins at one moment.
  await Promise.all([report(first, "stop"), report(first, "start")]);
  await report(first, "progress");
  expect(await liked()).toEqual([first]);

  await source.setTrackFavorite(first, false);
  // The same the other way round: a heart that was taken away must not return with the stop of its
  // song while the next one starts.
  await Promise.all([report(first, "stop"), report(second, "start")]);
  expect(await liked()).toEqual([]);
});

test("lists are read to their end", async () => {
  server.control.reset({ scene: "large" });
  const source = await openApp(server);
  const { albums } = await source.getAlbums();
  expect(albums.length).toBeGreaterThan(120);
  expect(names(await source.getArtists())).toContain("Visitor 40");
  const every = (await source.getOwnPlaylists()).find(({ name }) => name === "Every Song")!;
  const { trackIds } = await source.getPlaylist(every.id);
  expect(trackIds.length).toBeGreaterThan(1200);
  // These hearts are set on the server, behind the app's back, so the 600 below can only come from
  // reading it. The playlist reads the songs themselves, while the home asks just for their total.
  for (const item of trackIds.slice(0, 600)) server.control.userData({ user: "Ada", item, IsFavorite: true });
  expect((await source.getPlaylist("liked")).trackIds).toHaveLength(600);
  expect((await source.getMusicHome()).playlists[0]?.songCount).toBe(600);
});

test("songs are read a hundred at a time, and only once", async () => {
  server.control.reset({ scene: "large" });
  const source = await openApp(server);
  const { albums } = await source.getMusicHome();
  const ids = (await Promise.all(albums.slice(0, 25).map(({ id }) => source.getAlbum(id)))).flatMap(({ tracks }) =>
    tracks.map(({ id }) => id),
  );
  // Another app, which has read none of these songs so far, so that each id has to be requested.
  const other = await openApp(server, "Ben");
  const asked = followRequests(server);
  // The first id comes a second time, and the last one belongs to no song. The answer repeats the
  // first song and leaves the last one out.
  const tracks = await other.getTracks([...ids, ids[0]!, "0".repeat(32)]);
  expect(tracks.map(({ id }) => id)).toEqual([...ids, ids[0]]);
  // The one extra id is the one without a song; the duplicate isn't asked for again. With 250
  // songs, 251 ids would take three requests.
  expect(asked()).toHaveLength(Math.ceil((ids.length + 1) / 100));
  const again = followRequests(server);
  await other.getTracks(ids);
  expect(again()).toEqual([]);
});

test("after a change of the library, a playlist's songs are read once, with it", async () => {
  const source = await openApp(server, "Ben");
  const { id } = (await source.getMusicHome()).playlists[2]!;
  // This first reading matters: it tells the app which songs the playlist held, and only by that
  // can getTracks know later that the list will bring them.
  const { trackIds } = await source.getPlaylist(id);
  await source.refresh();
  const asked = followRequests(server);
  // getPlaylist comes first, so its list is already on its way when getTracks looks for it. A
  // request with Ids would mean that the songs were fetched a second time.
  const [, tracks] = await Promise.all([source.getPlaylist(id), source.getTracks(trackIds)]);
  expect(tracks).toHaveLength(trackIds.length);
  expect(asked().filter((url) => url.includes("Ids="))).toEqual([]);
});

test("songs don't wait for a playlist that lacks them", async () => {
  const source = await openApp(server, "Ben");
  const { playlists } = await source.getMusicHome();
  const { tracks } = await source.searchMusic("Postcards").then(({ albums }) => source.getAlbum(albums[0]!.id));
  await source.refresh();
  // The playlist never answers, so getTracks would hang too if it waited for every list on its
  // way.
  server.control.fault({ path: "/Playlists/*/Items", hang: true });
  // Nobody awaits this read; the empty catch keeps a late failure from counting as an unhandled
  // one.
  source.getPlaylist(playlists[2]!.id).catch(() => {});
  expect(await source.getTracks([tracks[0]!.id])).toHaveLength(1);
});

test("an artist without genres gets a radio from an album", async () => {
  const source = await openApp(server);
  const { artists } = await source.getMusicHome();
  const various = artists.find(({ name }) => name === "Various Artists")!;
  const mix = await source.getInstantMix({ type: "artist", id: various.id });
  expect(names(mix)).not.toContain("Terminus");
  expect(mix.length).toBeGreaterThan(2);
});

test("an album is heard disc after disc, with each song once", async () => {
  const source = await openApp(server);
  const find = async (name: string) => (await source.searchMusic(name)).albums[0]!;
  const { tracks } = await source.getAlbum((await find("Two Winters")).id);
  expect(names(tracks)).toEqual(["First Snow", "Salt", "Thaw", "Open Water"]);
  // An album of several artists has a name to show but no artist to open, hence the empty id.
  expect(await find("Ferry Mixtape")).toMatchObject({ artist: "Various artists", artistId: "" });
});

test("albums and songs lead to their artist also where the server names them without an id", async () => {
  const source = await openApp(server);
  const { id } = (await source.searchMusic("Night Bus")).albums[0]!;
  const { artistId, artist } = await source.getAlbum(id);
  // Both records name the artist but carry no id for it. As faults with status 200, they take the
  // place of the server's own answers.
  const song = { Id: "1".repeat(32), Name: "Bus", Type: "Audio", Artists: [artist], ArtistItems: [], AlbumArtists: [] };
  const album = { Id: id, Name: "Night Bus", Type: "MusicAlbum", AlbumArtist: artist, AlbumArtists: [] };
  server.control.fault({ path: `/Users/*/Items/${id}`, status: 200, body: album });
  server.control.fault({ path: "/Users/*/Items", status: 200, body: { Items: [song], TotalRecordCount: 1 } });
  const nameless = await source.getAlbum(id);
  // The artist has to be looked up on the real data again, or the prepared answers would be served
  // for that as well.
  server.control.clearFaults();
  for (const { artistId: named } of [nameless, nameless.tracks[0]!]) {
    expect((await source.getArtist(named)).artist.id).toBe(artistId);
    expect(await source.getInstantMix({ type: "artist", id: named })).not.toEqual([]);
  }
});

test("a search leaves room for albums and artists, and an artist has the albums of others, too", async () => {
  server.control.reset({ scene: "large" });
  const source = await openApp(server);
  const found = await source.searchMusic("ta");
  expect([found.tracks.length, found.albums.length]).toEqual([20, 80]);
  expect((await source.searchMusic("Maren")).artists).toEqual([]);

  const { artists, tracks } = await source.searchMusic("nell");
  const { albums, topTracks } = await source.getArtist(artists[0]!.id);
  // The artist's only album here is credited to others, so it is found through the songs on it.
  expect(albums.map(({ artist }) => artist)).toEqual(["Various Artists"]);
  expect(names(topTracks)).toEqual(["Found Tape", "Doorbell"]);
  // A song without an album has an empty albumId, and a search for the artist's name doesn't list
  // the artist's songs as tracks.
  expect([topTracks[0]?.albumId, tracks]).toEqual(["", []]);
});

test("a search finds what is written otherwise", async () => {
  const source = await openApp(server);
  const { albums, tracks } = await source.searchMusic("lowtide");
  expect([albums[0]?.name, tracks]).toEqual(["Low Tide Letters", []]);
});

test("lyrics know when they are sung, or don't, or aren't there", async () => {
  const source = await openApp(server);
  const { tracks } = await source.getAlbum((await source.searchMusic("Low Tide")).albums[0]!.id);
  // The album's songs differ in their lyrics: the first has timed ones, the second none, the
  // fourth plain text. The third is skipped.
  const [timed, none, , plain] = await Promise.all(tracks.map(({ id }) => source.getLyrics(id)));
  expect(timed).toMatchObject({ synced: true, source: "LYRICS FROM YOUR SERVER" });
  expect(timed?.lines[4]).toEqual({ text: "♪", start: expect.any(Number) });
  expect(none).toBeNull();
  // No lyrics is null, but a server error must reject, or a failure would look like a song without
  // words.
  server.control.fault({ path: "/**/Lyrics", status: 500 });
  await expect(source.getLyrics(tracks[0]!.id)).rejects.toThrow("500");
  // The expected line has no start, so a line with a time wouldn't match it.
  expect(plain).toMatchObject({ synced: false, lines: expect.arrayContaining([{ text: expect.any(String) }]) });
});

test.each(["plugin", "plain"])("a song's address plays by itself, also as a conversion: %s", async (scene) => {
  server.control.reset({ scene });
  const source = await openApp(server);
  const { tracks } = await source.getAlbum((await source.searchMusic("Night Bus")).albums[0]!.id);
  // A bare fetch without any headers, as an audio element would do it: the address alone has to be
  // enough.
  const [stored, converted] = await Promise.all(
    [tracks[0]!, tracks[2]!].map(async ({ id }) => fetch(await source.getTrackUrl(id))),
  );
  // This header tells the two apart: a stored file can be read in ranges, a conversion that is
  // made on the way can't.
  expect(stored!.headers.get("accept-ranges")).toBe("bytes");
  expect(converted!.headers.get("accept-ranges")).toBe("none");
  for (const reply of [stored!, converted!]) {
    expect(reply.headers.get("content-type")).toBe("audio/mpeg");
    expect((await reply.arrayBuffer()).byteLength).toBeGreaterThan(100_000);
  }
});
