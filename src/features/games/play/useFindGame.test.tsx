/*
 * Checks which address useFindGame ends up with, and in which phase, when the list of games
 * changes. Each case gives the two answers of getGames in order and the addresses that fetch
 * refuses. The drawn text joins phase and address, so one string checks both.
 */
import { act, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { GameLibrary } from "../../../source/contract/games";
import { useFindGame } from "./useFindGame";

afterEach(() => void vi.unstubAllGlobals());

const Found = () => {
  const { phase, game } = useFindGame("web", "lantern");
  return <p>{`${phase} ${game?.playUrl}`}</p>;
};

const empty: GameLibrary = { games: [], webGames: [] };
/** Every list has another address for the game. */
const at = (playUrl: string): GameLibrary => ({
  ...empty,
  webGames: [{ id: "lantern", name: "Lantern Drift", playUrl }],
});

test.each([
  ["goes on at its address while the library changes", [at("one"), at("two")], [], "found one"],
  ["has just arrived", [empty, at("two")], [], "found two"],
  ["has an address that has run out", [at("one"), at("two")], ["one"], "found two"],
  ["isn't opened", [at("one"), at("two")], ["one", "two"], "refused two"],
  ["has gone", [empty, empty], [], "missing undefined"],
])("a game that %s", async (_what, libraries, refused, expected) => {
  vi.stubGlobal("fetch", async (address: string) => ({ ok: !refused.includes(address) }));
  // Copied, because shift takes entries out and would otherwise change the table of cases.
  const lists = [...libraries];
  // There are two lists in each case, so a third call would get undefined.
  const source = { getGames: async () => lists.shift()!, forgetGames: async () => {} };
  const { emit } = await drawInApp(<Found />, { source });
  emit();
  // Lets the pending promises and their renders finish before the text is read.
  await act(async () => {});
  expect(screen.getByText(expected)).toBeDefined();
});
