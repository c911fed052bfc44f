import { useEffect, useState } from "react";
import type { Episode, Season, Title } from "../../../../source/contract/titles";
import { openingSeason, seasonAround } from "../../../../source/seasons";

/** Whoever has looked at a season for so long stays there, though a mark makes the series go on with another one. */
const SETTLED_MS = 3000;

/** The season that the user has picked, or else that of the episode that was `opened`, or else of the `next` one. */
export const useShownSeason = (
  title: Title,
  pickedId: string | undefined,
  { opened, next }: { opened: Episode | null | undefined; next: Episode | undefined },
): Season | undefined => {
  const [settledId, setSettledId] = useState<string>();
  const seasonOf = (seasonId: string | undefined) => title.seasons.find(({ id }) => id === seasonId);
  const season =
    seasonOf(pickedId) ?? (opened && seasonAround(title, opened)) ?? seasonOf(settledId) ?? openingSeason(title, next);
  const seasonId = season?.id;
  useEffect(() => {
    const timer = setTimeout(() => setSettledId(seasonId), SETTLED_MS);
    return () => clearTimeout(timer);
  }, [seasonId]);
  return season;
};
