/*
 * Builds the download entry of a title's menu, or none where downloads aren't offered or the card
 * isn't out. Choosing it opens the picker for the episode or title.
 */
import { cardIsOut } from "../../cards/cardPlay";
import { nextEpisode } from "../../cards/titleRules";
import type { UseTitleMenuEntry } from "../../navigation/parts/TitleMenuEntry";
import { useDownloadPicker } from "./picker/DownloadPickerProvider";
import { useDownloadsOffered } from "./useDownloadsOffered";

/** In the menu of a title or an episode. A series downloads the episode that it plays next. */
export const useDownloadMenuEntry: UseTitleMenuEntry = (target, from) => {
  const { title, episode } = target;
  const isOffered = useDownloadsOffered();
  const openPicker = useDownloadPicker();
  // Stays below the hooks, which React needs called in the same order on every render.
  if (!isOffered || !cardIsOut(target)) return undefined;

  // A given episode wins; a film leaves this undefined and goes by its titleId alone.
  const wanted = episode ?? (title.kind === "series" ? nextEpisode(title) : undefined);
  const what = episode ? " episode" : title.kind === "series" ? " next episode" : "";
  return {
    key: "download",
    label: `Download${what}`,
    icon: "download",
    run: () => {
      openPicker({ titleId: title.id, episodeId: wanted?.id, name: (episode ?? title).name, from });
      return undefined;
    },
  };
};
