import { useEffect, useState } from "react";
import type { RomGame, WebGame } from "../../../source/contract/games";
import type { Source } from "../../../source/contract/Source";
import { useSource } from "../../../source/SourceProvider";
import type { GameKind } from "../bridge/gameHostHtml";

export type FoundGame = {
  /** "refused": the server has the game, and doesn't open its page. */
  phase: "searching" | "failed" | "missing" | "refused" | "found";
  game?: RomGame | WebGame;
  /** The server keeps saves of library games. */
  saves?: boolean;
};

/** An address that can't be asked from here may open all the same. */
const isRefused = async (address: string) => {
  const asking = new AbortController();
  try {
    return !(await fetch(address, { signal: asking.signal })).ok;
  } catch {
    return false;
  } finally {
    asking.abort();
  }
};

const findGame = async (source: Source, kind: GameKind, id: string): Promise<FoundGame> => {
  const read = async (): Promise<FoundGame> => {
    const { games, webGames, saves } = await source.getGames();
    const all: readonly (RomGame | WebGame)[] = kind === "web" ? webGames : games;
    const game = all.find((one) => one.id === id);
    if (!game) return { phase: "missing" };
    return { phase: game.playUrl && (await isRefused(game.playUrl)) ? "refused" : "found", game, saves };
  };
  const found = await read();
  if (found.phase === "found") return found;
  // It has only just arrived, or its address has run out.
  await source.forgetGames();
  return read();
};

/** Reads the library once for each run of a game: the next list has another address for it, and would start it over. */
export const useFindGame = (kind: GameKind, id: string): FoundGame => {
  const source = useSource();
  const [found, setFound] = useState<FoundGame>({ phase: "searching" });
  useEffect(() => {
    let current = true;
    findGame(source, kind, id)
      .catch((): FoundGame => ({ phase: "failed" }))
      .then((answer) => current && setFound(answer));
    return () => {
      current = false;
    };
  }, [source, kind, id]);
  return found;
};
