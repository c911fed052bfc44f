/*
 * Keeps the demo's requests in memory and in browser storage, and moves them along their course.
 * No timer runs here: each read through `requests` takes the steps that are due, and the last step
 * puts the title into the library. Changes go through `change`, which replaces the book, stores it
 * and announces it. On creation the library gets its request ids first, and then earlier arrivals
 * are played back into it.
 */
import type { RequestAsk, RequestTarget } from "../../source/contract/requests";
import type { Title } from "../../source/contract/titles";
import type { DemoFrame } from "../frame/DemoFrame";
import { readStored, writeStored } from "../frame/storedValues";
import { askAgain } from "./askAgain";
import { createArrivals } from "./createArrivals";
import { type DemoRequest, isSameTitle } from "./DemoRequest";
import { approved, stepped } from "./requestCourse";
import { seedRequests } from "./seedRequests";

/**
 * Both ranges start below the ids in `REQUESTABLE`, which begin at 910_001 and 820_001, so that a
 * library title isn't taken for a requestable one.
 */
const FIRST_TMDB_ID = 800_000;
const FIRST_TVDB_ID = 810_000;

/** Requests know titles by these. The ids that a title has stay. */
const giveRequestIds = (titles: Record<string, Title>) => {
  // Sorted, so that the same set of titles gets the same ids on every page and stored requests
  // still match.
  const ids = Object.keys(titles).sort();
  ids.forEach((id, place) => {
    const title = titles[id]!;
    const tmdb = String(FIRST_TMDB_ID + place);
    const tvdb = title.kind === "series" ? { tvdb: String(FIRST_TVDB_ID + place) } : {};
    // The title is spread last, which lets ids it already has win over the numbered ones.
    titles[id] = { tmdb, ...tvdb, ...title };
  });
};

/**
 * Raise this when the shape of a stored request changes: a book with another number is dropped and
 * the seeds are used.
 */
const STORE_VERSION = 3;
/** Those that were there from the start have lower ones. */
const FIRST_ID = 101;

type Book = { version: number; requests: DemoRequest[]; held: boolean };

/**
 * Gives null for a book that can't be used as a whole; a single request without a list of askers
 * is enough to discard it.
 */
const readBook = (key: string): Book | null => {
  const { version, requests, held = false } = readStored<Partial<Book>>(key) ?? {};
  if (version !== STORE_VERSION || !Array.isArray(requests)) return null;
  return requests.every(({ askers }) => Array.isArray(askers)) ? { version, requests, held } : null;
};

/** Everything that has been asked for. It outlives the page, and moves on whenever somebody looks. */
export const createRequestBook = (frame: DemoFrame) => {
  const { showcase, emit, isAdmin, user } = frame;
  giveRequestIds(frame.titles);
  const { libraryTitle, posterOf, arrive } = createArrivals(frame);
  const storeKey = showcase ? "velmoria-showcase-requests" : "velmoria-demo-requests";
  let book = readBook(storeKey) ?? { version: STORE_VERSION, requests: seedRequests(frame), held: false };
  // The library begins anew with each page.
  for (const request of book.requests) {
    // What has come can be less than what is asked for now. If season 2 came and 1 to 3 are
    // wanted, only season 2 is put back.
    if (request.arrived) arrive({ ...request, seasons: request.arrived.seasons });
    else if (request.state === "available") arrive(request);
  }

  // The new book is in place and stored before the event goes out, so a listener that reads at
  // once gets the new state.
  const change = (changes: Partial<Book>) => {
    book = { ...book, ...changes };
    writeStored(storeKey, book);
    emit("requests");
  };

  // The changed request moves to the end of the list.
  const put = (next: DemoRequest) => {
    change({ requests: [...book.requests.filter(({ id }) => id !== next.id), next] });
    return next;
  };

  const step = (request: DemoRequest) => stepped(request, arrive);

  /** Takes every step whose time has come, however long ago. */
  const caughtUp = (request: DemoRequest): DemoRequest =>
    (request.nextStepAt ?? Number.POSITIVE_INFINITY) <= Date.now() ? caughtUp(step(request)) : request;

  const requests = () => {
    const now = book.held ? book.requests : book.requests.map(caughtUp);
    // `caughtUp` returns the same object when nothing was due, so comparing identities avoids a
    // write and an event on every read. After a minute away, an approved request takes both steps
    // here, as the second is timed from the first one's due time and not from now.
    if (now.some((request, place) => request !== book.requests[place])) change({ requests: now });
    return book.requests;
  };

  const find = (target: RequestTarget, fourK: boolean) =>
    requests().find((request) => isSameTitle(request, target) && request.fourK === fourK);

  return {
    requests,
    find,
    libraryTitle,

    ask({ kind, tmdbId, tvdbId, title = "Untitled", year, fourK = false, ...wanted }: RequestAsk) {
      const target = { kind, tmdbId, tvdbId };
      // An empty list counts as no list, which for a show means all seasons.
      const seasons = wanted.seasons?.length
        ? [...new Set(wanted.seasons)].sort((one, other) => one - other)
        : undefined;
      const before = find(target, fourK);
      if (before) return put(askAgain(before, { user: user(), isAdmin: isAdmin(), seasons }));
      const at = new Date().toISOString();
      // The id is one above the highest in the book and at least 101: after 104 comes 105.
      const request: DemoRequest = {
        ...target,
        id: Math.max(FIRST_ID, ...book.requests.map(({ id }) => id + 1)),
        title,
        year: year ?? null,
        fourK,
        state: "requested",
        progress: null,
        itemId: null,
        poster: posterOf(target),
        ...(kind === "show" && (seasons ? { seasons } : { allSeasons: true })),
        askers: [{ ...user(), at }],
        createdAt: at,
        updatedAt: at,
      };
      return put(isAdmin() ? approved(request) : request);
    },

    /** Null for one that nobody waits for any more. */
    decide(id: number, approve: boolean, reason?: string) {
      const request = requests().find((one) => one.id === id);
      // Checked after catching up. Requests already granted, available or declined are left alone.
      if (request?.state !== "requested" && request?.state !== "failed") return null;
      const updatedAt = new Date().toISOString();
      return put(approve ? approved(request) : { ...request, state: "declined", reason, updatedAt });
    },

    /** From now on, requests move by `step` alone. */
    hold: () => change({ held: true }),
    // Moves each request that has a next step, due or not, by exactly one step. Those still
    // waiting for a decision have none and stay.
    step: () => change({ requests: book.requests.map((request) => (request.nextStepAt ? step(request) : request)) }),
  };
};

export type RequestBook = ReturnType<typeof createRequestBook>;
