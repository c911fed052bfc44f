import type { Title } from "../../../source/contract/titles";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { useQuery } from "../../../source/query/useQuery";
import type { KeySize } from "../../../ui/kit/keyLook";
import { RequestKeys } from "../keys/RequestKeys";
import { requestableTitleQuery } from "../title/requestableTitleQuery";
import { targetOf } from "./targetOf";

type TitleRequestKeysProps = { title: Title; size?: KeySize };

/** On a title's page: asks for a 4K copy, or for the seasons that the server lacks. */
export const TitleRequestKeys = ({ title, size }: TitleRequestKeysProps) => {
  const { requestSearch } = useFeatures();
  const target = targetOf(title);
  const { tmdbId, tvdbId } = target;
  const hasSeasons = requestSearch && target.kind === "show" && Boolean(tmdbId || tvdbId);
  const { data: known } = useQuery(requestableTitleQuery(hasSeasons ? target : null));
  const seasons = known?.seasons.filter(({ number }) => number > 0);
  return (
    <RequestKeys
      target={target}
      title={title.name}
      year={title.year}
      poster={title.poster}
      seasons={seasons?.length ? seasons : null}
      size={size}
    />
  );
};
