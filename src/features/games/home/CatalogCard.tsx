/*
 * Turns one catalogue entry into a GameCard. The badge is worked out from the jobs and the library
 * together, and the library's own copy of the game, if there is one, goes with the catalogue id
 * into gameActions, whose result is spread last over the card's props.
 */
import { useRouter } from "../../../navigation/Router";
import type { CatalogGame, GameJob, RomGame } from "../../../source/contract/games";
import { GameCard } from "../tiles/GameCard";
import { gameActions, libraryCopy } from "../tiles/gameActions";
import { catalogBadge } from "./catalogBadge";
import { factLine } from "./homeRules";

type CatalogCardProps = {
  game: CatalogGame;
  width: number;
  jobs: readonly GameJob[];
  library: readonly RomGame[];
};

/** A game of the catalogue, whether or not the server has it. */
export const CatalogCard = ({ game, width, jobs, library }: CatalogCardProps) => {
  const { navigate } = useRouter();
  return (
    <GameCard
      name={game.name}
      cover={game.cover}
      sub={factLine(game.year, game.developer)}
      badge={catalogBadge(game, jobs, library)}
      width={width}
      {...gameActions(navigate, { igdbId: game.id, rom: libraryCopy(game, library) })}
    />
  );
};
