import type { Page } from "@playwright/test";
import type { SampleServer } from "../server/createSampleServer";
import { connect } from "../server/testing/connect";
import { expect } from "./fixtures";

const TICKS = 10_000_000;

export const open = (page: Page, route: string) =>
  page.evaluate((hash) => {
    location.hash = hash;
  }, route);

/** Opens the player on a film of which two minutes have been seen. */
export const resumeFilm = async (page: Page, server: SampleServer, name = "Dry River") => {
  const { read, userId } = await connect(server, "Ada", "desk");
  const { Items } = await read(`/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Movie&SearchTerm=${name}`);
  const id: string = Items[0].Id;
  server.control.userData({ user: "Ada", item: id, PlaybackPositionTicks: 120 * TICKS });
  await open(page, `#/play/${id}`);
};

/** Plays the first episode of a series, from its beginning. Answers the ids of all of them. */
export const playEpisode = async (page: Page, server: SampleServer, name = "Ashgrove"): Promise<string[]> => {
  const { read, userId } = await connect(server, "Cleo", "desk");
  const search = (query: string) => read(`/Users/${userId}/Items?Recursive=true&${query}`);
  const { Items: series } = await search(`IncludeItemTypes=Series&SearchTerm=${name}`);
  const { Items: episodes } = await search(`IncludeItemTypes=Episode&ParentId=${series[0].Id}`);
  await open(page, `#/play/${series[0].Id}/${episodes[0].Id}`);
  await expect.poll(() => playhead(page)).toBeGreaterThan(0.2);
  return episodes.map(({ Id }: { Id: string }) => Id);
};

/** Presses a key over a film, where the mouse brings the controls back: they hide by themselves. */
export const pressControl = (page: Page, name: string) =>
  expect(async () => {
    await page.mouse.move(300, 300);
    await page.mouse.move(320, 300);
    await page.getByRole("button", { name, exact: true }).click({ timeout: 3000 });
  }).toPass();

/** Controls over a picture hide after 3.5 s without a key, which a busy machine may need for the next one. */
export const keepControls = (page: Page) =>
  page.addInitScript(() => {
    const later = window.setTimeout;
    const patient = (run: TimerHandler, ms?: number) => later(run, ms === 3500 ? 60_000 : ms);
    Object.assign(window, { setTimeout: patient });
  });

/** Where a moving picture stands; 0 while it doesn't move. */
export const playhead = (page: Page) =>
  page
    .locator("video")
    .evaluate((video: HTMLVideoElement) => (video.readyState > 2 && !video.paused ? video.currentTime : 0));

export const jump = (page: Page, sec: number) =>
  page.locator("video").evaluate((video: HTMLVideoElement, to) => {
    video.currentTime = to;
  }, sec);

type Report = { event: "start" | "progress" | "stop"; sec: number; itemId: string; playback: string };

const EVENTS: Record<string, Report["event"]> = {
  "/Sessions/Playing": "start",
  "/Sessions/Playing/Progress": "progress",
  "/Sessions/Playing/Stopped": "stop",
};

/** What the app told the server about what plays. */
export const reports = (server: SampleServer): Report[] =>
  server.requests().flatMap(({ url, body }) => {
    const event = EVENTS[url];
    if (!event) return [];
    const { PositionTicks, ItemId, PlaySessionId } = body as Record<string, string>;
    return [{ event, sec: Math.round(Number(PositionTicks) / TICKS), itemId: ItemId!, playback: PlaySessionId! }];
  });
