import type { MemberTvSourceSpec, MemberTvSummary, MemberTvTestResult } from "../../source/contract/memberTv";

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

export const dateAfter = (from: number, days: number) => new Date(from + days * DAY).toISOString();

/** A name that others can't read, but its owner knows again. */
const masked = (userName: string) => {
  const letters = [...userName];
  return letters.length > 3 ? `${letters[0]}•••${letters.at(-1)}` : "•••";
};

/** A service that was only just saved: nobody has tried it yet. */
export const savedService = (spec: MemberTvSourceSpec, serviceName: string | null): MemberTvSummary => ({
  kind: spec.kind,
  user: spec.kind === "signIn" ? masked(spec.userName) : null,
  state: "saved",
  expiresAt: null,
  maxConnections: null,
  lastRefresh: null,
  channelCount: null,
  lastError: null,
  savedAt: new Date().toISOString(),
  serviceName,
});

export const testedService = (now: number): MemberTvTestResult => ({
  state: "working",
  channelCount: 3,
  expiresAt: dateAfter(now, 365),
  maxConnections: 1,
  error: null,
});

/** The one that somebody has who opens the demo. */
export const firstService = (now: number): MemberTvSummary => {
  const { error, ...working } = testedService(now);
  return {
    kind: "playlist",
    user: masked("demo"),
    ...working,
    lastRefresh: new Date(now - 2 * HOUR).toISOString(),
    lastError: error,
    savedAt: dateAfter(now, -30),
    serviceName: null,
  };
};
