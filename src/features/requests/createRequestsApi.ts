/*
 * Carries out the request operations by asking the companion plugin and turning its replies into
 * the app's own types. Each operation looks at the gates first and gives an empty answer, or an
 * error when something is to be requested, if the feature is off. Statuses, searches and details
 * go through shared reads, so equal questions within a short time cost one request. Sending a
 * request or listing the user's own clears what those reads have kept, because it may be out of
 * date by then.
 */
import { createSharedReads } from "../../lib/createSharedReads";
import { isRecord } from "../../lib/isRecord";
import { textOf } from "../../lib/valueReaders";
import type {
  MissingEpisode,
  RequestAsk,
  RequestableTitle,
  RequestableTitleDetails,
  RequestOperations,
  RequestStatus,
  RequestTarget,
} from "../../source/contract/requests";
import type { SourceContext } from "../../source/SourceContext";
import { createAsk, DIDNT_WORK, listIn, REQUESTS_OFF, refusal } from "./createAsk";
import { wholeOf } from "./replies/fields";
import { readDetails, readFound } from "./replies/readFound";
import { readRequest } from "./replies/readRequest";
import { readStatus, unrequestable } from "./replies/readStatus";
import { tmdbPosterPath } from "./replies/tmdbPictures";

/**
 * An episode without a readable season or episode number is dropped. Other gaps become null, and
 * aired is true only for a literal true.
 */
const readMissing = (value: unknown): MissingEpisode | undefined => {
  if (!isRecord(value)) return undefined;
  const season = wholeOf(value.season);
  const episode = wholeOf(value.episode);
  if (season === undefined || episode === undefined) return undefined;
  const { title, airDate, aired } = value;
  return { season, episode, title: textOf(title) ?? null, airDate: textOf(airDate) ?? null, aired: aired === true };
};

/** Many widgets ask about the same titles at once. */
const KEEP_MS = 30_000;

const UNREADABLE = "The answer couldn't be read. Look under My requests before you ask again.";

/**
 * Fields left undefined vanish when the body is written as JSON. A show with an empty season list
 * therefore sends no seasons at all, and a film never sends any.
 */
const messageFor = ({ kind, tmdbId, tvdbId, seasons, fourK, title, year, poster }: RequestAsk) => ({
  kind,
  tmdbId,
  tvdbId,
  seasons: kind === "show" && seasons?.length ? seasons : undefined,
  fourK: fourK || undefined,
  title: title || undefined,
  year: year || undefined,
  poster: tmdbPosterPath(poster),
});

