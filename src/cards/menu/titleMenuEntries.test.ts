/*
 * Checks which entries a target gives, in what order and wording, and what a press on them does,
 * without drawing a menu. `itemsFor` builds the entries over a test source and hands back their
 * labels, a way to press one by its key, and the mocks that record routes and writes. The labels
 * are compared as whole lists, so an entry too many, too few or out of place fails as well.
 */
import { expect, test, vi } from "vitest";
import type { TitleMenuTarget } from "../../navigation/parts/TitleMenuEntry";
import type { Route } from "../../navigation/routes/Route";
import type { Progress } from "../../source/contract/titles";
import { createTestSource } from "../../source/testing/createTestSource";
import { series, title } from "../../source/testing/titles";
import { episode, season } from "../testing/episodes";
import { titleMenuEntries } from "./titleMenuEntries";

/**
 * A position above 0 is what makes a target resumable; 60 of 600 seconds will do.
 */
const progress: Progress = { episodeId: "s1e2", positionSec: 60, durationSec: 600, label: "S1 · E2" };
const show = series("show", { name: "Ashgrove", seasons: [season(1, [episode(1, 1), episode(1, 2)])] });
const trailer = { id: "yt:1", name: "", image: "", durationSec: 0 };

const itemsFor = (target: TitleMenuTarget, separateMyList = false) => {
  const navigate = vi.fn<(route: Route) => void>();
  const write = vi.fn(async () => {});
  // Two methods share one mock, so a test tells them apart by the arguments alone.
  const { source } = createTestSource({ removeFromContinueWatching: write, setEpisodeWatched: write });
  // Has to be set before the entries are built, since the list reads the feature while it is put
  // together and not on a press.
  source.features.separateMyList = separateMyList;
  const items = titleMenuEntries(target, { source, navigate });
  // A key without an entry runs nothing, so the test then fails at its expectation on the mock.
  const press = (key: string) => items.find((item) => item.key === key)?.run();
  return { labels: items.map(({ label }) => label), press, navigate, write };
};

test("a show that nobody has begun", () => {
  const { labels } = itemsFor({ title: { ...show, trailers: [trailer] } }, true);
  expect(labels).toEqual([
    "Play S1 E1",
    "Open series",
    "Play trailer",
    "Add to My List",
    "Favourite",
    "Mark whole show watched",
    "Restart show",
  ]);
});

test("an episode that was begun", () => {
  const { labels, press, write } = itemsFor({ title: show, episode: episode(1, 2), progress, context: "continue" });
  expect(labels).toEqual([
    "Resume",
    "Play from the beginning",
    "Episode details",
    "Go to Ashgrove",
    "Add to My List",
    "Mark episode watched",
    "Remove from Continue Watching",
    "Remove all of Ashgrove from Continue Watching",
  ]);
  press("remove");
  expect(write).toHaveBeenCalledWith("show", "s1e2");
});

test("what isn't out yet can neither be played nor marked as watched", () => {
  // Playing and marking both hang on `cardIsOut`. A series without an episode would keep its
  // watched entry, but this target names one.
  const { labels } = itemsFor({ title: show, episode: episode(2, 1, { upcoming: true }) });
  expect(labels).toEqual(["Episode details", "Go to Ashgrove", "Add to My List"]);
  expect(itemsFor({ title: title("film", { upcoming: true }) }).labels).toEqual(["Details", "Add to My List"]);
});

test("a card of a begun episode plays that one, also when the show would go on with another", () => {
  // The target has progress but no `episode`, so s1e2 can come from the progress alone, and s1e1
  // from `nextEpisode` must lose against it.
  const { press, navigate } = itemsFor({ title: { ...show, nextEpisode: episode(1, 1) }, progress });
  press("play");
  expect(navigate).toHaveBeenLastCalledWith({ name: "play", id: "show", episodeId: "s1e2" });
  press("start");
  expect(navigate).toHaveBeenLastCalledWith({ name: "play", id: "show", episodeId: "s1e2", fromStart: true });
});

test("a film knows no episodes", () => {
  const { labels, press, navigate } = itemsFor({
    title: title("film"),
    progress: { ...progress, episodeId: undefined },
  });
  // The same progress on a film gives no "Remove all of" and no "Restart show", which are for
  // series.
  expect(labels).toEqual([
    "Resume",
    "Play from the beginning",
    "Details",
    "Add to My List",
    "Mark watched",
    "Remove from Continue Watching",
  ]);
  press("play");
  expect(navigate).toHaveBeenCalledWith({ name: "play", id: "film" });
});
