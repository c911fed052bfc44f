/*
 * Turns titles of the app's own contract into the server's items: a film or series, its seasons,
 * its episodes and the people in it. Ids come from hashing the contract's ids with `idOf`, so
 * parents, seasons and similar titles can be linked without looking one another up. Dates that a
 * title lacks are worked out from its year, its place in the list or today's date.
 */
import type { BaseItemPerson } from "@jellyfin/sdk/lib/generated-client/models";
import { addDays, localDay } from "../../src/lib/days";
import type { Episode, Person, Season, Title } from "../../src/source/contract/titles";
import { dateText, idOf, toTicks } from "../formats";
import { FILM_SECONDS } from "../media/filmLength";
import type { LibraryItem } from "./Library";
import { libraryItem } from "./libraryItem";

/**
 * Films and series name these as their parent, so the two library folders have to carry the same
 * ids.
 */
export const FILMS_ID = idOf("library-films");
export const SERIES_ID = idOf("library-series");

const DAY = 86_400_000;
/**
 * Each film and episode reports this length, as the same short films are played for them.
 */
const RUN_TIME = toTicks(FILM_SECONDS);

/**
 * Leaves out undefined and empty texts, so that an unknown provider has no key at all.
 */
const present = (texts: Record<string, string | undefined>): Record<string, string> =>
  Object.fromEntries(Object.entries(texts).flatMap(([name, text]) => (text ? [[name, text]] : [])));

/**
 * The id is formed as in `personItem`, which is what lets a cast entry lead to the person's own
 * item. Anyone who is not the director is listed as an actor.
 */
const toPerson = ({ id, name, role, image }: Person): BaseItemPerson => ({
  Id: idOf(`person-${id}`),
  Name: name,
  Role: role === "Director" ? "" : role,
  Type: role === "Director" ? "Director" : "Actor",
  ...(image && { PrimaryImageTag: idOf(image) }),
});

export const personItem = ({ id, name, image, overview }: Person) =>
  libraryItem({
    Id: idOf(`person-${id}`),
    Type: "Person",
    Name: name,
    Overview: overview,
    pictures: { Primary: image },
  });

/** Real servers keep a day without a time as their own midnight. */
const midnightOf = (day: string) => Date.parse(`${day}T00:00`);

/** A series that is still running had its latest episode today, one a week before that. */
const premiereOf = (title: Title, season: Season, episode: Episode) => {
  // A known air date wins over both estimates below.
  if (episode.airDate) return midnightOf(episode.airDate);
  // Counts back from the last episode: of eight, number 8 falls on today and number 6 fourteen
  // days earlier. It assumes that the numbers run from 1 to the count of episodes.
  if (title.addedAt) return midnightOf(addDays(localDay(), -7 * (season.episodes.length - episode.number)));
  // Each later season moves a year on: for a title of 2010, episode 2 of season 3 gives 2012-03-01
  // and 14 days, so 2012-03-15. Season 0 is held at the title's own year and does not fall before
  // it.
  return midnightOf(addDays(`${title.year + Math.max(season.number - 1, 0)}-03-01`, 7 * episode.number));
};

const episodeItem = (title: Title, season: Season, episode: Episode) => {
  // The premiere also yields the year and DateCreated. The latter is six hours later but capped at
  // the present, so an episode that airs today is not added in the future.
  const premiere = premiereOf(title, season, episode);
  // The padding makes text order agree with number order: season 2, episode 10 starts with "002 -
  // 0010" and sorts after "002 - 0009".
  const number = (value: number, digits: number) => String(value).padStart(digits, "0");
  return libraryItem({
    Id: idOf(episode.id),
    ParentId: idOf(season.id),
    Type: "Episode",
    MediaType: "Video",
    LocationType: "FileSystem",
    Name: episode.name,
    SortName: `${number(season.number, 3)} - ${number(episode.number, 4)} - ${episode.name}`,
    SeriesId: idOf(title.id),
    SeriesName: title.name,
    SeriesPrimaryImageTag: idOf(title.poster),
    SeasonId: idOf(season.id),
    SeasonName: season.name,
    ParentIndexNumber: season.number,
    IndexNumber: episode.number,
    IndexNumberEnd: episode.lastNumber,
    Overview: episode.overview,
    PremiereDate: dateText(premiere),
    ProductionYear: new Date(premiere).getFullYear(),
    DateCreated: dateText(Math.min(premiere + DAY / 4, Date.now())),
    RunTimeTicks: RUN_TIME,
    OfficialRating: title.certification || undefined,
    Path: `/media/series/${title.name}/${season.name}/${episode.name}.mkv`,
    ParentBackdropItemId: idOf(title.id),
    ParentBackdropImageTags: [idOf(title.backdrop)],
    pictures: { Primary: episode.still },
    versions: title.versions,
  });
};

