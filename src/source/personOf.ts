import type { SessionSummary } from "./contract/session";

/** Names who is signed in, and where. A new client, avatar or right leaves it the same. */
export const personOf = (session: Pick<SessionSummary, "server" | "userId"> | null) =>
  session && `${session.server}|${session.userId}`;
