import { constrainedConnection } from "../../platform/constrainedConnection";
import { watchWheel, wheelScrolling } from "../../platform/wheel";
import type { Source } from "../contract/Source";
import { untracked } from "../trackedSource";
import type { PageQuiet } from "./createPageQuiet";
import { createVersionWarmScheduler } from "./createVersionWarmScheduler";

/** Warming for whoever is signed in. It rests on a dear connection and while something plays. */
export const createVersionWarming = (pageQuiet: PageQuiet) => {
  let source: Source | null = null;
  let playing = false;

  const { hint, cancel, queue, reset } = createVersionWarmScheduler({
    warm: (titleId, episodeId) => source?.prefetchVersions(titleId, episodeId) ?? false,
    whenReady: pageQuiet.whenQuiet,
    allowed: () => source !== null && !constrainedConnection() && !playing,
    scrolling: wheelScrolling,
  });

  return {
    hint,
    cancel,
    queue,

    /** Begins anew for a user, or ends when nobody is signed in. */
    startSession(next: Source | null) {
      watchWheel();
      // The plain Source: warming is no activity of the page.
      source = next && untracked(next);
      reset();
    },

    setPlaybackActive(active: boolean) {
      playing = active;
    },
  };
};
