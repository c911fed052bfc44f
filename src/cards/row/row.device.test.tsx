/*
 * Tests a row as a native television draws it, with the platform answers and `requestFocus`
 * mocked. Focus is therefore judged by what `requestFocus` was last asked for, not by the
 * document's active element.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { title } from "../../source/testing/titles";
import { requestFocus } from "../../ui/focus/requestFocus";
import { closeTopLayer } from "../../ui/overlays/openLayers";
import { remoteHoldKey } from "../../ui/press/remoteHold";
import { ContextMenuProvider } from "../menu/ContextMenuProvider";
import { PosterCard } from "../PosterCard";
import { Row } from "./Row";

// Keeps the rest of the module real and changes only the two answers that make this a television.
vi.mock("../../ui/metrics/platform", async (original) => ({
  ...(await original<object>()),
  nativeTV: () => true,
  onTV: () => true,
}));
vi.mock("../../ui/focus/requestFocus", () => ({ requestFocus: vi.fn() }));

const row = (...names: string[]) => (
  <ContextMenuProvider>
    <Row title="Films" testID="films" itemWidth={150}>
      {names.map((name) => (
        <PosterCard key={name} title={title(name)} width={150} onPress={() => {}} />
      ))}
    </Row>
  </ContextMenuProvider>
);
/**
 * Waits for a frame asked for within another, inside `act`, so that work put off to the next frame
 * is done and drawn.
 */
const twoFrames = () =>
  act(() => new Promise<void>((run) => requestAnimationFrame(() => requestAnimationFrame(() => run()))));

test("a television's row takes the focus of a card that goes", async () => {
  const { redraw } = await drawInApp(row("one", "two", "three"));
  fireEvent.focus(screen.getByRole("link", { name: "two" }));
  // The focused card is the one left out, so the strip itself has to take the focus.
  redraw(row("one", "three"));
  await twoFrames();
  expect(requestFocus).toHaveBeenLastCalledWith(screen.getByTestId("cards-films"));
});

test("a held select opens the card's menu, and closing it returns the focus", async () => {
  await drawInApp(row("one"));
  const card = screen.getByRole("link", { name: "one" });
  fireEvent.focus(card);
  act(() => remoteHoldKey({ eventType: "longSelect", eventKeyAction: 1 }));
  expect(screen.getByTestId("menu-play")).toBeTruthy();
  act(() => void closeTopLayer());
  // The focus is asked back at once, while the menu's removal is only checked two frames later.
  expect(requestFocus).toHaveBeenLastCalledWith(card);
  await twoFrames();
  expect(screen.queryByTestId("menu-play")).toBeNull();
});
