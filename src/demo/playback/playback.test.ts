/*
 * Drives the whole demo source as a player would: it asks for a playback, reports on it and reads
 * the title again. The tests cover where a place ends up, how a series moves on, which quality
 * wins and how reports are held. Each test opens its own demo, and the steps within one build on
 * each other, so their order matters.
 */
import { beforeEach, expect, test } from "vitest";
import type { PlaybackEvent, PlaybackOptions, PlayerReport } from "../../source/contract/playback";
import type { Source } from "../../source/contract/Source";
import { openDemo } from "../testing/openDemo";

// Stored settings or places from one test would change what the next one begins with.
beforeEach(() => localStorage.clear());

const at = (positionSec: number): PlayerReport => ({ positionSec, paused: false, muted: false, volume: 1 });

/**
 * The playback is fetched anew for each report, so for a series without a chosen episode the
 * report belongs to whichever is next at that moment.
 */
const play = async (source: Source, id: string, event: PlaybackEvent, sec: number, options?: PlaybackOptions) =>
  source.reportPlayback(await source.getPlayback(id, options), event, at(sec));

test("a film keeps its place by its own length, not by that of the one that plays", async () => {
  const source = openDemo();
  // A start never sets a place, even at second 300.
  await play(source, "brightwater", "start", 300);
  // Five seconds is the limit itself and doesn't count yet.
  await play(source, "brightwater", "progress", 5);
  // This id needn't belong to a trailer of the title: asking for one is enough to make the session
  // a trailer's.
  await play(source, "brightwater", "stop", 300, { trailerId: "any" });
  expect((await source.getTitle("brightwater")).progress).toBeUndefined();

  await play(source, "brightwater", "stop", 367); // half of 734 seconds
  const { progress, runtimeMin } = await source.getTitle("brightwater");
  // Half of the film is half of the title's own runtime: 30 seconds for each of its minutes, out
  // of 60.
  expect(progress).toEqual({ positionSec: runtimeMin! * 30, durationSec: runtimeMin! * 60, label: "MOVIE" });
});

test("a film that was seen to its end is watched, and a series goes on with its next episode", async () => {
  const source = openDemo();
  // 720 of 734 seconds are about 98 percent, enough to count as seen without reaching the very
  // end.
  await play(source, "northlight", "stop", 720);
  expect(await source.getTitle("northlight")).toMatchObject({ watched: true, progress: undefined });

  const first = await source.getPlayback("emberline");
  expect(first.session?.episodeId).toBe("emberline-s1e1");
  await play(source, "emberline", "progress", 367);
  // The share of one half lands at 1290 seconds of the episode's own length.
  expect((await source.getTitle("emberline")).progress).toMatchObject({ positionSec: 1290, label: "S1 · E1" });
  await play(source, "emberline", "stop", 734);
  expect((await source.getPlayback("emberline")).session?.episodeId).toBe("emberline-s1e2");

  // The ones before it don't count as watched.
  expect((await source.getPlayback("ashgrove")).session?.episodeId).toBe("ashgrove-s1e3");
  // The demo's data has this series at episode 3 from the start, so it goes on with episode 4.
  await play(source, "ashgrove", "stop", 734);
  expect((await source.getPlayback("ashgrove")).session?.episodeId).toBe("ashgrove-s1e4");
});

test("marks reach a series' episodes, and its place goes when it has been watched", async () => {
  const source = openDemo();
  const watched = async () =>
    (await source.getSeasonEpisodes("ashgrove", "ashgrove-s1")).filter((episode) => episode.watched).length;
  await source.setEpisodeWatched("ashgrove-s1e1", true);
  // Episode 1 isn't the next one, so the place at 2100 seconds stays.
  expect([await watched(), (await source.getTitle("ashgrove")).progress?.positionSec]).toEqual([1, 2100]);
  await source.setEpisodeWatched("ashgrove-s1e3", true);
  // Episode 3 was next: its place goes and the series moves to episode 4.
  expect(await source.getTitle("ashgrove")).toMatchObject({ progress: undefined, nextEpisode: { number: 4 } });
  await source.setWatched("ashgrove", true);
  // The mark on the series reaches the episodes that weren't marked one by one.
  expect(await watched()).toBe(8);
  await source.setWatched("ashgrove", false); // it begins anew
  expect([await watched(), (await source.getPlayback("ashgrove")).session?.episodeId]).toEqual([0, "ashgrove-s1e1"]);
});

test("the quality is the device's choice, then the account's", async () => {
  const source = openDemo();
  expect((await source.getPlayback("northlight")).quality).toBe("auto");
  await source.saveSettings({ streamingQuality: "6" });
  expect((await source.getPlayback("northlight")).quality).toBe("6");
  // The device's choice of 2 wins over the 6 saved just before, and the label is that of the
  // chosen version.
  expect(await source.getPlayback("northlight", { quality: "2", versionId: "northlight-3" })).toMatchObject({
    quality: "2",
    label: "1080P · WEB-DL · FJORD",
  });
});

test("reports can be held back, and are told in their order", async () => {
  const source = openDemo();
  const { reports } = source.demo;
  // Releasing without a hold is allowed and tells of nothing.
  expect(reports.release()).toEqual([]);
  reports.hold();
  // These aren't awaited here, because they can't finish until the release.
  const sent = [play(source, "brightwater", "start", 0), play(source, "brightwater", "stop", 367)];
  await Promise.resolve();
  // While the reports wait, the title has no place yet.
  await expect.poll(async () => (await source.getTitle("brightwater")).progress).toBeUndefined();
  expect(reports.release().map(({ event }) => event)).toEqual(["start", "stop"]);
  // The release opens the gate, but the changes follow in the waiting calls, so those have to
  // finish before the title is read.
  await Promise.all(sent);
  expect((await source.getTitle("brightwater")).progress).toBeDefined();
});
