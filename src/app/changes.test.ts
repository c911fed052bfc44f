/*
 * Runs changes through sources opened by openApp on sample servers, then reads the outcome back
 * through the same source or another one. The first three tests run twice, on a server of the
 * "plugin" scene and on one of the "plain" scene; the settings test uses the "plugin" server
 * alone. Both servers live as long as the file, so what a test marks stays on them, and the tests
 * work on different titles. What a source keeps in localStorage is emptied before each test.
 */
import { afterAll, beforeEach, describe, expect, test } from "vitest";
import { createSampleServer } from "../../server/createSampleServer";
import type { Source } from "../source/contract/Source";
import { openApp } from "./testing/openApp";
import { wholeTitle } from "./testing/wholeTitle";

/**
 * Awaited at the top level because describe.each reads both servers while the tests are still
 * being collected, before a beforeAll hook would run.
 */
const servers = await Promise.all(["plugin", "plain"].map((scene) => createSampleServer({ scene })));
afterAll(() => Promise.all(servers.map((server) => server.close())));
beforeEach(() => localStorage.clear());

const idOf = async (source: Source, name: string) => (await source.search(name)).titles[0]!.id;

/** The names in a row of the home page. */
const inRow = async (source: Source, rowId: string) => {
  const row = (await source.getHome()).rows.find(({ id }) => id === rowId);
  // A home page without this row gives an empty list, so the not.toContain checks hold whether the
  // row is gone or just lacks the title.
  return (await source.getTitles(row?.items.map(({ titleId }) => titleId) ?? [])).map(({ name }) => name);
};

describe.each([
  ["with the companion plugin", servers[0]!],
  ["without it", servers[1]!],
])("%s", (_, server) => {
  test("a title joins My List on its page, on home and on the user's other devices", async () => {
    const [source, other] = [await openApp(server), await openApp(server)];
    const id = await idOf(source, "Cold Spring");
    expect(await inRow(source, "mylist")).not.toContain("Cold Spring");
    const announced: (readonly string[])[] = [];
    // What it finds out about the server may still be on its way.
    source.subscribe((topics) => !topics.includes("features") && announced.push(topics));

    await source.setInMyList(id, true);
    // One announcement with an empty list of topics. The filter above lets it through, since an
    // empty list doesn't include "features".
    expect(announced).toEqual([[]]);
    expect(await source.getTitle(id)).toMatchObject({ inMyList: true, favorite: true });
    expect(await inRow(source, "mylist")).toContain("Cold Spring");
    expect(await other.getTitle(id)).toMatchObject({ inMyList: true });
  });

  test("a film leaves Continue Watching, and stays unwatched", async () => {
    const source = await openApp(server);
    const id = await idOf(source, "Glass City");
    expect(await inRow(source, "continue")).toContain("Glass City");
    await source.removeFromContinueWatching(id);
    expect(await inRow(source, "continue")).not.toContain("Glass City");
    const film = await wholeTitle(source, id);
    expect(film.watched).toBe(false);
    // The key itself has to be gone: a progress that is present but undefined would still count as
    // a property.
    expect(film).not.toHaveProperty("progress");
  });

  test("a series goes on with the episode after a watched one, and begins anew once all are watched", async () => {
    const source = await openApp(server);
    const id = await idOf(source, "Red Cedar");
    const { nextEpisode } = await wholeTitle(source, id);
    const before = server.requests().length;
    await source.setEpisodeWatched(nextEpisode!.id, true);
    const after = await wholeTitle(source, id);
    const asked = server.requests().slice(before);
    // Neither the mark nor the reading after it may ask for the title or for lists of seasons and
    // episodes, so the next episode has to follow from what the source already holds.
    expect(asked.filter(({ url }) => /Velmoria\/Title|=(Season|Episode)&/.test(url))).toEqual([]);
    // With episode 3 next before the mark, 4 has to be next after it.
    expect(after.nextEpisode?.number).toBe(nextEpisode!.number + 1);
    expect(after).not.toHaveProperty("progress");
    expect(await inRow(source, "continue")).not.toContain("Red Cedar");

    await source.setWatched(id, true);
    const { watched, nextEpisode: first, seasons } = await wholeTitle(source, id);
    expect([watched, first?.number]).toEqual([true, 1]);
    expect(await inRow(source, "nextup")).not.toContain("Red Cedar");
    const episodes = await Promise.all(seasons.map((season) => source.getSeasonEpisodes(id, season.id)));
    expect(episodes.flat().filter((episode) => !episode.watched)).toEqual([]);
  });
});

test("settings changed on two devices that are both in use are all kept, and reach both", async () => {
  const [phone, desk] = [await openApp(servers[0]!), await openApp(servers[0]!)];
  // Both devices hold their settings before either saves, so the desk's copy knows nothing of the
  // red accent. If saving density sent that whole copy, the accent would be lost.
  await Promise.all([phone.getSettings(), desk.getSettings()]);
  await phone.saveSettings({ accent: "red" });
  await desk.saveSettings({ density: "compact" });
  await phone.saveSettings({ theme: "midnight" });
  const all = { accent: "red", density: "compact", theme: "midnight" };
  expect(await phone.getSettings()).toMatchObject(all);
  expect(await (await openApp(servers[0]!)).getSettings()).toMatchObject(all);
});