/**
 * A season has no backdrop of its own and points to the title's, by the title's id and the tag of
 * its picture. The two belong together, as the tag is of use only with the item that holds the
 * picture.
 */
const seasonItem = (title: Title, season: Season) =>
  libraryItem({
    Id: idOf(season.id),
    ParentId: idOf(title.id),
    Type: "Season",
    IsFolder: true,
    LocationType: "FileSystem",
    Name: season.name,
    SortName: String(season.number).padStart(4, "0"),
    SeriesId: idOf(title.id),
    SeriesName: title.name,
    SeriesPrimaryImageTag: idOf(title.poster),
    IndexNumber: season.number,
    ChildCount: season.episodes.length,
    ParentBackdropItemId: idOf(title.id),
    ParentBackdropImageTags: [idOf(title.backdrop)],
    pictures: { Primary: season.image },
  });

const titleItem = (title: Title, position: number) => {
  const series = title.kind === "series";
  // The TMDB score goes first, then IMDb's. Without either this is NaN, which is falsy like 0, so
  // CommunityRating is left out below.
  const rating = Number(title.scores.tmdb ?? title.scores.imdb);
  // Without a date of its own a title was added six hours earlier for each place in the list:
  // position 0 six hours ago, position 3 a day ago. A series gets no versions, since its episodes
  // carry them, and an upcoming title is Virtual and has no running time.
  return libraryItem({
    Id: idOf(title.id),
    ParentId: series ? SERIES_ID : FILMS_ID,
    Type: series ? "Series" : "Movie",
    ...(series
      ? { IsFolder: true, ChildCount: title.seasons.length, Status: title.addedAt ? "Continuing" : "Ended" }
      : { MediaType: "Video", VideoType: "VideoFile" }),
    LocationType: title.upcoming ? "Virtual" : "FileSystem",
    Name: title.name,
    Overview: title.overview,
    Taglines: title.tagline ? [title.tagline] : [],
    Genres: title.genres,
    Studios: title.network ? [{ Name: title.network, Id: idOf(`studio-${title.network}`) }] : [],
    ProductionYear: title.year || undefined,
    PremiereDate: dateText(midnightOf(title.releaseDate ?? `${title.year}-03-01`)),
    DateCreated: dateText(title.addedAt ? Date.parse(title.addedAt) : Date.now() - (position + 1) * (DAY / 4)),
    OfficialRating: title.certification || undefined,
    ...(rating && { CommunityRating: rating }),
    ...(title.scores.rottenTomatoes && { CriticRating: Number.parseInt(title.scores.rottenTomatoes, 10) }),
    ...(!title.upcoming && { RunTimeTicks: RUN_TIME }),
    ProviderIds: present({ Imdb: title.imdb, Tmdb: title.tmdb, Tvdb: title.tvdb }),
    People: title.cast.map(toPerson),
    RemoteTrailers: title.trailers.map(({ id, name }) => ({
      Name: name,
      Url: `https://www.youtube.com/watch?v=${id.replace(/^yt:/, "")}`,
    })),
    Path: `/media/${series ? "series" : "films"}/${title.name} (${title.year})`,
    // A thumb has the title's name in it on real servers, which none of the drawn pictures have.
    pictures: { Primary: title.poster, Backdrop: title.backdrop, Logo: title.logo },
    versions: series ? [] : title.versions,
    similar: title.similarIds.map(idOf),
    scores: title.scores,
  });
};

/** The server's items for a title: itself, its seasons and its episodes. `position` puts later titles further back. */
export const titleItems = (title: Title, position: number): LibraryItem[] => [
  titleItem(title, position),
  ...title.seasons.flatMap((season) => [
    seasonItem(title, season),
    ...season.episodes.map((episode) => episodeItem(title, season, episode)),
  ]),
];
