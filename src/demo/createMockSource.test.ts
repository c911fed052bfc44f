/*
 * Checks the demo source as a whole, through the same calls that a screen would make. Each test
 * opens its own demo, yet stored settings go through localStorage, which outlives a demo and is
 * therefore emptied before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { openDemo } from "./testing/openDemo";

beforeEach(() => localStorage.clear());

// Each field comes from another layer: accent from storage, homeRows from the showcase and density
// from the usual settings. A demo without a showcase doesn't take up the stored red.
test("settings that were stored win field by field over a showcase's, and those over the usual ones", async () => {
  const homeRows = [{ id: "trending", label: "Trending", enabled: true }];
  localStorage.setItem("velmoria-showcase-settings", JSON.stringify({ accent: "red" }));
  const settings = await openDemo({ showcase: { homeRows } }).getSettings();
  expect(settings).toMatchObject({ accent: "red", density: "standard", homeRows });
  expect(await openDemo().getSettings()).toMatchObject({ accent: "cyan" });
});

test("answers take their time, and arrive after the demo has ended, too", async () => {
  vi.useFakeTimers();
  const source = openDemo({ latencyMs: 180 });
  const answered = vi.fn();
  source.getHome().then(answered);
  source.dispose();
  // One millisecond short of the latency of 180 nothing may have arrived; the next one brings the
  // answer, although dispose was called before.
  await vi.advanceTimersByTimeAsync(179);
  expect(answered).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(answered).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

test("an answer never changes under whoever has it", async () => {
  const source = openDemo();
  const before = await source.getTitle("northlight");
  // The deep copy is needed for comparison, as a change made in place would show in before itself.
  const copy = structuredClone(before);
  await source.setWatched("northlight", true);
  await source.setFavorite("northlight", false);
  expect(before).toEqual(copy);
});

test("an administrator's defaults are another's secret", async () => {
  const source = openDemo();
  expect(await source.getAdminPolicy()).toBeNull();
  await source.signIn("", "", "");
  await source.saveAdminPolicy({ defaultAudioLanguage: "French" });
  // Saving one default leaves the others as they were.
  expect(await source.getAdminPolicy()).toMatchObject({ defaultAudioLanguage: "French", defaultSkipIntros: true });
  // A key of blanks counts as none, and a key left out of a later call keeps its state.
  expect(await source.saveRatingKeys({ tmdb: " ", omdb: " key " })).toEqual({ tmdb: false, omdb: true });
  expect(await source.saveRatingKeys({ tmdb: "key" })).toEqual({ tmdb: true, omdb: true });
});
