/*
 * Supplies two admin tabs as plain data: rows, lights, and the endpoints that their buttons call.
 * The Extensions route describes the tabs and names the source of each; the other routes fill them
 * or carry out an action. Requests are read and moved on through the RequestBook that is passed
 * in. The upkeep figures live in a small record that Scan and Clear write to and the Upkeep route
 * reads.
 */
import { REQUEST_LIGHTS } from "../../src/demo/administration/tabs/requestLights";
import { createMemory } from "../createMemory";
import { gameRows } from "../games/gameRequests";
import { bodyOf } from "../request/authorization";
import { Failure } from "../request/failures";
import { forAdministrators } from "../request/forAdministrators";
import type { Server } from "../Server";
import { findUser } from "../sessions/users";
import type { Stage } from "./requestCourse";
import type { Asked } from "./requestReplies";

/**
 * The tabs keep no requests of their own: they ask for the list each time and leave changes of
 * stage to move.
 */
type RequestBook = { requests: () => Asked[]; move: (request: Asked, stage: Stage) => void };

/**
 * Changed in place by the routes below. A start at 0 lies far more than SCAN_MS in the past, so no
 * scan is running at first.
 */
const upkeep = createMemory(() => ({ pages: 318, scanStartedAt: 0 }));

/**
 * A scan is nothing but time going by: its progress is the share of these 20 seconds that has
 * passed.
 */
const SCAN_MS = 20_000;

const requestRow = (request: Asked) => {
  const { id, userId, wanted, state, progress, fourK } = request;
  // Goes with both buttons; decide reads this id to find the request again.
  const body = { id };
  // Only waiting requests get buttons, in line with decide, which accepts no others.
  const isWaiting = state === "requested";
  return {
    id,
    title: wanted.title,
    meta: `${wanted.kind} · ${wanted.year} · asked for by ${findUser(userId)?.name}`,
    led: REQUEST_LIGHTS[state],
    chips: [state, ...(fourK ? ["4K"] : [])],
    progress: state === "downloading" ? progress : undefined,
    note: wanted.overview,
    actions: isWaiting
      ? [
          { id: "approve", label: "Approve", endpoint: "/Velmoria/Requests/Approve", body, tone: "primary" },
          {
            id: "decline",
            label: "Decline",
            endpoint: "/Velmoria/Requests/Decline",
            body,
            tone: "danger",
            confirm: `Decline "${wanted.title}"? Whoever asked for it will see that.`,
          },
        ]
      : [],
  };
};

/** Tabs that the plugin puts into the app's admin panel: what people ask for, and the server's upkeep. */
export const addAdminTabs = ({ app, state }: Server, { requests, move }: RequestBook) => {
  // Used by every route here, so that forAdministrators runs before each handler. A new route
  // needs it as well.
  const route = { config: { feature: "adminPanel" }, preHandler: forAdministrators } as const;
  const waiting = () => requests().filter((request) => request.state === "requested");

  // The badge adds up waiting requests and games. A sum of 0 becomes undefined, which JSON leaves
  // out, so no badge with a zero is sent.
  app.get("/Velmoria/Extensions", route, async () => ({
    contract: 1,
    adminTabs: [
      {
        id: "sources-requests",
        title: "Requests",
        source: "/Velmoria/Requests/All",
        view: "list",
        filters: [
          { id: "waiting", label: "Waiting" },
          { id: "all", label: "All" },
        ],
        poll: 10,
        badge: waiting().length + gameRows(state, false).length || undefined,
      },
      { id: "upkeep", title: "Upkeep", source: "/Velmoria/Upkeep", view: "tiles", poll: 5 },
    ],
  }));

  app.get("/Velmoria/Requests/All", route, async ({ fields }) => {
    // Any other filter, or none, means the waiting ones. The rows are reversed only after map has
    // made a new array, so the list that requests returned keeps its order.
    const isAll = fields.text("filter") === "all";
    return {
      rows: [...(isAll ? requests() : waiting()).map(requestRow).reverse(), ...gameRows(state, isAll)],
      empty: isAll ? "Nobody has asked for anything yet." : "No requests are waiting.",
    };
  });

  const decide = (path: string, stage: Stage, message: string) =>
    app.post(path, route, async (request) => {
      // Looks among the waiting ones only. If two administrators decide on the same request, the
      // second finds nothing and gets the 409, as does an unknown id.
      const asked = waiting().find(({ id }) => id === bodyOf(request).number("id"));
      if (!asked) throw new Failure(409, { message: "Somebody else has decided already." });
      move(asked, stage);
      return { ok: true, message };
    });
  decide("/Velmoria/Requests/Approve", { state: "approved" }, "Approved.");
  decide("/Velmoria/Requests/Decline", { state: "declined" }, "Declined.");

  app.get("/Velmoria/Upkeep", route, async () => {
    const { pages, scanStartedAt } = upkeep(state);
    // In percent: 5 seconds after the start, 100 * 5000 / 20000 = 25. It grows beyond 100 later,
    // but then isScanning is false and no progress is sent.
    const scanned = (100 * (Date.now() - scanStartedAt)) / SCAN_MS;
    const isScanning = scanned < 100;
    const cached = { label: "Pages kept", value: pages, sub: "so that home opens at once" };
    return {
      tiles: [{ label: "Titles", value: state.library.items.size, tone: "ok" }, cached],
      rows: [
        {
          id: "scan",
          title: "Library scan",
          led: isScanning ? "ok" : "off",
          progress: isScanning ? scanned : undefined,
          note: isScanning ? "Looking for new files." : "Runs every night at 3.",
          actions: [{ id: "start", label: "Scan now", endpoint: "/Velmoria/Upkeep/Scan" }],
        },
        {
          id: "cache",
          title: "Page cache",
          led: pages ? "ok" : "warn",
          actions: [
            {
              id: "clear",
              label: "Clear",
              endpoint: "/Velmoria/Upkeep/Clear",
              tone: "danger",
              confirm: "Clear the page cache? Pages open slowly until it has filled again.",
            },
          ],
        },
      ],
    };
  });

  app.post("/Velmoria/Upkeep/Scan", route, async () => {
    // A second start during a scan sets its progress back to 0.
    upkeep(state).scanStartedAt = Date.now();
    return { message: "The scan has begun." };
  });

  app.post("/Velmoria/Upkeep/Clear", route, async () => {
    // The next look at the upkeep then shows 0 pages and the cache's light at warn.
    upkeep(state).pages = 0;
    return {};
  });
};
