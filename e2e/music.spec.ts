/*
 * Plays music from the sample server and checks it in two ways: by the song named in the bar, and
 * by the page's own audio element and media session. The hooks for these are set before each test,
 * because they have to replace the browser's parts before the page makes its player. Most steps
 * poll, as a new song needs time to load, while a pause is read at once and has to hold already.
 */
import type { Page } from "@playwright/test";
import type { SampleServer } from "../server/createSampleServer";
import { connect } from "../server/testing/connect";
import { expect, test } from "./fixtures";
import { heard, listenIn, pressMediaKey, shownBySystem } from "./listening";
import { open, playhead, resumeFilm } from "./playing";

test.beforeEach(({ context }) => listenIn(context));

/**
 * Asks the server as Ada on another device and takes the first match. Without one the result is
 * undefined, and the caller fails as it takes the Id from it.
 */
const find = async (server: SampleServer, types: string, name: string) => {
  const { read, userId } = await connect(server, "Ada", "desk");
  const query = `Recursive=true&IncludeItemTypes=${types}&SearchTerm=${encodeURIComponent(name)}`;
  const { Items } = await read(`/Users/${userId}/Items?${query}`);
  return Items[0] as { Id: string; Type: string };
};

/** Opens an album or a playlist and plays it from its beginning. */
const play = async (page: Page, server: SampleServer, name: string) => {
  const { Id, Type } = await find(server, "MusicAlbum,Playlist", name);
  // A playlist opens at "#/music/playlist/" with its Id, an album at "#/music/" with its Id.
  await open(page, `#/music/${Type === "Playlist" ? "playlist/" : ""}${Id}`);
  await expect(page.getByRole("heading", { name })).toBeVisible();
  await page.getByRole("button", { name: "Play", exact: true }).first().click();
  await sounds(page);
};

const sounds = (page: Page) =>
  expect
    .poll(async () => {
      // Until a song is there, the player stands at the place of the one before.
      const { playing, sec } = await heard(page);
      // A player that stands still at 40 seconds counts as 0, so a leftover place can't pass for
      // sound.
      return playing ? sec : 0;
    })
    .toBeGreaterThan(0.3);
const shows = (page: Page, song: string) => expect(page.getByTestId("now-playing-bar")).toContainText(song);

test("an album plays from its first song to its last", async ({ page, signIn }) => {
  await signIn("Cleo");
  await open(page, "#/music");
  await page.getByRole("link", { name: "Postcards by" }).first().click();
  await page.getByTestId("album-screen").getByRole("button", { name: "Play", exact: true }).click();
  for (const song of ["From the Pier", "From the Station", "From the Roof", "From Home"]) {
    await shows(page, song);
    await sounds(page);
  }
  // After the last song the player has to stop and not begin the album again.
  await expect.poll(async () => (await heard(page)).playing).toBe(false);
});

test("the system's keys lead through an album, from any page, until its listener signs out", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await play(page, server, "Low Tide Letters");
  await open(page, "#/home");
  await pressMediaKey(page, "nexttrack");
  await shows(page, "Paper Boats");
  await sounds(page);
  await pressMediaKey(page, "seekto", 50);
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(50);
  // Beyond 50 seconds the key goes back to the beginning of the same song. Pressed again below 3
  // seconds, it goes to the song before.
  await pressMediaKey(page, "previoustrack");
  await expect.poll(async () => (await heard(page)).sec).toBeLessThan(3);
  await pressMediaKey(page, "previoustrack");
  await shows(page, "Harbour Lights");
  await sounds(page);
  await pressMediaKey(page, "pause");
  expect((await heard(page)).playing).toBe(false);
  await pressMediaKey(page, "play");
  await expect.poll(async () => (await heard(page)).playing).toBe(true);
  expect(await shownBySystem(page)).toMatchObject({ title: "Harbour Lights", playbackState: "playing" });
  await open(page, "#/settings");
  await page.getByRole("button", { name: "Sign out" }).click();
  await page.getByRole("button", { name: "Confirm: sign out" }).click();
  await expect(page.getByTestId("sign-in")).toBeVisible();
  expect((await heard(page)).playing).toBe(false);
});

test("a song that a playlist holds twice comes twice, and one that has to be converted can be moved in", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await play(page, server, "Rain on the Roof");
  // The part of the address that tells the song is kept, to compare it when Harbour Lights comes a
  // second time.
  const { song } = await heard(page);
  await pressMediaKey(page, "nexttrack");
  await shows(page, "Curtains");
  await pressMediaKey(page, "nexttrack");
  await shows(page, "Harbour Lights");
  await sounds(page);
  expect((await heard(page)).song).toBe(song);
  await pressMediaKey(page, "nexttrack");
  await shows(page, "Neon Puddles");
  await sounds(page);
  await pressMediaKey(page, "seekto", 60);
  // From 60 seconds the song plays on to 63, which reads 01:03. Its length of 92 seconds is 60 and
  // 32, so 01:32.
  await shows(page, "01:03 / 01:32");
  const { position, duration } = await shownBySystem(page);
  expect([position! >= 60, Math.round(duration!)]).toEqual([true, 92]);
});

test("shuffled songs come once each", async ({ page, server, signIn }) => {
  await signIn();
  const { Id } = await find(server, "MusicAlbum", "Low Tide Letters");
  await open(page, `#/music/${Id}`);
  await page.getByRole("button", { name: "Shuffle" }).click();
  await sounds(page);
  const songs = new Set([(await heard(page)).song]);
  while (songs.size < 4) {
    await pressMediaKey(page, "nexttrack");
    // The song before may still be in the player right after the key, so this waits for one that
    // isn't in the set. A repeated song would never pass, and three rounds bring the set from 1 to
    // 4.
    await expect.poll(async () => songs.has((await heard(page)).song)).toBe(false);
    await sounds(page);
    songs.add((await heard(page)).song);
  }
});

test("a film has the sound to itself, and its keys", async ({ page, server, signIn }) => {
  await signIn();
  await play(page, server, "Low Tide Letters");
  await resumeFilm(page, server);
  await expect.poll(() => playhead(page)).toBeGreaterThan(120);
  expect((await heard(page)).playing).toBe(false);
  // The film takes the system's display too, so no song's title may be left there.
  expect((await shownBySystem(page)).title).toBeUndefined();
  await open(page, "#/music");
  await expect(page.getByTestId("music-screen")).toBeVisible();
  // Leaving the film doesn't start the music by itself, but the play key has to reach it again.
  expect((await heard(page)).playing).toBe(false);
  await pressMediaKey(page, "play");
  await expect.poll(async () => (await heard(page)).playing).toBe(true);
});

test("a song whose connection breaks goes on, and one that is gone is left out", async ({ page, server, signIn }) => {
  await signIn();
  const { Id } = await find(server, "Audio", "Paper Boats");
  // This fault stays, so Paper Boats can't be had at all. The next one cuts off a single answer,
  // and a further request for the song gets through.
  server.control.fault({ path: `/Audio/${Id}/universal`, status: 404 });
  server.control.fault({ path: "/Audio/*/universal", cutAfter: 300_000, times: 1 });
  await play(page, server, "Low Tide Letters");
  await pressMediaKey(page, "seekto", 60);
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(61);
  await shows(page, "Harbour Lights");
  await pressMediaKey(page, "nexttrack");
  // Paper Boats would follow Harbour Lights on this album, so one press has to lead past it to the
  // third song.
  await shows(page, "The Long Causeway");
  await sounds(page);
});
