/*
 * Shapes the replies about requestable titles and the requests made for them. Titles tie to the
 * library through ids derived from their word, which is how a reply knows what is already held.
 * The status reply weighs the caller's requests, those of others and the library against each
 * other, and embeds the plain request reply.
 */
import { backdropOf, posterOf, type Requestable } from "../../src/demo/requests/requestableTitles";
import { idOf } from "../formats";
import type { Library } from "../library/Library";
import type { Stage } from "./requestCourse";

export type Asked = Stage & {
  id: number;
  userId: string;
  wanted: Requestable;
  /** The seasons asked for; all of them when the whole show was. */
  seasons: number[];
  /**
   * Part of what a request is for: status lookups keep 4K requests apart from ordinary ones.
   */
  fourK: boolean;
  /**
   * Milliseconds at the time of asking; progress by itself is counted from here.
   */
  at: number;
};

export const posterAddress = (wanted: Requestable) => `https://image.tmdb.org/t/p/w342/${posterOf(wanted)}`;

/**
 * A title's seasons are a list of episode counts, so [8, 6] gives the season numbers [1, 2].
 */
const allSeasons = ({ seasons }: Requestable) => seasons.map((_, index) => index + 1);

export const heldSeasons = ({ items }: Library, wanted: Requestable) =>
  allSeasons(wanted).filter((number) => items.has(idOf(`${wanted.word}-s${number}`)));

/**
 * The item id is given only once the request is available, and the season fields only for shows.
 * Whether the whole show was asked for is judged by the number of seasons.
 */
export const requestReply = ({ id, wanted, seasons, fourK, state, progress, at }: Asked) => ({
  id,
  kind: wanted.kind,
  title: wanted.title,
  year: wanted.year,
  fourK,
  state,
  progress: progress ?? null,
  itemId: state === "available" ? idOf(wanted.word) : null,
  poster: posterAddress(wanted),
  ...(wanted.kind === "show" && { seasons, allSeasons: seasons.length === wanted.seasons.length }),
  requestedAt: new Date(at).toISOString(),
  updatedAt: new Date(at).toISOString(),
});

/**
 * Declined and failed requests count as live too, so their state still reaches the person who
 * asked.
 */
const isLive = ({ state }: Asked) => state !== "available";

/** What a status says: what the library has counts before a request, unless that is still on its way. */
export const statusReply = (library: Library, userId: string, wanted: Requestable, requests: readonly Asked[]) => {
  const live = requests.filter(isLive);
  // Relies on requests being in the order they were made: the caller's latest comes first, else
  // the latest of anybody.
  const request = live.findLast((one) => one.userId === userId) ?? live.at(-1);
  const item = library.items.get(idOf(wanted.word));
  const asked = request && (request.userId === userId ? "mine" : "others");
  // A live request outranks the library in the status, yet the item id is given whenever the title
  // is held.
  return {
    status: asked ?? (item ? "library" : "none"),
    itemId: item?.Id ?? null,
    request: request ? requestReply(request) : null,
    librarySeasons: heldSeasons(library, wanted),
  };
};

/**
 * The poster is a bare path here, unlike the whole address in a request reply.
 */
export const foundReply = (library: Library, wanted: Requestable, status: string) => {
  const { kind, tmdbId, tvdbId, title, year, overview } = wanted;
  const itemId = library.items.get(idOf(wanted.word))?.Id;
  const poster = `/${posterOf(wanted)}`;
  return { kind, tmdbId, tvdbId, title, year, overview, poster, inLibrary: Boolean(itemId), itemId, requested: status };
};

export const detailsReply = (wanted: Requestable) => ({
  backdrop: `/${backdropOf(wanted)}`,
  runtime: wanted.runtime,
  genres: wanted.genres,
  seasons: wanted.seasons.map((episodes, index) => ({ number: index + 1, name: `Season ${index + 1}`, episodes })),
});
