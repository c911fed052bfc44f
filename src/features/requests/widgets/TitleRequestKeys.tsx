import type { Title } from "../../../source/contract/titles";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { useRetry } from "../../../source/hooks/useRetry";
import { useQuery } from "../../../source/query/useQuery";
import type { KeySize } from "../../../ui/kit/keyLook";
import { RequestKeys } from "../buttons/RequestKeys";
import { requestableTitleQuery } from "../title/requestableTitleQuery";
import { targetOf } from "./targetOf";

type TitleRequestKeysProps = { title: Title; size?: KeySize; preferFocus?: boolean };

/** Asks for a title, for a 4K copy of it, or for the seasons that the server lacks. */
export const TitleRequestKeys = ({ title, size, preferFocus }: TitleRequestKeysProps) => {
  const { requestSearch } = useFeatures();
  const target = targetOf(title);
  const { tmdbId, tvdbId } = target;
  const hasSeasons = requestSearch && target.kind === "show" && Boolean(tmdbId || tvdbId);
  const answer = useQuery(requestableTitleQuery(hasSeasons ? target : null));
  useRetry(answer);
  const { data: known, error } = answer;
  // A press would ask for the whole show before its seasons are there to choose from.
  if (known === undefined && error === undefined) return null;
  const seasons = known?.seasons.filter(({ number }) => number > 0);
  return (
    <RequestKeys
      target={target}
      title={title.name}
      year={title.year}
      poster={title.poster}
      seasons={seasons?.length ? seasons : null}
      size={size}
      preferFocus={preferFocus}
    />
  );
};
