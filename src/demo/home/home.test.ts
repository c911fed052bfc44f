/*
 * Tests home through the whole demo source: settings and list changes go in by the public
 * operations, and the rows that `getHome` returns are compared by id.
 */
import { beforeEach, expect, test } from "vitest";
import type { Source } from "../../source/contract/Source";
import { openDemo } from "../testing/openDemo";

beforeEach(() => localStorage.clear());

/** The titles of home's rows, by the row's id. */
const openRows = async (source: Source) => {
  // The object keeps the order of the rows, as the ids are no integer-like keys, so `Object.keys`
  // can check that order.
  const { rows } = await source.getHome();
  return Object.fromEntries(rows.map(({ id, items }) => [id, items.map(({ titleId }) => titleId)]));
};

test("home has the user's rows in their order, without those that have nothing to show", async () => {
  const source = openDemo();
  const row = (id: string, enabled = true) => ({ id, label: id, enabled });
  // `latesthulu` is enabled but has no items, and `nextup` has items but is disabled, so both ways
  // of losing a row are covered.
  await source.saveSettings({ homeRows: [row("trending"), row("latesthulu"), row("nextup", false), row("continue")] });
  const rows = await openRows(source);
  expect(Object.keys(rows)).toEqual(["trending", "continue"]);
  expect(rows.continue?.slice(0, 2)).toEqual(["kettlehill", "ashgrove"]); // the most watched first
});

test("what isn't out yet shows in My List alone", async () => {
  const source = openDemo();
  await source.setInMyList("northlight3", true);
  const { mylist, ...others } = await openRows(source);
  expect(mylist).toContain("northlight3");
  expect(Object.values(others).flat()).not.toContain("northlight3");
});

test("whoever hides anime has it in My List alone", async () => {
  const source = openDemo();
  await source.setInMyList("lanternharbor", true);
  // Checked before hiding too, so that its absence below is due to the setting.
  expect((await source.getHome()).heroIds).toContain("mistvale");
  await source.saveSettings({ animeElsewhere: "hide" });
  const { mylist, ...others } = await openRows(source);
  expect(mylist).toContain("lanternharbor");
  // `getAnimeAmong` gives back the anime among these ids, so an empty list means that no other row
  // shows one.
  const anime = (await source.getAnimeAmong(Object.values(others).flat())).map(({ id }) => id);
  expect([anime, (await source.getHome()).heroIds.includes("mistvale")]).toEqual([[], false]);
});
