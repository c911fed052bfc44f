import type { RequestTarget, TitleRequest } from "../../source/contract/requests";

type Asker = {
  id: string;
  name: string;
  at: string;
  /** Their account doesn't let them open the title that has come. */
  canOpen?: false;
};

/** A request as the demo keeps it. */
export type DemoRequest = Omit<TitleRequest, "requestedAt"> &
  RequestTarget & {
    askers: Asker[];
    createdAt: string;
    /** Why it was declined. */
    reason?: string;
    /** What has come of it, while more is waited for: these seasons, or all. */
    arrived?: Pick<TitleRequest, "seasons">;
    /** When it moves on by itself. */
    nextStepAt?: number;
  };

/** Whoever uses the demo has asked for this. */
export const EVERYBODY = "*";

const askerAmong = ({ askers }: DemoRequest, userId: string) =>
  askers.find(({ id }) => id === EVERYBODY || id === userId);

export const isMine = (request: DemoRequest, userId: string) => askerAmong(request, userId) !== undefined;

/** What members see of it. */
export const requestFor = (request: DemoRequest, userId: string): TitleRequest => {
  const { id, kind, title, year, fourK, state, progress, itemId, poster, updatedAt, seasons, allSeasons } = request;
  return {
    id,
    kind,
    title,
    year,
    fourK,
    state,
    progress,
    itemId,
    poster,
    updatedAt,
    ...(seasons && { seasons }),
    ...(allSeasons && { allSeasons }),
    requestedAt: askerAmong(request, userId)?.at,
  };
};

export const isSameTitle = (one: RequestTarget, other: RequestTarget) =>
  one.kind === other.kind &&
  ((other.tmdbId !== undefined && one.tmdbId === other.tmdbId) ||
    (other.tvdbId !== undefined && one.tvdbId === other.tvdbId));
