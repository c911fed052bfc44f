/*
 * Describes the query for a title's request status, keyed by the target's kind and ids and by
 * fourK.
 */
import type { RequestStatus, RequestTarget } from "../../../source/contract/requests";
import { query } from "../../../source/query/query";

/** Where a title stands; null for no title. */
export const requestStatusQuery = (target: RequestTarget | null, fourK = false) =>
  query<RequestStatus | null>({
    key: "request-status",
    deps: [target?.kind, target?.tmdbId, target?.tvdbId, fourK],
    ownAnswerOnly: true,
    // A null target gives null without asking the source.
    load: async (source) => target && source.getRequestStatus(target, { fourK }),
  });
