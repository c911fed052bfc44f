import { useRouter } from "../../navigation/Router";
import type { DownloadItem } from "../../source/contract/downloads";
import { copyChoice } from "../../source/copyChoice";
import { setVersionChoice } from "../../source/versionChoices";

/** Plays a download itself, whichever version the user has chosen elsewhere. */
export const usePlayDownload = () => {
  const { navigate } = useRouter();
  return ({ id, titleId, episodeId }: DownloadItem) => {
    setVersionChoice(titleId, episodeId, copyChoice(id));
    navigate({ name: "play", id: titleId, episodeId });
  };
};
