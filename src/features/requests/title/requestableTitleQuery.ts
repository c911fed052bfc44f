import type { RequestableTitleDetails, RequestTarget } from "../../../source/contract/requests";
import { query } from "../../../source/query/query";

/** What the request service knows of a title; null for no title. */
export const requestableTitleQuery = (target: RequestTarget | null) =>
  query<RequestableTitleDetails | null>({
    key: "requestable-title",
    deps: [target?.kind, target?.tmdbId, target?.tvdbId],
    ownAnswerOnly: true,
    load: async (source) => target && source.getRequestableTitle(target.kind, target),
  });
