import type { Season, Title } from "../../source/contract/titles";

/** Specials follow no season. */
export const nextSeason = ({ seasons }: Title, current: Season | undefined): Season | undefined =>
  seasons.filter(({ number }) => number > (current?.number ?? 0)).sort((a, b) => a.number - b.number)[0];
