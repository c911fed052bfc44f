import { nextEpisode } from "../../cards/titleRules";
import type { Title } from "../../source/contract/titles";

/** Names the episode that a series goes on with: "S2 · E5 · THE LONG WAY". */
export const nextCaption = (series: Title) => {
  const next = nextEpisode(series);
  return next && `S${next.seasonNumber} · E${next.number} · ${next.name.toUpperCase()}`;
};
