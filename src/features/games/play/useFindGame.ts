import { useEffect, useState } from "react";
import type { RomGame, WebGame } from "../../../source/contract/games";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";
import type { GameKind } from "../bridge/gameHostHtml";
import { gamesQuery } from "../gamesQuery";

/** Finds a game in the library. One that has just arrived may be missing there until it is read again. */
export const useFindGame = (kind: GameKind, id: string) => {
  const source = useSource();
  const { data, error, loading, reload } = useQuery(gamesQuery);
  const [retried, setRetried] = useState(false);
  const all: readonly (RomGame | WebGame)[] | undefined = kind === "web" ? data?.webGames : data?.games;
  const game = all?.find((one) => one.id === id);
  const isMissing = data !== undefined && !game && !loading && !retried;

  useEffect(() => {
    if (!isMissing) return;
    setRetried(true);
    source.forgetGames().then(reload, reload);
  }, [isMissing, source, reload]);

  return { data, error, game, searching: !game && (!retried || loading) };
};
