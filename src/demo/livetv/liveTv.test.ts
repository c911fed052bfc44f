/*
 * Checks the guide by itself, then the mock that serves it with favourites and gates. Guide times
 * are fixed in UTC, so expected starts and ids can be written out. The tests of the mock open
 * their own frame, and stored values are cleared before each test because the mock reads its held
 * gates from there.
 */
import { beforeEach, expect, test } from "vitest";
import { openFrame } from "../testing/openFrame";
import { buildGuide } from "./buildGuide";
import { createMockLiveTv } from "./createMockLiveTv";

beforeEach(() => localStorage.clear());

const HOUR = 3_600_000;
/**
 * Hours past 23 roll over into the following days, which the 48-hour loop below relies on.
 */
const at = (hour: number) => Date.UTC(2026, 0, 1, hour);
const { titles } = openFrame().frame;

const guide = (id: string, from: number, to: number) =>
  buildGuide(from, to, titles).find((channel) => channel.id === id)!.programs;

test("a guide holds what overlaps it, and not what only touches it", () => {
  // A programme's id ends with its start in milliseconds, here three o'clock. The neighbours that
  // end at three or start at four are left out.
  expect(guide("news", at(3), at(4)).map(({ id, start, end }) => [id, start, end])).toEqual([
    ["news-1767236400000", at(3), at(4)],
  ]);
  // The film began an hour before the window and keeps its real start instead of being cut to
  // three.
  expect(guide("cinema", at(3), at(4)).map(({ name, start }) => [name, start])).toEqual([
    ["Northlight: Meridian", at(2)],
  ]);
});

test("two guides tell the same of a programme that spans both", () => {
  for (let hour = 0; hour < 48; hour += 1) {
    const [before, after] = [at(hour - 1 + 24), at(hour + 24)].map((from) => buildGuide(from, from + HOUR, titles));
    for (const [place, { programs }] of before!.entries()) {
      // If the last programme runs past the boundary, the next guide must open with the same one,
      // equal in all fields. Otherwise the next guide must open exactly where it ended, without a
      // gap.
      const last = programs.at(-1)!;
      if (last.end > at(hour + 24)) expect(after![place]!.programs[0]).toEqual(last);
      else expect(after![place]!.programs[0]?.start).toBe(last.end);
    }
  }
});

test("the first screen has the favourites, in the guide's order", async () => {
  const { frame, heard } = openFrame();
  const { api } = createMockLiveTv(frame);
  await api.setChannelFavorite("retro", true);
  await api.setChannelFavorite("kids", true);
  const { channels, total, kept } = await api.getLiveStart();
  // Kids and retro stand eighth and ninth of nine. As favourites they take two of the six places,
  // and the first four others fill the rest.
  expect(channels.map(({ id }) => id)).toEqual(["cinema", "prestige", "news", "sports1", "kids", "retro"]);
  expect([total, kept, heard]).toEqual([9, false, ["live", "live"]]);
  const [kids] = await api.getGuide(at(3), at(4), ["kids"]);
  // Kids has place 7, and 7 % 2 picks the second group. Its programmes last half an hour each, so
  // one hour holds two.
  expect(kids).toMatchObject({ favorite: true, airing: true, group: "Cable" });
  expect(kids?.programs).toHaveLength(2);
  expect((await api.getChannels("Sports")).map(({ id }) => id)).toEqual(["sports1", "sports2"]);
});

test("answers that are held back come when they are released", async () => {
  // No gate is called "other", so that name has no effect.
  localStorage.setItem("velmoria:demo-live-hold", "start,other");
  const { api, demo } = createMockLiveTv(openFrame().frame);
  const answered: string[] = [];
  const start = api.getLiveStart().then(() => answered.push("start"));
  await api.getChannels();
  expect(answered).toEqual([]);
  demo.release();
  await start;
  demo.hold("lineup");
  const all = api.getChannels().then(() => answered.push("all"));
  // A category doesn't wait at the gate, so this resolves while the full list is still held.
  await api.getChannels("News");
  expect(answered).toEqual(["start"]);
  demo.release();
  await all;
});
