/*
 * Draws the request widgets and the user's requests page inside the app with a fake source, and
 * checks what can be read and pressed. Tests change what the source returns and then emit an
 * event, to see the screen read it anew. Texts are compared through `textContent`, which joins
 * neighbouring elements without a space, so expected strings look run together.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import type { MissingEpisode, RequestableTitle, RequestStatus, TitleRequest } from "../../source/contract/requests";
import { series, title } from "../../source/testing/titles";
import { RequestKeys } from "./buttons/RequestKeys";
import { MyRequestsPage } from "./mine/MyRequestsPage";
import { request } from "./testing/request";
import { MissingEpisodes } from "./widgets/MissingEpisodes";
import { NotOnServer } from "./widgets/NotOnServer";
import { TitleRequestKeys } from "./widgets/TitleRequestKeys";

const features = { requests: true, requestSearch: true };

const status = (more: Partial<RequestStatus> = {}): RequestStatus => ({
  status: "none",
  itemId: null,
  request: null,
  librarySeasons: [],
  fourKOffered: false,
  ...more,
});

/**
 * `queryAllByRole` gives an empty list when there are no buttons, where `getAllByRole` would
 * throw.
 */
const keys = () => screen.queryAllByRole("button").map((key) => key.textContent);
/**
 * The async `act` lets promises started by the click settle before the test goes on. `name` is the
 * accessible name, which can be longer than the text on the key.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole("button", { name })));

test("a key stays busy until it can say what came of it, and tells a failure", async () => {
  // Shared by both fakes, so a request that succeeds changes what the next status reading says.
  let asked: RequestStatus["status"] = "none";
  // The first press fails and later ones succeed with null, which by itself says nothing of where
  // the request stands.
  const requestTitle = vi
    .fn<() => Promise<TitleRequest | null>>()
    .mockRejectedValueOnce(new Error("Couldn't reach the server."))
    .mockImplementation(async () => {
      asked = "mine";
      return null;
    });
  const getRequestStatus = async () => status({ status: asked });
  const target = { kind: "film", tmdbId: 5 } as const;
  const { emit } = await drawInApp(<RequestKeys target={target} title="Ferry" year={0} />, {
    features,
    source: { getRequestStatus, requestTitle },
  });
  await press("Request");
  expect(screen.getByRole("alert").textContent).toBe("Couldn't reach the server.");
  await press("Request");
  // The key turns to "Requested" through the status read after this event, not through the answer
  // to the press.
  await act(async () => emit("requests"));
  expect(keys()).toEqual(["Requested"]);
  expect(screen.queryByRole("alert")).toBeNull();
  expect(requestTitle).toHaveBeenLastCalledWith(expect.objectContaining({ kind: "film", tmdbId: 5, title: "Ferry" }));
});

test("nothing is asked about a title without an id that others know it by", async () => {
  const getRequestStatus = vi.fn(async () => status());
  // "tt12" isn't a number that TMDB would know a film by, and the TVDB id doesn't help a film.
  const film = title("Film", { tmdb: "tt12", tvdb: "7" });
  await drawInApp(<TitleRequestKeys title={film} />, { features, source: { getRequestStatus } });
  expect(getRequestStatus).not.toHaveBeenCalled();
  // The mark shows that the widget has settled, so the status call isn't merely still to come.
  expect(screen.getByTestId("request-keys-settled")).toBeTruthy();
});

test("a film of the library can be asked for in 4K", async () => {
  // The same film answers "library" for the plain version and "none" for 4K, so one key is left.
  const getRequestStatus = async (_: object, { fourK = false } = {}) =>
    status({ status: fourK ? "none" : "library", fourKOffered: true });
  await drawInApp(<TitleRequestKeys title={title("Film", { tmdb: "5" })} />, {
    features,
    source: { getRequestStatus },
  });
  expect(keys()).toEqual(["Request in 4K"]);
});

test("a season lists what is still to come of it, and of seasons that the library has nothing of", async () => {
  const missing = (season: number, episode: number, more: Partial<MissingEpisode> = {}): MissingEpisode => ({
    season,
    episode,
    title: null,
    airDate: null,
    aired: false,
    ...more,
  });
  // Season 2 is among the library's seasons, so its gap doesn't belong under season 1; season 3
  // isn't, so it is listed. The list goes in backwards and must come out by season.
  const list = [missing(3, 1, { airDate: "2027-03-01" }), missing(2, 1), missing(1, 5, { aired: true, title: "Five" })];
  const seasons = [1, 2].map((number) => ({ id: `s${number}`, number, name: "", image: "", episodes: [] }));
  const show = series("Tide", { tvdb: "9", seasons });
  // Read at each status call, so assigning to it below acts like a change on the server.
  let state: TitleRequest["state"] = "approved";
  const source = {
    getRequestStatus: async () => status({ status: "mine", request: request({ state }) }),
    getMissingEpisodes: async () => list,
  };
  const { emit } = await drawInApp(<MissingEpisodes title={show} seasonNumber={1} />, { features, source });
  // An episode without a title is called by its number, "Episode 1".
  expect(screen.getByTestId("missing-episodes").textContent).toBe(
    "Not downloaded yetS01 · E05FiveAIREDS03 · E01Episode 1AIRS 2027-03-01",
  );
  state = "declined";
  await act(async () => emit());
  // The same episodes are still missing, but with the request declined they are no longer on their
  // way, so the list goes.
  expect(screen.queryByTestId("missing-episodes")).toBeNull();
});

test("a search offers what the server lacks, for the kind that is looked for", async () => {
  // The id is the length of the name, so "Ferry" gets 5, as in the address at the end of the test.
  const found = (name: string, more: Partial<RequestableTitle> = {}): RequestableTitle => ({
    kind: "film",
    tmdbId: name.length,
    tvdbId: null,
    title: name,
    year: 2023,
    overview: "",
    poster: null,
    itemId: null,
    inLibrary: false,
    requested: "none",
    ...more,
  });
  const searchRequestable = vi.fn(async () => [
    found("Ferry", { requested: "others" }),
    found("Held", { inLibrary: true }),
  ]);
  // Without its spaces this query is one letter, too short to ask the server about.
  const { redraw } = await drawInApp(<NotOnServer query=" f " scope="all" />, {
    features,
    source: { searchRequestable },
  });
  expect(searchRequestable).not.toHaveBeenCalled();
  await act(async () => redraw(<NotOnServer query=" ferry " scope="movies" />));
  // The query arrives trimmed, and the scope "movies" has become the kind "film".
  expect(searchRequestable).toHaveBeenCalledWith("ferry", "film");
  // The count is 1 because "Held" is in the library already.
  const row = screen.getByRole("group", { name: "Not on this server · 1" });
  fireEvent.click(within(row).getByRole("link", { name: "Ferry, not on this server" }));
  expect(row.textContent).toContain("REQUESTED");
  expect(location.hash).toBe("#/request/film/5");
});

test("the user's requests tell where they stand, and play once they are there", async () => {
  // The first and third requests keep the default title, kind and year from `request`.
  const requests = [
    request({ id: 1, seasons: [1, 3], state: "downloading", progress: 37.5 }),
    request({ id: 2, kind: "film", title: "Ferry", year: null, fourK: true, state: "available", itemId: "ferry" }),
    request({ id: 3, state: "available", allSeasons: true }),
  ];
  await drawInApp(<MyRequestsPage />, { features, source: { getMyRequests: async () => requests } });
  // 37.5 is shown rounded down, a null year leaves no gap, and the third request is available but
  // has no item id, so it says "Ready soon" and offers no key.
  expect(screen.getAllByTestId("my-request").map((row) => row.textContent)).toEqual([
    "The Long TideSHOW · 2021 · SEASONS 1, 3Downloading 37%",
    "FerryFILM · 4KAvailablePlay",
    "The Long TideSHOW · 2021 · ALL SEASONSReady soon",
  ]);
  // The key reads "Play" but is named "Play Ferry"; the address it opens uses the item id "ferry".
  await press("Play Ferry");
  expect(location.hash).toBe("#/play/ferry");
});
