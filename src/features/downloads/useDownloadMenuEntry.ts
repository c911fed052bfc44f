import { hasMedia, nextEpisode, playComing } from "../../cards/titleRules";
import type { UseTitleMenuEntry } from "../../navigation/parts/TitleMenuEntry";
import { useDownloadPicker } from "./picker/DownloadPickerProvider";
import { useDownloadRight } from "./useDownloadRight";

/** In the menu of a title or an episode. A series downloads the episode that it plays next. */
export const useDownloadMenuEntry: UseTitleMenuEntry = ({ title, episode }, from) => {
  const isOffered = useDownloadRight();
  const openPicker = useDownloadPicker();
  if (!isOffered || !(episode ? hasMedia(episode) : !playComing(title))) return undefined;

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
