/*
 * Breaks the app at several depths and checks what is left standing and which way leads back in.
 * The faults are answers of the wrong shape, components that throw and loaders that reject once.
 * Shown connects the router to Screen, and drawInApp supplies what surrounds them. Mocks are
 * restored after each test, but the screen memory, the hash and the health object are shared by
 * the whole file.
 */
import { act, fireEvent, render, screen } from "@testing-library/react";
import { type ComponentType, Suspense } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createScreenMemory } from "../navigation/history/createScreenMemory";
import { useRouter } from "../navigation/Router";
import { drawInApp } from "../navigation/testing/drawInApp";
import { connectivity } from "../platform/connectivity";
import type { Home } from "../source/contract/home";
import { title } from "../source/testing/titles";
import { lazyPart } from "../ui/boundary/lazyPart";
import { Portal, PortalHost, PortalLayer } from "../ui/overlays/Portal";
import { AppBoundary } from "./AppBoundary";
import { lazyScreen } from "./lazyScreen";
import { Screen } from "./Screen";
import { screenChunks } from "./screenChunks";

// Vitest hoists this above the imports, so modules that import startSource get the one that
// rejects.
vi.mock("./startSource", () => ({ startSource: () => Promise.reject(new Error("nothing to forget")) }));

// React tells of every fault that a boundary catches.
beforeEach(() => void vi.spyOn(console, "error").mockImplementation(() => {}));
afterEach(() => void vi.restoreAllMocks());

const memory = createScreenMemory();
const Shown = () => {
  const { background, depth } = useRouter();
  return <Screen route={background} depth={depth} memory={memory} person="ana" />;
};

/**
 * The async act also waits for the promises that a press sets going, such as forgetting the
 * answers before the retry.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole("button", { name })));

const home: Home = {
  heroIds: [],
  rows: [{ id: "mylist", title: "My List", kind: "posters", items: [{ titleId: "film" }] }],
};
const source = {
  getHome: async () => home,
  getTitles: async () => [title("film")],
  prefetchVersions: () => true,
};

test("a home that can't be drawn from what the device kept is loaded anew", async () => {
  // This home has no rows, so its screen throws. The store returns it for home's key alone and has
  // nothing for other queries.
  let kept: unknown = { heroIds: [], shelves: [] };
  const queryStore = {
    get: async (key: string) => (key.includes("|home|") ? kept : undefined),
    put: () => {},
    clear: async () => {
      kept = undefined;
    },
  };
  // The first request stays open, so the broken home from the device is what gets drawn. Try again
  // has to clear the store and ask a second time, which brings the good home.
  const getHome = vi.fn(source.getHome).mockReturnValueOnce(new Promise(() => {}));
  await drawInApp(<Shown />, { at: "#/", source: { ...source, getHome, queryStore } });
  expect(screen.getByTestId("screen-failed")).toBeTruthy();
  await press("Try again");
  expect(screen.getByTestId("row-mylist")).toBeTruthy();
});

test("a page that can't be drawn leads home", async () => {
  // With the chunk loaded beforehand, the details screen gets as far as throwing, and the
  // expectation doesn't meet the loading screen instead.
  await screenChunks.browse();
  // The cast gets the missing genres past the compiler, as a server's faulty answer would get past
  // it.
  const broken = { ...title("film"), genres: undefined as unknown as string[] };
  await drawInApp(<Shown />, {
    at: "#/title/film",
    source: { ...source, getTitle: async () => broken, getReviews: async () => [], getVersions: async () => [] },
  });
  expect(screen.getByTestId("screen-failed")).toBeTruthy();
  await press("Home");
  expect(screen.getByTestId("row-mylist")).toBeTruthy();
});

const Broken = () => {
  throw new Error("broken");
};

/**
 * React doesn't watch this object: a change shows only when something draws Fragile again, here
 * the next press.
 */
const health = { broken: false };
const Fragile = () => (health.broken ? <Broken /> : <p>{location.hash}</p>);

test("whatever fails outside a screen leaves a way back in", async () => {
  health.broken = true;
  location.hash = "#/movies";
  render(
    <AppBoundary>
      <Fragile />
    </AppBoundary>,
  );
  expect(screen.getByTestId("app-failed")).toBeTruthy();
  // Still broken, so the retry must end in the same message and not in an empty page. Once health
  // is mended, Home has to change the hash as well: "#/home" is expected, not the "#/movies" it
  // started from.
  await press("Try again");
  expect(screen.getByTestId("app-failed")).toBeTruthy();
  health.broken = false;
  await press("Home");
  expect(screen.getByText("#/home")).toBeTruthy();
});

// The broken portal comes first. If the layers shared one boundary, its fault would take the menu
// along; the layer's text must be exactly "menu".
test("what can't be drawn above a page leaves the page and the other layers", async () => {
  await drawInApp(
    <PortalHost>
      <p>page</p>
      <Portal>
        <Broken />
      </Portal>
      <Portal>menu</Portal>
      <PortalLayer />
    </PortalHost>,
  );
  expect(screen.getByText("page")).toBeTruthy();
  expect(screen.getByTestId("portal-layer").textContent).toBe("menu");
});

const There = () => <p>there</p>;
type Load = () => Promise<{ Shown: ComponentType }>;

test.each([
  ["page", (load: Load) => lazyScreen(load, (code) => code.Shown)],
  ["part", (load: Load) => lazyPart(load, "Shown")],
])("a %s whose code couldn't be fetched is there when it is next opened", async (_, make) => {
  // Only the first load fails; later ones bring There.
  const load = vi.fn<Load>(async () => ({ Shown: There })).mockRejectedValueOnce(new Error("offline"));
  const Later = make(load);
  const open = () =>
    drawInApp(
      <Suspense>
        <Later />
      </Suspense>,
    );
  const { unmount } = await open();
  expect(screen.queryByText("there")).toBeNull();
  unmount();
  // Later is made once, outside open, so both openings share it. A plain React.lazy keeps its
  // rejection for good and would fail here again, so the wrappers have to start a new load.
  await open();
  expect(await screen.findByText("there")).toBeTruthy();
});

test("a page whose code couldn't be fetched is there once the connection is back", async () => {
  const load = vi.fn<Load>(async () => ({ Shown: There })).mockRejectedValueOnce(new Error("offline"));
  const Later = lazyScreen(load, (code) => code.Shown);
  // Offline before the first drawing, so the failed load is explained by the missing connection.
  act(() => connectivity.setOnline(false));
  await drawInApp(
    <Suspense>
      <Later />
    </Suspense>,
  );
  expect(screen.getByText("It needs a connection the first time it opens.")).toBeTruthy();
  // Nothing is pressed or reopened: the change of connectivity alone has to make the screen load
  // again.
  act(() => connectivity.setOnline(true));
  expect(await screen.findByText("there")).toBeTruthy();
});
