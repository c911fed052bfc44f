/*
 * Turns a game job into a row of the requests tab. gameRow puts the row together and takes the
 * buttons that fit the job's state from actionsOf; their endpoints begin with the caller's base,
 * which leads them back to the actions of createMockGameTabs.
 */
import { jobLabel } from "../../../features/games/tiles/jobTexts";
import { ago } from "../../../lib/ago";
import { formatSize } from "../../../lib/formatSize";
import type { GameJob } from "../../../source/contract/games";
import { line } from "./line";

/**
 * States left out, such as "searching" and "done", get "ok" in gameRow.
 */
const LIGHTS: Partial<Record<GameJob["state"], string>> = {
  requested: "warn",
  failed: "bad",
  "not-found": "bad",
  denied: "off",
  cancelled: "off",
};

const actionsOf = ({ id, state, name }: GameJob, base: string) => {
  // `what` is both the button's id and the end of its endpoint, so it has to match a "requests/"
  // key in createMockGameTabs.
  const call = (what: string, label: string, more: object = {}) => ({
    id: what,
    label,
    endpoint: `${base}requests/${what}`,
    body: { id },
    ...more,
  });
  switch (state) {
    case "requested":
      return [
        call("approve", "Approve", { tone: "primary" }),
        call("decline", "Turn down", { confirm: `Turn down ${name}? It can't be approved afterwards.` }),
      ];
    case "searching":
    case "downloading":
    case "importing":
      return [call("cancel", "Cancel", { confirm: `Stop getting ${name}?`, tone: "danger" })];
    case "failed":
    case "not-found":
    case "cancelled":
      return [call("retry", "Try again")];
    // "done" and "denied" end here, so their rows offer the game page alone.
    default:
      return [];
  }
};

/** What somebody has asked for, and what can be done with it now. */
export const gameRow = (job: GameJob, base: string) => {
  // Progress is a share of 1 here and a percentage in the row: 0.42 becomes 42.
  const { id, igdbId, name, platform, user, state, progress = 0, release, updatedAt } = job;
  return {
    id,
    title: name,
    meta: line(platform.name, user?.name, ago(updatedAt)),
    led: LIGHTS[state] ?? "ok",
    note: state === "done" ? "In the library" : jobLabel(job),
    ...((state === "downloading" || state === "importing") && { progress: Math.round(progress * 100) }),
    image: `/Velmoria/games/igdb/image/cover_big/${igdbId}.jpg`,
    ...(release && {
      chips: [release.title, formatSize(release.size), release.source, ...(release.cached ? ["Cached"] : [])],
    }),
    actions: [...actionsOf(job, base), { id: "game", label: "Game page", open: `game/${igdbId}` }],
  };
};