/** Asks for titles that the server lacks, and follows what becomes of that. */
export const createRequestsApi = (context: SourceContext): RequestOperations => {
  const ask = createAsk(context);
  const statuses = context.keep(createSharedReads<RequestStatus | null>({ keepMs: KEEP_MS }), "refresh");
  const searches = context.keep(createSharedReads<RequestableTitle[]>({ keepMs: KEEP_MS }), "refresh");
  const details = context.keep(createSharedReads<RequestableTitleDetails | null>({ keepMs: KEEP_MS }), "refresh");

  // Read anew at each call, so a change of the gates takes effect without building the operations
  // again.
  const isOn = () => context.gates().requests !== null;
  const canSearch = () => isOn() && context.gates().requestsSearch;
  const takesFourK = (kind: RequestTarget["kind"]) => context.gates().requestsFourK[kind];

  // Three outcomes are kept apart: 400 means the title can't be requested, 404 gives null, and any
  // other bad reply throws.
  const askStatus = async ({ kind, tmdbId, tvdbId }: RequestTarget, fourK: boolean) => {
    const reply = await ask.read("/Status", { kind, tmdbId, tvdbId, fourK: fourK ? "true" : undefined });
    if (reply.status === 400) return unrequestable(takesFourK(kind));
    if (reply.status === 404) return null;
    if (!reply.ok) throw refusal(reply);
    const status = readStatus(reply.body, takesFourK(kind));
    // Only a refusal says that a title can't be asked for.
    if (!status || status.status === "unrequestable") throw new Error(DIDNT_WORK);
    return status;
  };

  return {
    async getMyRequests() {
      if (!isOn()) return [];
      const reply = await ask.read("/Mine");
      // Here 404 means there is nothing to list, not a failure.
      if (reply.status === 404) return [];
      const requests = listIn(reply, "requests", readRequest);
      if (!requests) throw refusal(reply);
      // The titles' own pages then say the same.
      for (const kept of [statuses, details]) kept.clear();
      return requests;
    },

    async getRequestStatus(target, { fourK = false } = {}) {
      if (!isOn()) return null;
      if (fourK && !takesFourK(target.kind)) return unrequestable(false);
      // Absent ids leave an empty place, so film 5 gives "film|5||false" and in 4K "film|5||4k".
      // The two qualities never share an answer.
      const key = [target.kind, target.tmdbId, target.tvdbId, fourK && "4k"].join("|");
      return statuses.join(key, () => askStatus(target, fourK));
    },

    async requestTitle(wanted) {
      if (!isOn()) throw new Error(REQUESTS_OFF);
      if (wanted.fourK && !takesFourK(wanted.kind)) throw new Error("4K requests aren't taken on this server.");
      // Started before sending, so that the cleanup can tell whether the same user is still there.
      const read = context.startRead();
      // The server may have taken it though its reply was lost: the title's status, read anew, tells.
      const reply = await ask.send(messageFor(wanted)).finally(() => {
        // By now they belong to whoever took over meanwhile.
        if (context.isCurrent(read)) for (const kept of [statuses, searches, details]) kept.clear();
        // Sent after failures as well, since the request may have arrived all the same.
        context.emit("requests");
      });
      if (!reply.ok) throw refusal(reply);
      // A proxy may have answered instead.
      if (!reply.json) throw new Error(UNREADABLE);
      // A good reply without a readable request gives null: it was accepted, but there is nothing
      // to show of it.
      return (isRecord(reply.body) && readRequest(reply.body.request)) || null;
    },

    // Depends on the gate for upcoming releases, not on the one for requests. Failures give an
    // empty list, so callers can't tell them from a show that lacks nothing.
    async getMissingEpisodes(tvdbId) {
      if (!context.gates().upcoming) return [];
      try {
        return listIn(await ask.read("/Episodes", { seriesTvdbId: tvdbId }), "episodes", readMissing) ?? [];
      } catch {
        return [];
      }
    },

    async searchRequestable(text, kind) {
      // Spaces are evened out before the key is made: "  the   wire " and "the wire" share one
      // search.
      const q = text.trim().replace(/\s+/g, " ");
      if (!q || !canSearch()) return [];
      return searches.join(`${kind}|${q}`, async () => {
        const reply = await ask.read("/Search", { q, kind: kind ?? "all" });
        if (reply.status === 404) return [];
        const found = listIn(reply, "results", readFound);
        if (!found) throw refusal(reply);
        // The kind is checked here again, whatever the reply contains.
        return found.filter((title) => !kind || title.kind === kind);
      });
    },

    async getRequestableTitle(kind, { tmdbId, tvdbId }) {
      if (!canSearch() || !(tmdbId || tvdbId)) return null;
      // The tmdbId wins when both are given, so a title asked for with or without its tvdbId has
      // the same key.
      const ids = tmdbId ? { tmdbId } : { tvdbId };
      return details.join(`${kind}|${JSON.stringify(ids)}`, async () => {
        const reply = await ask.read("/Title", { kind, ...ids });
        if (reply.status === 404 || reply.status === 400) return null;
        if (!reply.ok) throw refusal(reply);
        const title = readDetails(reply.body, kind, takesFourK(kind));
        if (!title) throw new Error(DIDNT_WORK);
        return title;
      });
    },
  };
};
