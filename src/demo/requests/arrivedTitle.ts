/*
 * Builds a library title from an entry of the requestable list, with one season object for each
 * season number asked for and a single version. Ids and art names come from the entry's `word`, so
 * a later call for the same seasons gives the same season ids. Callers rely on that to merge what
 * comes now with what came before.
 */
import { bareTitle } from "../../source/bareTitle";
import type { Season, Title } from "../../source/contract/titles";
import { episodes } from "../catalog/seasons";
import { version } from "../catalog/version";
import type { Art } from "../frame/Art";
import { backdropOf, posterOf, type Requestable } from "./requestableTitles";

const STILLS = [1, 2, 3, 4];

const seasonOf = (art: Art, wanted: Requestable, number: number): Season => {
  const { word, runtime, seasons } = wanted;
  // A number past the end of the list gives a season without episodes, not an error: with `[8, 6,
  // 6]`, season 2 gets six and season 4 none.
  const outline = Array.from(
    { length: seasons[number - 1] ?? 0 },
    (_, index) => [`Episode ${index + 1}`, runtime] as const,
  );
  const stills = STILLS.map((still) => art(`ep-${word}-${still}.jpg`));
  return {
    id: `${word}-s${number}`,
    number,
    name: `Season ${number}`,
    image: art(posterOf(wanted)),
    episodes: episodes(word, number, outline, stills, () => ""),
  };
};

/**
 * `[8, 6, 6]` becomes `[1, 2, 3]`, and a film's empty list stays empty.
 */
const allSeasons = ({ seasons }: Requestable) => seasons.map((_, index) => index + 1);

/** The title as the library has it once these seasons of it have come, or all of them. */
export const arrivedTitle = (art: Art, wanted: Requestable, seasons = allSeasons(wanted), fourK = false): Title => {
  const { word, kind, title, year, genres, overview, runtime, tmdbId, tvdbId } = wanted;
  const backdrop = art(backdropOf(wanted));
  return bareTitle({
    id: word,
    kind: kind === "film" ? "movie" : "series",
    name: title,
    year,
    tmdb: String(tmdbId),
    ...(tvdbId && { tvdb: String(tvdbId) }),
    ...(kind === "film" && { runtimeMin: runtime }),
    addedAt: new Date().toISOString(),
    genres,
    overview,
    poster: art(posterOf(wanted)),
    backdrop,
    thumb: backdrop,
    versions: [version(`${word}-${fourK ? "4k" : 1}`, fourK ? "4K" : "1080p", "hevc", "WEB-DL", 3.1, 4)],
    seasons: seasons.map((number) => seasonOf(art, wanted, number)),
  });
};
