/*
 * Answers the app's request operations from the request book and the demo's library. Status,
 * search and details all go through `statusOf`, which joins a request with the library title for
 * the current user. New asks are checked here and then handed to the book, which stores them and
 * moves them on. The user is read anew on each call, so one instance serves whoever is signed in
 * at the time.
 */
import { targetOf } from "../../features/requests/widgets/targetOf";
import { addDays, localDay } from "../../lib/days";
import { uniqueBy } from "../../lib/lists";
import { bareTitle } from "../../source/bareTitle";
import type {
  MissingEpisode,
  RequestableTitle,
  RequestOperations,
  RequestTarget,
} from "../../source/contract/requests";
import type { Title } from "../../source/contract/titles";
import type { DemoFrame } from "../frame/DemoFrame";
import { arrivedTitle } from "./arrivedTitle";
import type { RequestBook } from "./createRequestBook";
import { type DemoRequest, isMine, isSameTitle, requestFor } from "./DemoRequest";
import { REQUESTABLE } from "./requestableTitles";
import { canBeAskedFor, statusFor, takesFourK } from "./statusFor";

/** Days from today on which the episodes of a season come out that is on its way. */
const AIR_DAYS = [-11, -4, 3];

/**
 * Gives three episodes per season, the first two aired and the third still to come, so `[1, 3]`
 * yields six entries.
 */
const missingEpisodes = (seasons: readonly number[]): MissingEpisode[] =>
  seasons.flatMap((season) =>
    AIR_DAYS.map((inDays, index) => ({
      season,
      episode: index + 1,
      title: null,
      airDate: addDays(localDay(), inDays),
      aired: inDays < 0,
    })),
  );

const MOST_FOUND = 20;

/**
 * Lets a request be searched for and opened even if its title is in neither the library nor the
 * requestable list. Absent ids become empty strings, because `String(undefined)` would give the
 * text "undefined".
 */
const askedTitle = ({ id, kind, title, year, tmdbId, tvdbId, poster }: DemoRequest) =>
  bareTitle({
    id: `asked-${id}`,
    kind: kind === "film" ? "movie" : "series",
    name: title,
    year: year ?? 0,
    tmdb: String(tmdbId ?? ""),
    tvdb: String(tvdbId ?? ""),
    poster: poster ?? "",
  });

/** People ask for what the demo's library lacks, and some of it comes. */
export const createMockRequests = ({ art, titles, respond, user }: DemoFrame, book: RequestBook): RequestOperations => {
  const statusOf = (target: RequestTarget, fourK = false) => {
    const known = { userId: user().id };
    if (!canBeAskedFor(target) || (fourK && !takesFourK(target.kind)))
      return { ...statusFor(target, known), status: "unrequestable" as const };
    // The book comes before the library: `find` takes steps that are due, and one of them may add
    // the very title that the next line looks up.
    const request = book.find(target, fourK);
    const title = book.libraryTitle(target);
    // A 4K ask must not count a 1080p copy as already there, so the title is withheld from the
    // status until a 4K version exists.
    const isOtherCopy = fourK && !title?.versions.some(({ resolution }) => resolution === "4K");
    return statusFor(target, { ...known, request, title: isOtherCopy ? undefined : title });
  };

  // The three sources can overlap, for example once a requestable title has arrived, hence one
  // result per kind and TMDB id. Titles without a TMDB id are left out, as `foundOf` would have to
  // report them as 0.
  const findable = () =>
    uniqueBy(
      [
        ...Object.values(titles),
        ...REQUESTABLE.map((wanted) => arrivedTitle(art, wanted)),
        ...book.requests().map(askedTitle),
      ].filter((title) => targetOf(title).tmdbId),
      ({ kind, tmdb }) => kind + tmdb,
    );

  // Reports the status of the ordinary copy; a 4K request doesn't show up here.
  const foundOf = (title: Title): RequestableTitle => {
    const { kind, tmdbId = 0, tvdbId = null } = targetOf(title);
    const { status, itemId } = statusOf(targetOf(title));
    return {
      kind,
      tmdbId,
      tvdbId,
      title: title.name,
      year: title.year || null,
      overview: title.overview,
      poster: title.poster || null,
      itemId,
      inLibrary: itemId !== null,
      requested: status === "mine" || status === "others" ? status : "none",
    };
  };

  return {
    async getMyRequests() {
      const { id } = user();
      const mine = book.requests().filter((request) => isMine(request, id));
      // ISO timestamps in UTC sort as text in order of time, so comparing the other one first puts
      // the newest on top.
      const latestFirst = mine
        .map((request) => requestFor(request, id))
        .sort((one, other) => (other.requestedAt ?? "").localeCompare(one.requestedAt ?? ""));
      return respond(latestFirst);
    },

    getRequestStatus: async (target, { fourK } = {}) => respond(statusOf(target, fourK)),

    async requestTitle(ask) {
      // Both checks run before the book is touched, so a refused ask stores nothing.
      if (ask.fourK && !takesFourK(ask.kind)) throw new Error("4K requests aren't taken on this server.");
      if (!canBeAskedFor(ask)) throw new Error("This title can't be requested.");
      return respond(requestFor(book.ask(ask), user().id));
    },

    async getMissingEpisodes(tvdbId) {
      const target = { kind: "show", tvdbId } as const;
      const request = book.find(target, false);
      if (request?.state !== "approved" && request?.state !== "downloading") return respond([]);
      const { librarySeasons } = statusOf(target);
      // A request for the whole show has no season list and reports season 1 here. With `[1, 2,
      // 3]` asked for and 2 in the library, 1 and 3 remain.
      const missing = (request.seasons ?? [1]).filter((season) => !librarySeasons.includes(season));
      return respond(missingEpisodes(missing));
    },

    async searchRequestable(text, kind) {
      const words = text.toLowerCase().split(/\s+/).filter(Boolean);
      // Without this, blank text would match every title, since `every` holds for an empty list.
      if (words.length === 0) return respond([]);
      const found = findable().filter(
        (title) =>
          (!kind || targetOf(title).kind === kind) && words.every((word) => title.name.toLowerCase().includes(word)),
      );
      // Cut before mapping, so a status is worked out for at most 20 titles.
      return respond(found.slice(0, MOST_FOUND).map(foundOf));
    },

    async getRequestableTitle(kind, ids) {
      const title = findable().find((one) => isSameTitle(targetOf(one), { kind, ...ids }));
      if (!title) return respond(null);
      // Stands in for the runtime of a show, which has none of its own; a film has no episodes and
      // leaves this undefined.
      const [first] = title.seasons.flatMap(({ episodes }) => episodes);
      return respond({
        ...foundOf(title),
        status: statusOf(targetOf(title)),
        backdrop: title.backdrop || null,
        runtimeMinutes: title.runtimeMin ?? first?.runtimeMin ?? null,
        genres: title.genres,
        seasons: title.seasons.map(({ number, name, episodes, episodeCount }) => ({
          number,
          name,
          episodes: episodeCount ?? episodes.length,
        })),
      });
    },
  };
};
