/*
 * Presents the game book as three tabs for administrators: a status, the requests and the sources.
 * The tabs name addresses under one base, and what follows that base comes back as the name given
 * to view or act. Actions change the book and return just a message; the counts and rows are read
 * from the book again at the next call, so nothing is cached here.
 */
import { ACTIVE_JOB, hasFailed } from "../../../features/games/tiles/jobTexts";
import type { ActionResult } from "../../../source/contract/extensions";
import type { GameJobState } from "../../../source/contract/games";
import type { DemoFrame } from "../../frame/DemoFrame";
import type { GameBook } from "../../games/createGameBook";
import { catalogGame } from "../../games/gameRecords";
import { gameTitle } from "../../games/gameTitles";
import { gameRow } from "./gameRows";
import { sourceRows, testSource } from "./gameSources";
import type { PluginTabs } from "./PluginTabs";
import { filtered, type RequestFilter, requestsTab } from "./requestFilters";

const BASE = "/Velmoria/Sources/ext/";

/**
 * "all" has to stay last, because filtered falls back to the last entry for an unknown or missing
 * filter. requestsTab names "waiting" and "all" as its defaults, so those two ids can't be renamed
 * here alone. A state that no list mentions would show up under "All" only.
 */
const FILTERS: readonly RequestFilter<GameJobState>[] = [
  { id: "waiting", label: "Waiting", states: ["requested"], empty: "No requests waiting." },
  {
    id: "active",
    label: "On the way",
    states: ["searching", "downloading", "importing"],
    empty: "Nothing is on its way.",
  },
  { id: "problems", label: "Problems", states: ["failed", "not-found"], empty: "No problems." },
  { id: "finished", label: "Finished", states: ["done", "denied", "cancelled"], empty: "Nothing finished yet." },
  { id: "all", label: "All", empty: "No requests yet." },
];

const CLEAR =
  "Remove the finished, failed, turned-down and cancelled requests from the list? The games stay in the library.";

/** How the games' plugin is, what people ask it for, and where it looks. */
export const createMockGameTabs = ({ art }: Pick<DemoFrame, "art">, book: GameBook): PluginTabs => {
  const waiting = () => book.jobs().filter(({ state }) => state === "requested").length;

  const status = () => {
    const jobs = book.jobs();
    const problems = jobs.filter(hasFailed).length;
    // Has to include the requested jobs, since the "Games on the way" tile subtracts waiting()
    // from it: 5 active with 2 waiting shows 3.
    const active = jobs.filter(({ state }) => ACTIVE_JOB.has(state)).length;
    // Whatever isn't active counts as finished, so 9 jobs with 5 active put "4 in the list" on the
    // row that offers to clear them.
    const finished = jobs.length - active;
    const mode = book.settings().mode === "approval" ? "members ask, an admin decides" : "anyone can get games";
    const clear = { id: "clear", label: "Clear finished", endpoint: `${BASE}requests/clear`, body: {}, confirm: CLEAR };
    return {
      tiles: [
        { label: "Requests waiting", value: waiting(), ...(waiting() > 0 && { tone: "warn" }) },
        { label: "Games on the way", value: active - waiting() },
        { label: "Problems", value: problems, sub: "Failed or not found", ...(problems > 0 && { tone: "bad" }) },
        { label: "Disk free", value: "189.0 GB", sub: "of 392.0 GB · 30.0 GB kept free" },
      ],
      rows: [
        { id: "get", title: "Get games", meta: `On · ${mode}`, led: "ok" },
        { id: "example", title: "Example source", meta: "Working", led: "ok" },
        { id: "backup", title: "Backup source", meta: "Paused", led: "warn" },
        ...(finished > 0
          ? [
              {
                id: "finished",
                title: "Finished requests",
                meta: `${finished} in the list`,
                led: "off",
                actions: [clear],
              },
            ]
          : []),
      ],
    };
  };

  // The keys are what follows the base in an endpoint, and have to match those that gameRow and
  // the clear button build. The functions are run for their effect on the book; the text is what
  // the administrator then reads.
  const actions: Readonly<Record<string, (id: string) => string>> = {
    "requests/approve": (id) => {
      book.decide(id, true);
      return "Approved: it's on its way.";
    },
    "requests/decline": (id) => {
      book.decide(id, false);
      return "Turned down.";
    },
    "requests/cancel": (id) => {
      book.cancel(id);
      return "Cancelled.";
    },
    "requests/retry": (id) => {
      book.retry(id);
      return "Trying again.";
    },
    "requests/clear": () => `Cleared ${book.clearFinished()} from the list. The games stay in the library.`,
  };

  return {
    base: BASE,

    // Built on each call, because the badge and the filter the tab opens on depend on how many
    // requests wait at that moment.
    tabs: () => [
      { id: "sources-status", title: "Status", source: `${BASE}status`, view: "tiles", poll: 15 },
      {
        id: "sources-requests",
        title: "Requests",
        source: `${BASE}requests`,
        poll: 5,
        ...requestsTab(FILTERS, waiting()),
      },
      {
        id: "sources-list",
        title: "Sources",
        source: `${BASE}sources`,
        view: "list",
        poll: 30,
        filters: [
          { id: "all", label: "All" },
          { id: "working", label: "Working" },
        ],
      },
    ],

    view(name, filter) {
      if (name === "status") return status();
      if (name === "requests") return filtered(FILTERS, filter, book.jobs(), (job) => gameRow(job, BASE));
      if (name !== "sources") return undefined;
      // Any filter other than "working", or none, lists all the sources.
      return { rows: sourceRows(BASE, filter === "working"), empty: "No working sources." };
    },

    act(name, { id = "" }): ActionResult | Promise<ActionResult> | undefined {
      // Handled before the table, because a test answers later and may fail, while an action from
      // the table is reported as ok once it returns.
      if (name === "sources/test") return testSource(String(id));
      const message = actions[name]?.(String(id));
      // An unlisted name has to stay undefined instead of becoming a failed result, since that is
      // how a caller learns there is no such action.
      return message === undefined ? undefined : { ok: true, message };
    },

    // Reads back the id that gameRow put into the image address: one ending in cover_big/1234.jpg
    // looks up game 1234.
    picture: (address) => catalogGame(art, gameTitle(Number(/(\d+)\.jpg$/.exec(address)?.[1]))).cover,
  };
};
