/*
 * Draws the title, episode and quick-details screens for tests, with a source that answers from
 * one given title. `Pages` picks the screen by the router's route, while `openTitlePages` resets
 * the address before it draws. The caller's `source` is spread last, so its answers replace the
 * ones here.
 */
import { useRouter } from "../../../../navigation/Router";
import { drawInApp } from "../../../../navigation/testing/drawInApp";
import type { Source } from "../../../../source/contract/Source";
import type { Title } from "../../../../source/contract/titles";
import { DetailsScreen } from "../DetailsScreen";
import { EpisodeScreen } from "../EpisodeScreen";
import { QuickDetails } from "../QuickDetails";

const Pages = () => {
  const { route, background } = useRouter();
  // Quick details lie over another page, so the route behind them decides what is drawn
  // underneath.
  const shown = route.name === "quick" ? background : route;
  return (
    <>
      {shown.name === "title" && <DetailsScreen key={shown.id} {...shown} />}
      {shown.name === "episode" && <EpisodeScreen key={shown.episodeId} {...shown} />}
      {route.name === "quick" && <QuickDetails id={route.id} />}
    </>
  );
};

type Circumstances = { at: string; title?: Title; width?: number; source?: Partial<Source> };

/** The title's pages as the app shows them, at an address such as "#/title/show". */
export const openTitlePages = ({ title, source, ...circumstances }: Circumstances) => {
  // The app opens here: nothing lies behind in its history.
  history.replaceState(null, "", "#/");
  return drawInApp(<Pages />, {
    ...circumstances,
    source: {
      // Without a title this answers undefined; the cast only satisfies the type.
      getTitle: async () => title as Title,
      getSimilar: async () => [],
      getReviews: async () => [],
      getVersions: async () => [],
      getSeasonEpisodes: async () => [],
      // Looks through the episodes of all seasons; an unknown id, or no title, gives null.
      getEpisode: async (id) => title?.seasons.flatMap(({ episodes }) => episodes).find((one) => one.id === id) ?? null,
      versionsPending: () => false,
      prefetchVersions: () => false,
      ...source,
    },
  });
};
