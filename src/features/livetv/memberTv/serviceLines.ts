import { ago } from "../../../lib/ago";
import { failureSentence } from "../../../lib/failureReason";
import { shortDate } from "../../../lib/shortDate";
import type { MemberTvState, MemberTvSummary, MemberTvTestResult } from "../../../source/contract/memberTv";
import { MEMBER_TV_WORDS as WORDS } from "./words";

export const troubled = (state: MemberTvState) => state !== "saved" && state !== "working";

export const serviceTitle = (serviceName: string | null) => serviceName?.trim() || WORDS.group;

export const personName = (name: string | null) => name?.trim() || WORDS.sharing.someone;

/** The day as it is written, whatever the time zone. */
export const expiryDate = (date: string) => {
  const month = Number(date.slice(5, 7));
  return month >= 1 && month <= 12 ? `${shortDate(date)}, ${Number(date.slice(0, 4))}` : date.slice(0, 10);
};

type Facts = Partial<Pick<MemberTvSummary, "channelCount" | "expiresAt" | "maxConnections" | "lastRefresh">>;

/** What is known of a service, a line each. */
export const factLines = (
  { channelCount = null, expiresAt = null, maxConnections = null, lastRefresh = null }: Facts,
  now = Date.now(),
) => {
  const refreshed = ago(lastRefresh, now);
  return [
    channelCount !== null && WORDS.channels(channelCount),
    expiresAt !== null && WORDS.expires(expiryDate(expiresAt)),
    maxConnections !== null && WORDS.streams(maxConnections),
    refreshed !== "" && WORDS.lastUpdated(refreshed),
  ].filter((line) => line !== false);
};

/** How one signs in to it, and as whom. */
export const whoLine = ({ kind, user }: Pick<MemberTvSummary, "kind" | "user">) =>
  [WORDS.kinds[kind], user].filter(Boolean).join(" · ");

/** What the server last ran into. A playlist's address in it would give the account's password away. */
export const troubleLine = (lastError: string) => failureSentence(new Error(lastError));

export const testLines = (result: MemberTvTestResult) => {
  const state = WORDS.states[result.state];
  if (troubled(result.state)) return { ok: false, lines: [state, result.error].filter((line) => line !== null) };
  const facts = factLines(result);
  return { ok: true, lines: facts.length ? facts : [state] };
};
