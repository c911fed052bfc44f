/*
 * Stands in for the playback operations until their code is loaded. Most of them become calls that
 * wait for it, while versionsPending and prefetchVersions have to answer at once and so look at
 * the loaded object directly. Both ways share one loader.
 */
import { lazily } from "../lib/lazily";
import { loadedLater } from "../lib/loadedLater";
import type { PlaybackOperations } from "../source/contract/playback";

/** Downloads know their own subtitles. */
type Operations = Omit<PlaybackOperations, "getOfflineSubtitleCues">;

/** What plays titles. Its code comes with the pages that home leads to. */
export const playbackLater = (load: () => Promise<Operations>): Operations => {
  let playback: Operations | undefined;
  const loadOnce = lazily(async () => {
    playback = await load();
    return playback;
  });
  return {
    ...loadedLater<Omit<Operations, "versionsPending" | "prefetchVersions">>(
      {
        getPlayback: true,
        preparePlayback: true,
        reportPlayback: true,
        getReachedPlace: true,
        dropStream: true,
        getVersions: true,
        getSkipSegments: true,
        getPreviewFrames: true,
        getSubtitleTracks: true,
      },
      loadOnce,
    ),
    versionsPending: (...of) => playback?.versionsPending(...of) ?? false,
    prefetchVersions(...of) {
      if (playback) return playback.prefetchVersions(...of);
      // The function is taken off its object here, so it must not rely on this. A failed load is
      // passed over in silence, since reading ahead is no more than a help.
      loadOnce().then(
        ({ prefetchVersions }) => prefetchVersions(...of),
        () => {},
      );
      // Says yes before the loaded function has been asked, which might have said false.
      return true;
    },
  };
};
