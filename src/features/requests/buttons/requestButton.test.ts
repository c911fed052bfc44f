/*
 * Checks which button a title gets for a given request status, and the helpers that order seasons
 * and word a request's state. The cases are tables of a status, the known seasons and the expected
 * button, run through `requestKeys` as an ordinary user. The administrator and the 4K copy have
 * tests of their own. Small builders make the statuses and the expected buttons, so that a case
 * names only what matters to it.
 */
import { expect, test } from "vitest";
import type { RequestStatus } from "../../../source/contract/requests";
import { request } from "../testing/request";
import { requestKeys } from "./requestButton";
import { canPlayRequest, requestStateLabel } from "./requestStateLabel";
import { defaultPick, orderSeasons } from "./seasonChoice";

/**
 * Starts from an empty library, no request and no 4K offer; `more` overrides any of these.
 */
const status = (name: RequestStatus["status"], more: Partial<RequestStatus> = {}): RequestStatus => ({
  status: name,
  itemId: null,
  request: null,
  librarySeasons: [],
  fourKOffered: false,
  ...more,
});

const hidden = { kind: "hidden" };
const asked = (label: string) => ({ kind: "asked", label });
/**
 * `seasons` is what the picker would show, and null means that a press sends at once.
 * `defaultSeasons` is then what is sent, where an empty list stands for the whole title.
 */
const offer = (seasons: number[] | null, defaultSeasons: number[] = [], label = "Request") => ({
  kind: "request",
  label,
  seasons,
  defaultSeasons,
});

test.each([
  ["a film on the server", status("library"), null, hidden],
  ["a film that nobody has asked for", status("none"), null, offer(null)],
  [
    "a film that somebody else has asked for",
    status("others", { request: request({ kind: "film" }) }),
    null,
    offer(null),
  ],
  ["a film that was asked for", status("mine", { request: request({ state: "approved" }) }), null, asked("Approved")],
])("%s", (_, given, seasons, main) => {
  expect(requestKeys(given, null, { kind: "film", seasons, isAdmin: false }).main).toEqual(main);
});

/**
 * A live request takes its seasons out of the offer, and one for all seasons takes out every known
 * one. The declined one takes out none.
 */
const whole = request({ allSeasons: true });
const part = request({ seasons: [1, 2] });
const declined = request({ state: "declined", seasons: [1, 2] });

// Take the rest of one's own request: of seasons 1 to 4 the server has 1 and the request brings 1
// and 2, so 3 and 4 are left to offer, with 3 picked first.
test.each([
  ["a whole show, while its seasons aren't known", status("none"), null, offer(null)],
  ["what the server lacks", status("library", { librarySeasons: [1, 2] }), [1, 2, 3, 0], offer([3, 0], [3])],
  ["the specials alone", status("library", { librarySeasons: [1] }), [0, 1], offer([0], [0])],
  ["nothing once all is there", status("library", { librarySeasons: [1, 2] }), [1, 2], hidden],
  [
    "the rest of one's own request",
    status("mine", { request: part, librarySeasons: [1] }),
    [1, 2, 3, 4],
    offer([3, 4], [3], "Request more"),
  ],
  ["no rest of a request for all", status("mine", { request: whole }), [1, 2], asked("Requested")],
  ["what somebody else has asked for", status("others", { request: part }), [1, 2], offer(null, [1, 2])],
  ["all that somebody else has asked for", status("others", { request: whole }), [1, 2], offer(null)],
  ["nothing after a refusal", status("mine", { request: declined }), [1, 2], { ...asked("Declined"), isRefused: true }],
])("a show offers %s", (_, given, seasons, main) => {
  expect(requestKeys(given, null, { kind: "show", seasons, isAdmin: false }).main).toEqual(main);
});

// The refused request covers 1 and 2 but brings nothing, so only season 1 in the library is left
// out and 2 and 3 are offered. With all three there, no choice is left, yet the administrator can
// still ask again.
test("an administrator can ask again for what was refused, whoever asked", () => {
  const admin = { kind: "show", seasons: [1, 2, 3], isAdmin: true } as const;
  const refused = status("others", { request: declined, librarySeasons: [1] });
  expect(requestKeys(refused, null, admin).main).toEqual(offer([2, 3], [2], "Request again"));
  const complete = { ...refused, librarySeasons: [1, 2, 3] };
  expect(requestKeys(complete, null, admin).main).toEqual(offer(null, [], "Request again"));
});

// The main status decides whether there is a 4K button, and the 4K status what it says. Without
// `fourKOffered`, or without a main status, it stays hidden even though the 4K status alone would
// allow an offer.
test("a 4K copy can be asked for where the server takes that", () => {
  const film = { kind: "film", seasons: null, isAdmin: false } as const;
  expect(requestKeys(status("library", { fourKOffered: true }), status("none"), film)).toEqual({
    main: hidden,
    fourK: offer(null),
  });
  expect(requestKeys(status("library"), status("none"), film).fourK).toEqual(hidden);
  expect(requestKeys(null, status("none"), film).fourK).toEqual(hidden);
});

// Ordering drops the second 2, the negative number and the fraction. The pick is 1 out of [3, 1,
// 0] but 4 out of [4, 3], and the specials are picked only where they stand alone.
test("seasons come in order, the specials last, and the first of them is chosen", () => {
  expect(orderSeasons([3, 1, 0, 2, 2, -1, 1.5])).toEqual([1, 2, 3, 0]);
  expect([[3, 1, 0], [4, 3], [0], []].map(defaultPick)).toEqual([[1], [4], [0], []]);
});

// Progress is rounded down, so 99.7 doesn't read as 100, and an unknown one counts as 0. An
// available request without an `itemId` can't be played yet.
test.each([
  [{ state: "downloading", progress: 99.7 }, "Downloading 99%", false],
  [{ state: "downloading", progress: null }, "Downloading 0%", false],
  [{ state: "available", itemId: "a" }, "Available", true],
  [{ state: "available" }, "Ready soon", false],
] as const)("%j reads %s", (more, label, canPlay) => {
  expect([requestStateLabel(request(more)), canPlayRequest(request(more))]).toEqual([label, canPlay]);
});
