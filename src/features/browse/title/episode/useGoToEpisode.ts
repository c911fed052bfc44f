import { useRouter } from "../../../../navigation/Router";
import type { Episode } from "../../../../source/contract/titles";

/** Shows another episode in the place of this one, so that Back leaves the episodes for where the user came from. */
export const useGoToEpisode = (seriesId: string) => {
  const { navigate } = useRouter();
  return ({ id }: Episode) => navigate({ name: "episode", id: seriesId, episodeId: id }, { replace: true });
};
