import type { Route, RouteOf } from "../../../navigation/routes/Route";
import type { CatalogGame, RomGame } from "../../../source/contract/games";
import type { IconName } from "../../../ui/icons/Icon";

export type GameAction = { key: string; label: string; icon: IconName; run: () => void };

type GameTarget = { igdbId?: number; web?: string; rom?: RomGame };

export const gamePage = (igdbId: number): RouteOf<"game-title"> => ({ name: "game-title", id: String(igdbId) });

const playRoute = ({ web, rom }: GameTarget): Route | undefined => {
  if (web) return { name: "game", kind: "web", id: web };
  return rom?.playable ? { name: "game", kind: "rom", id: rom.id } : undefined;
};

/** What a game's card does when it is pressed, and what its menu offers. Without a connection, its page stays empty. */
export const gameActions = (
  navigate: (route: Route) => void,
  target: GameTarget,
  { offline = false }: { offline?: boolean } = {},
) => {
  const page = target.igdbId && !offline ? gamePage(target.igdbId) : undefined;
  const play = playRoute(target);
  const pressed = page ?? play;
  const actions: GameAction[] = [];
  if (play) actions.push({ key: "play", label: "Play", icon: "play", run: () => navigate(play) });
  if (page) actions.push({ key: "details", label: "Open details", icon: "info", run: () => navigate(page) });
  return { onPress: pressed && (() => navigate(pressed)), page, actions };
};

/** The library's copy of a catalogue game, one that can be played if there is any. */
export const libraryCopy = ({ id }: Pick<CatalogGame, "id">, library: readonly RomGame[]): RomGame | undefined => {
  const copies = library.filter(({ igdbId }) => igdbId === id);
  return copies.find(({ playable }) => playable) ?? copies[0];
};
