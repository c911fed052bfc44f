/*
 * Joins a request's kind, year, seasons and quality into one line of capitals, leaving out what is
 * missing.
 */
import type { TitleRequest } from "../../../source/contract/requests";

const seasonsText = ({ allSeasons, seasons = [] }: TitleRequest) => {
  // An empty season list also means all of them.
  if (allSeasons || seasons.length === 0) return "ALL SEASONS";
  return `${seasons.length === 1 ? "SEASON" : "SEASONS"} ${seasons.join(", ")}`;
};

/** "SHOW · 2021 · SEASONS 1, 3 · 4K" */
export const requestFacts = (request: TitleRequest) => {
  const isShow = request.kind === "show";
  return [isShow ? "SHOW" : "FILM", request.year, isShow && seasonsText(request), request.fourK && "4K"]
    .filter(Boolean)
    .join(" · ");
};
