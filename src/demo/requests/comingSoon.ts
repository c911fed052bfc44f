import { comingSoonStandIn } from "../../features/requests/releases/comingSoonStandIn";
import { addDays } from "../../lib/days";
import type { CalendarEntry } from "../../source/contract/calendar";
import type { DemoFrame } from "../frame/DemoFrame";
import { backdropOf, posterOf, requestableTitle } from "./requestableTitles";

type Release = { word: string; inDays: number; season?: number; episode?: number; episodeTitle?: string };

/** Of titles that the library lacks, in days from today. */
export const COMING: readonly Release[] = [
  { word: "saltandstatic", inDays: 1 },
  ...[1, 2, 3].map((episode) => ({ word: "longtide", inDays: 5, season: 4, episode, episodeTitle: "TBA" })),
];

/** Releases of the next days that nobody has yet, unless one of them has been asked for and has come. */
export const comingSoon = ({ art, titles }: Pick<DemoFrame, "art" | "titles">, today: string): CalendarEntry[] =>
  COMING.map(({ word, inDays, season, episode, episodeTitle }) => {
    const wanted = requestableTitle(word);
    const { kind, tmdbId, tvdbId } = wanted;
    // This lookup works because `arrivedTitle` uses `word` as the id of the title.
    const held = titles[word];
    const title = held ?? comingSoonStandIn(kind, wanted.title, wanted.year, art(posterOf(wanted)), tmdbId, tvdbId);
    const date = addDays(today, inDays);
    const isFilm = kind === "film";
    // A film's id ends in its date and an episode's in its number, such as `s4e2`, which keeps
    // three episodes of one day apart.
    return {
      id: `${title.id}:${isFilm ? date : `s${season}e${episode}`}`,
      date,
      kind: isFilm ? "movie" : "episode",
      title,
      image: held?.backdrop ?? art(backdropOf(wanted)),
      mine: false,
      anime: false,
      ...(!isFilm && { seasonNumber: season, episodeNumber: episode, episodeName: episodeTitle }),
      ...(!held && { external: { kind, tmdbId, tvdbId } }),
    };
  });
