/*
 * Shows the film and show requests of the request book as one tab and carries out the decisions
 * made there. view sorts and filters the requests and has rowOf turn each into a row, whose
 * buttons come from decisions; a pressed button returns its body to act, which checks it before it
 * touches the book. The reason codes and the image address are written in one place and read in
 * another, so both ends have to agree.
 */
import { ago } from "../../../lib/ago";
import type { ActionResult } from "../../../source/contract/extensions";
import type { RequestState } from "../../../source/contract/requests";
import type { DemoFrame } from "../../frame/DemoFrame";
import type { RequestBook } from "../../requests/createRequestBook";
import type { DemoRequest } from "../../requests/DemoRequest";
import { line } from "./line";
import type { PluginTabs } from "./PluginTabs";
import { filtered, type RequestFilter, requestsTab } from "./requestFilters";
import { REQUEST_LIGHTS } from "./requestLights";

const BASE = "/Velmoria/Requests/ext/";
/**
 * Takes the item id out of the address that rowOf writes:
 * /Velmoria/Image/abc-1/Primary?fillWidth=160 gives abc-1. The pattern is open at its end to let
 * the query follow.
 */
const PICTURE = /^\/Velmoria\/Image\/([A-Za-z\d-]+)\/Primary/;

/**
 * The order matters for the last entry, which filtered uses when the wanted filter is unknown or
 * missing.
 */
const FILTERS: readonly RequestFilter<RequestState>[] = [
  { id: "waiting", label: "Waiting", states: ["requested"], empty: "No requests waiting." },
  { id: "active", label: "On the way", states: ["approved", "downloading"], empty: "Nothing is on its way." },
  { id: "problems", label: "Problems", states: ["failed"], empty: "No problems." },
  { id: "finished", label: "Finished", states: ["available", "declined"], empty: "Nothing finished yet." },
  { id: "all", label: "All", empty: "No requests yet." },
];

/**
 * The keys are the codes sent by the decline buttons, and the texts are what act passes on to the
 * book. A button with a new code needs its entry here, or act refuses it.
 */
const REASONS: Readonly<Record<string, string>> = {
  unavailable: "Not available.",
  "have-it": "Already in the library.",
};

const MOST_NAMES = 3;

const namesOf = (askers: DemoRequest["askers"]) => {
  const names = askers.map(({ name }) => name);
  const shown = names.slice(0, MOST_NAMES).join(", ");
  // Five askers give three names "and 2 more"; exactly three are listed in full.
  return names.length > MOST_NAMES ? `${shown} and ${names.length - MOST_NAMES} more` : shown;
};

/**
 * All six texts are built before the state picks one, so each has to cope with a request of any
 * state, for instance one without progress.
 */
const noteOf = ({ state, progress, itemId }: DemoRequest) =>
  ({
    requested: "Waiting for approval",
    approved: "Approved: on its way",
    downloading: `Downloading ${progress ?? 0}%`,
    available: itemId ? "Available" : "Available: the library hasn't found it yet",
    declined: "Declined",
    failed: "Failed",
  })[state];

const seasonsOf = ({ seasons = [] }: DemoRequest) => {
  // An empty or missing list means the whole show, not that nothing was asked for.
  if (seasons.length === 0) return "All seasons";
  return seasons.length === 1 ? `Season ${seasons[0]}` : `Seasons ${seasons.join(", ")}`;
};

const decisions = ({ id, state }: DemoRequest, title: string) => {
  // Without a reason the body has no such key at all, which act takes as a plain decline.
  const decline = (reason?: string) => ({
    endpoint: `${BASE}decline`,
    body: { id, ...(reason && { reason }) },
    confirm: `Decline ${title}? Whoever asked sees it as declined.`,
  });
  return [
    {
      id: "approve",
      label: state === "failed" ? "Try again" : "Approve",
      endpoint: `${BASE}approve`,
      body: { id },
      tone: "primary",
    },
    { id: "decline-unavailable", label: "Decline: not available", ...decline("unavailable") },
    { id: "decline-have-it", label: "Decline: already have it", ...decline("have-it") },
    { id: "decline", label: "Decline", ...decline(), tone: "danger" },
  ];
};

const rowOf = (request: DemoRequest) => {
  const { id, kind, title: name, year, state, fourK, askers, createdAt, reason, progress, itemId } = request;
  const title = year ? `${name} (${year})` : name;
  // Compares with false strictly, so an asker whose access isn't known doesn't count as shut out.
  // Until there is an item id, nobody does.
  const shutOut = itemId ? askers.filter(({ canOpen }) => canOpen === false) : [];
  // A failed request can be decided again: it gets the same buttons as a new one, with "Approve"
  // reading "Try again".
  const isOpen = state === "requested" || state === "failed";
  // Made for each row, but used below only if there is an item id to open.
  const page = { id: "open", label: "Title page", open: `title/${itemId}` };
  return {
    id,
    title,
    meta: line(
      kind === "film" ? "Film" : "Show",
      kind === "show" && seasonsOf(request),
      fourK && "4K",
      `Asked by ${namesOf(askers)}`,
      ago(createdAt),
    ),
    led: shutOut.length > 0 ? "warn" : REQUEST_LIGHTS[state],
    note: line(noteOf(request), reason, shutOut.length > 0 && `Can't open it: ${namesOf(shutOut)}`),
    ...(state === "downloading" && { progress: progress ?? 0 }),
    ...(itemId && { image: `/Velmoria/Image/${itemId}/Primary?fillWidth=160` }),
    actions: isOpen ? decisions(request, title) : itemId ? [page] : [],
  };
};

/** Where administrators decide what comes into the library. */
export const createMockRequestsTab = ({ titles }: Pick<DemoFrame, "titles">, book: RequestBook): PluginTabs => ({
  base: BASE,

  tabs: () => [
    {
      id: "companion-requests",
      title: "Film & show requests",
      source: `${BASE}requests`,
      poll: 15,
      ...requestsTab(FILTERS, book.requests().filter(({ state }) => state === "requested").length),
    },
  ],

  view(name, filter) {
    if (name !== "requests") return undefined;
    // Sorting works in place, so it is done on a copy to leave the book's array in its order.
    // Comparing createdAt as text gives the order in time as long as all are written in one ISO
    // form; at equal times the higher id comes first.
    const newestFirst = [...book.requests()].sort(
      (one, other) => other.createdAt.localeCompare(one.createdAt) || other.id - one.id,
    );
    return filtered(FILTERS, filter, newestFirst, rowOf);
  },

  act(name, { id, reason }): ActionResult | undefined {
    if (name !== "approve" && name !== "decline") return undefined;
    // The body is untyped, so the id is checked here: 0, -1, 2.5 and the text "7" are all refused.
    if (!Number.isInteger(id) || Number(id) <= 0) return { ok: false, message: "There's no such request." };
    const approves = name === "approve";
    const why = reason === undefined ? undefined : REASONS[String(reason)];
    // Concerns declining alone; an approval goes through whatever reason came with it.
    if (!approves && reason !== undefined && !why) return { ok: false, message: "That isn't one of the reasons." };
    // The one step that changes the book, so it comes after the checks. A falsy answer is told as
    // a request that was already decided.
    if (!book.decide(Number(id), approves, why)) return { ok: false, message: "That request was already decided." };
    return { ok: true, message: approves ? "Approved: it's on its way." : "Declined." };
  },

  picture: (address) => titles[PICTURE.exec(address)?.[1] ?? ""]?.poster,
});
