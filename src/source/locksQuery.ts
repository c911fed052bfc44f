import { query } from "./query/query";

/** Which settings the administrator has fixed for the signed-in user. */
export const locksQuery = query({ key: "locks", load: (source) => source.getLocks() });
