/*
 * Draws the cards through drawInApp and checks what they give to people and screen readers: the
 * link's name, its text, its focus and the address a press leads to. The titles, the progress and
 * the press mock below are shared by the tests, so a change to one of them can alter the expected
 * texts in several places. Two tests also look past the card itself, at the warming of versions
 * and at the focus kept between visits.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import type { ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../navigation/testing/drawInApp";
import { defaultSettings } from "../source/defaultSettings";
import { series, title } from "../source/testing/titles";
import { versionWarming } from "../source/warming/instances";
import { createVisit } from "../ui/visit/createVisit";
import { VisitContext } from "../ui/visit/visitContext";
import { CardPressable } from "./CardPressable";
import { ContinueCard } from "./ContinueCard";
import { LandscapeCard } from "./LandscapeCard";
import { ContextMenuProvider } from "./menu/ContextMenuProvider";
import { PosterCard } from "./PosterCard";
import { episode } from "./testing/episodes";
import { useOpenTitle } from "./useOpenTitle";

const press = vi.fn();
const show = series("show", { name: "Ashgrove", year: 2023, genres: ["Drama", "Mystery", "Crime"] });
const film = title("Film");
/**
 * The label is what the card prints, while the episodeId and a position above 0 are what make the
 * card stand for S1 E3.
 */
const progress = { positionSec: 60, durationSec: 600, label: "S1 · E3", episodeId: "s1e3" };

// The name is what the link is called aloud, the text is what stands on the card. A caption takes
// the place of the year and genres, and a rank is spoken as "Number 4" but drawn as a bare 4.
test.each([
  { card: <PosterCard title={show} width={150} onPress={press} />, name: "Ashgrove", text: "Ashgrove2023 · SERIES" },
  { card: <PosterCard title={film} width={150} rank={4} onPress={press} />, name: "Number 4, Film", text: "4Film" },
  {
    card: <LandscapeCard title={show} width={300} onPress={press} />,
    name: "Ashgrove",
    text: "Ashgrove2023 · DRAMA · MYSTERY",
  },
  {
    card: <LandscapeCard title={show} width={300} caption="S1 · E2" onPress={press} />,
    name: "Ashgrove, S1 · E2",
    text: "AshgroveS1 · E2",
  },
  {
    card: <ContinueCard title={show} progress={progress} width={290} onPress={press} />,
    name: "Ashgrove, S1 · E3",
    text: "AshgroveS1 · E3",
  },
  { card: <ContinueCard title={film} width={290} onPress={press} />, name: "Film", text: "FilmMOVIE" },
])("the card called $name tells $text", async ({ card, name, text }) => {
  await drawInApp(card);
  const link = screen.getByRole("link", { name });
  // textContent joins separate pieces of text without a space, hence "Ashgrove2023".
  expect(link.textContent).toBe(text);
  fireEvent.click(link);
  expect(press).toHaveBeenCalled();
});

test("what Play would need is read ahead while a card has the focus", async () => {
  const hint = vi.spyOn(versionWarming, "hint");
  const cancel = vi.spyOn(versionWarming, "cancel");
  // The series itself would go on with another episode, so the expected "s1e3" can only come from
  // the card's progress.
  const upNext = { ...show, nextEpisode: episode(1, 4) };
  const { unmount } = await drawInApp(<ContinueCard title={upNext} progress={progress} width={290} onPress={press} />);
  act(() => screen.getByRole("link").focus());
  expect(hint).toHaveBeenCalledWith({ titleId: "show", episodeId: "s1e3" });
  // The card goes while it still has the focus, and what was hinted has to be cancelled with the
  // same title and episode.
  unmount();
  expect(cancel).toHaveBeenCalledWith({ titleId: "show", episodeId: "s1e3" });
});

test("whoever comes back to a card finds the focus on it, however far it was watched meanwhile", async () => {
  // Both visits share this one map, so the second drawing can find what the first one kept.
  const place = { kept: new Map() };
  // The poster stands first, so a focus that simply went to the first card would fail the test.
  // The changed label shows that the card is found again by something other than its spoken name.
  const page = (isReturn: boolean, label: string) => (
    <VisitContext value={createVisit(place, isReturn)}>
      <PosterCard title={film} width={150} onPress={press} />
      <ContinueCard title={show} progress={{ ...progress, label }} width={290} onPress={press} />
    </VisitContext>
  );
  const { unmount } = await drawInApp(page(false, "20 MIN LEFT"));
  act(() => screen.getByRole("link", { name: /Ashgrove/ }).focus());
  unmount();
  await drawInApp(page(true, "5 MIN LEFT"));
  // The focus may arrive after the drawing, so it is polled for.
  await expect.poll(() => document.activeElement?.getAttribute("aria-label")).toBe("Ashgrove, 5 MIN LEFT");
});

// The provider is there, so the missing menu is due to the card, which was given no title.
test("a card that stands for no title has no title menu", async () => {
  await drawInApp(
    <ContextMenuProvider>
      <CardPressable label="An album" onPress={press}>
        {null}
      </CardPressable>
    </ContextMenuProvider>,
  );
  fireEvent.contextMenu(screen.getByRole("link"));
  expect(screen.queryByTestId("title-menu")).toBeNull();
});

/**
 * Collects every distinct function that useOpenTitle returns over the redraws; a set that ends
 * with one entry means the function stayed the same.
 */
const Opener = ({ seen }: { seen?: Set<unknown> }) => {
  const open = useOpenTitle();
  seen?.add(open);
  return <PosterCard title={show} width={150} onPress={open} />;
};

// The width decides which setting counts: cardOpenPhone at 390, cardOpen at 1280. The cases with
// an empty choice rest on defaultSettings.
test.each([
  ["a phone", 390, {}, "#/title/show"],
  ["a phone, as its user likes it", 390, { cardOpenPhone: "quick" }, "#/quick/show"],
  ["a desktop", 1280, {}, "#/quick/show"],
  ["a desktop, as its user likes it", 1280, { cardOpen: "details" }, "#/title/show"],
] as const)("on %s a card opens the right view", async (_where, width, choice, address) => {
  const seen = new Set();
  const getSettings = async () => ({ ...defaultSettings, ...choice });
  await drawInApp(<Opener seen={seen} />, { width, source: { getSettings } });
  // The async act lets pending promises settle before the address is read.
  await act(async () => fireEvent.click(screen.getByRole("link")));
  expect(location.hash).toBe(address);
  // Otherwise a change of route or settings would redraw every card of a page.
  expect(seen.size).toBe(1);
});

test("a logo lies over pictures that don't name the title themselves", async () => {
  const named = title("film", { thumb: "thumb", logo: "logo", namedThumb: true });
  // Counts within the container of its own drawing, so that the cards drawn by earlier calls are
  // left out.
  const logos = async (card: ReactNode) => (await drawInApp(card)).container.querySelectorAll("img[src*=logo]").length;
  expect(await logos(<LandscapeCard title={{ ...named, namedThumb: undefined }} width={300} onPress={press} />)).toBe(
    1,
  );
  expect(await logos(<LandscapeCard title={named} width={300} onPress={press} />)).toBe(0);
  // namedThumb speaks of the thumb alone. With another image in its place the logo is needed
  // again.
  expect(await logos(<LandscapeCard title={named} image="still" width={300} onPress={press} />)).toBe(1);
});
