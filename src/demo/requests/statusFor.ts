/*
 * Decides what a user is told about a title that may be held, asked for, or both. A held title
 * counts as being in the library unless a request for it is still open; otherwise the request
 * decides, and the answer depends on whose it is.
 */
import type { RequestStatus, RequestTarget } from "../../source/contract/requests";
import type { Title } from "../../source/contract/titles";
import { type DemoRequest, isMine, requestFor } from "./DemoRequest";

/** Only films come in 4K here. */
export const takesFourK = (kind: RequestTarget["kind"]) => kind === "film";

export const canBeAskedFor = ({ kind, tmdbId, tvdbId }: RequestTarget) =>
  (kind === "film" ? tmdbId : tvdbId) !== undefined;

const isSettled = ({ state }: DemoRequest) => state === "available" || state === "declined";

type Known = { userId: string; request?: DemoRequest; title?: Title };

/** Where a title stands for a user: in the library, asked for, or neither. */
export const statusFor = ({ kind }: RequestTarget, { userId, request, title }: Known): RequestStatus => {
  const librarySeasons = title?.seasons.map(({ number }) => number) ?? [];
  const known = { itemId: title?.id ?? null, request: null, librarySeasons, fourKOffered: takesFourK(kind) };
  // A request for seasons 2 and 3 isn't fulfilled while only 1 and 2 are held. One for a series
  // that names no seasons gives undefined, which counts as not fulfilled.
  const hasAll = kind === "film" || request?.seasons?.every((season) => librarySeasons.includes(season));
  const hasCome = request?.state === "requested" && hasAll;
  if (title && (!request || isSettled(request) || hasCome)) return { ...known, status: "library" };
  if (!request) return { ...known, status: "none" };
  return { ...known, status: isMine(request, userId) ? "mine" : "others", request: requestFor(request, userId) };
};
