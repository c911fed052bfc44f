import { useEffect, useState } from "react";
import type { Episode, Season, Title } from "../../../../source/contract/titles";
import { openingSeason } from "../../../../source/seasons";

/** Whoever has looked at a season for so long stays there, though a mark makes the series go on with another one. */
const SETTLED_MS = 3000;

/** The season that the user has picked, or else that of the given episode. */
export const useShownSeason = (
  title: Title | undefined,
  pickedId: string | undefined,
  episode: Episode | null | undefined,
): Season | undefined => {
  const [settledId, setSettledId] = useState<string>();
  const season =
    title?.seasons.find(({ id }) => id === (pickedId ?? settledId)) ?? (title && openingSeason(title, episode));
  const seasonId = season?.id;
  useEffect(() => {
    const timer = setTimeout(() => setSettledId(seasonId), SETTLED_MS);
    return () => clearTimeout(timer);
  }, [seasonId]);
  return season;
};
