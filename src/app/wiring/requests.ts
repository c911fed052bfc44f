/*
 * Brings requests and the release calendar into the app, with their screens and view. Keeping the
 * calendar is arranged at once in `data`, while the operations come from two modules that are
 * imported when one is needed. The warm task works out the local day when it runs, so an app that
 * was left open past midnight doesn't ask with the day it was started on.
 */
import { keptCalendar } from "../../features/requests/calendar/keptCalendar";
import { releasesQuery } from "../../features/requests/calendar/releasesQuery";
import { localDay } from "../../lib/days";
import { loadedLater } from "../../lib/loadedLater";
import type { RouteOf } from "../../navigation/routes/Route";
import type { CalendarOperations } from "../../source/contract/calendar";
import type { RequestOperations } from "../../source/contract/requests";
import { prefetchQuery } from "../../source/query/queriesOf";
import { type Feature, type FeatureData, screen } from "./Feature";

/**
 * Two contracts in one type, as the loader below merges the makers of both into a single object.
 */
type Operations = RequestOperations & CalendarOperations;

/** Asks for what the server lacks, and tells what comes out when. */
export const requests = {
  flags: ["requests", "requestSearch", "upcoming"],
  data(context, parts): FeatureData<Operations> {
    // Done right away and not in the loader below, where it would wait until somebody calls a
    // request operation.
    context.keep(keptCalendar);
    return {
      operations: loadedLater<Operations>(
        {
          getMyRequests: true,
          getRequestStatus: true,
          requestTitle: true,
          getMissingEpisodes: true,
          searchRequestable: true,
          getRequestableTitle: true,
          getReleaseCalendar: true,
        },
        async () => {
          // Both modules have to arrive before any operation can answer, even one that needs just
          // one of them. If either import fails, so does the load.
          const { createRequestsApi } = await import("../../features/requests/createRequestsApi");
          const { createComingSoon } = await import("../../features/requests/createComingSoon");
          // Were both to bring a member of the same name, the one of `createComingSoon` would win,
          // as it is spread last.
          return { ...createRequestsApi(context), ...createComingSoon(context, parts) };
        },
      ),
    };
  },
  // Of the screens below, `request-title` is keyed by the kind and both ids. The empty place of a
  // missing id is kept: `tmdbId` 5 alone ends in ",5," and `tvdbId` 5 alone in ",,5", so the two
  // aren't mixed up. `calendar` has no such key, and a new `titleId` reaches it as a changed prop.
  view: async () => (await import("./requestsView")).requestsView,
  screens: {
    "request-title": screen(
      async () => (await import("../../features/requests/title/RequestTitleScreen")).RequestTitleScreen,
      ({ kind, tmdbId, tvdbId }: RouteOf<"request-title">) => ({ kind, tmdbId, tvdbId }),
      ({ kind, tmdbId, tvdbId }) => [kind, tmdbId, tvdbId],
    ),
    calendar: screen(
      async () => (await import("../../features/requests/calendar/CalendarScreen")).CalendarScreen,
      ({ titleId }: RouteOf<"calendar">) => ({ titleId }),
    ),
  },
  warmTasks: [(source) => prefetchQuery(source, releasesQuery(localDay()))],
} satisfies Feature;
