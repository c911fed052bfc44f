import type { Title } from "../../../source/contract/titles";
import type { ReleaseFilter } from "./releaseFilter";

/** A server alone learns of an episode or a film with its file, so that nothing is ever announced there. */
const WITH_FILES = "Releases show here once their files are on the server.";

export const nothingAhead = (filter: ReleaseFilter, knowsUpcoming: boolean) => {
  if (!knowsUpcoming) return `Nothing ahead. ${WITH_FILES}`;
  return filter === "mine"
    ? "Nothing coming up for your shows. Add shows to My List to follow them here."
    : "Nothing on the calendar yet.";
};

export const nothingAnnounced = ({ name, kind }: Pick<Title, "name" | "kind">, knowsUpcoming: boolean) => {
  const none = `No upcoming ${kind === "movie" ? "release date" : "episodes"} listed for ${name} yet.`;
  return `${none} ${knowsUpcoming ? "New dates show up here as soon as they're announced." : WITH_FILES}`;
};
