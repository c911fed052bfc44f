import { act, fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { EMBED_ORIGIN } from "../../lib/outsideLinks";
import { useRouter } from "../../navigation/Router";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { series } from "../../source/testing/titles";
import { ContinueCard } from "../ContinueCard";
import { PosterCard } from "../PosterCard";
import { episode } from "../testing/episodes";
import { HoverPreviewProvider } from "./HoverPreviewProvider";
import { setTrailersAllowed } from "./trailerConsent";

// Tests load nothing from elsewhere: an empty frame, whose origin reads "null", stands for the video service's.
vi.mock("../../lib/outsideLinks", () => ({ EMBED_ORIGIN: "null" }));
vi.mock("./youtube", async (original) => ({
  ...(await original<typeof import("./youtube")>()),
  embedAddress: () => "about:blank",
}));

const show = series("show", { name: "Ashgrove", nextEpisode: episode(1, 4) });
const trailer = { id: "yt:abcdefghijk", name: "", image: "", durationSec: 60 };
const getTrailer = vi.fn(async () => trailer);
const open = vi.fn();

const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const rest = async (card = screen.getByRole("link", { name: /Ashgrove/ })) => {
  fireEvent.pointerEnter(card, { pointerType: "mouse" });
  await wait(550);
  await act(() => vi.dynamicImportSettled());
};
const drawCard = (card = <PosterCard title={show} width={150} onPress={open} />) =>
  drawInApp(<HoverPreviewProvider>{card}</HoverPreviewProvider>, { source: { getTrailer } });

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "Date"] });
  vi.spyOn(HTMLElement.prototype, "offsetHeight", "get").mockReturnValue(360);
  vi.spyOn(Element.prototype, "animate").mockReturnValue({ cancel: () => {} } as Animation);
  return () => {
    setTrailersAllowed(false);
    vi.useRealTimers();
  };
});

test("the preview of a begun episode goes on with that one", async () => {
  const progress = { positionSec: 60, durationSec: 600, label: "S1 · E2", episodeId: "s1e2" };
  await drawCard(<ContinueCard title={show} progress={progress} width={290} onPress={open} />);
  await rest();
  await act(async () => fireEvent.click(screen.getByRole("button", { name: "Resume" })));
  expect(location.hash).toBe("#/play/show/s1e2");
  expect(screen.queryByTestId("hover-preview")).toBeNull();
});

test("without the user's consent nothing comes from the video service", async () => {
  await drawCard();
  await rest();
  expect(screen.getByTestId("hover-preview")).toBeTruthy();
  expect(document.querySelector("iframe")).toBeNull();
  expect(document.head.querySelector("link[rel=preconnect]")).toBeNull();
});

const tell = (message: object, origin = EMBED_ORIGIN) => {
  const source = document.querySelector("iframe")!.contentWindow;
  act(() => void dispatchEvent(new MessageEvent("message", { data: JSON.stringify(message), source, origin })));
};
const playing = { event: "onStateChange", info: 1 };

test("a trailer shows once it plays, 2.5 s after the hover began", async () => {
  setTrailersAllowed(true);
  await drawCard();
  await rest();
  tell(playing, "https://elsewhere.example");
  await wait(3000 - 550);
  expect(screen.queryByTestId("preview-sound")).toBeNull();
  tell({ info: { playerState: 1 } });
  await wait(499);
  expect(screen.queryByTestId("preview-sound")).toBeNull();
  await wait(1);
  expect(screen.getByRole("button", { name: "Trailer sound on" })).toBeTruthy();
  tell({ event: "onError" });
  expect(document.querySelector("iframe")).toBeNull();
  expect(screen.queryByTestId("preview-sound")).toBeNull();
});

const Redirect = () => {
  const { navigate } = useRouter();
  return <PosterCard title={show} width={150} onPress={() => navigate({ name: "search", query: "" })} />;
};

test("a card that a new page puts under the mouse has no preview until the mouse moves", async () => {
  await drawCard(<Redirect />);
  await act(async () => fireEvent.click(screen.getByRole("link", { name: "Ashgrove" })));
  await rest();
  expect(screen.queryByTestId("hover-preview")).toBeNull();
  fireEvent.pointerMove(document.body, { clientX: 10, clientY: 10 });
  await wait(550);
  expect(screen.getByTestId("hover-preview")).toBeTruthy();
});

test("a card that a press brings under the mouse has no preview until the mouse moves", async () => {
  await drawCard();
  fireEvent.pointerMove(document.body, { clientX: 5, clientY: 5 });
  fireEvent.pointerDown(document.body);
  await rest();
  expect(screen.queryByTestId("hover-preview")).toBeNull();
  fireEvent.pointerMove(document.body, { clientX: 10, clientY: 10 });
  await wait(550);
  expect(screen.getByTestId("hover-preview")).toBeTruthy();
});

test("an arrow key puts the preview away before it moves the focus", async () => {
  await drawCard();
  await rest();
  const found = vi.fn(() => document.querySelector("[role=dialog]"));
  window.addEventListener("keydown", found, { once: true });
  fireEvent.keyDown(document.body, { key: "ArrowRight" });
  expect(found).toHaveReturnedWith(null);
});
