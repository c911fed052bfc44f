/*
 * Draws what the library already holds: web games in a single row, and ROMs in one row for each
 * group. Web games reach gameActions by their own id, ROMs with the rom itself, its catalogue id
 * and whether the device is offline.
 */
import { Row } from "../../../cards/row/Row";
import { useRouter } from "../../../navigation/Router";
import type { RomGame, WebGame } from "../../../source/contract/games";
import { useOnline } from "../../../source/hooks/useOnline";
import { GameCard } from "../tiles/GameCard";
import { gameActions } from "../tiles/gameActions";
import { factLine, type RomGroup } from "./homeRules";

/**
 * A game with neither developer nor sdk gets an empty second line, since factLine drops what is
 * falsy.
 */
export const WebGamesRow = ({ games, width }: { games: readonly WebGame[]; width: number }) => {
  const { navigate } = useRouter();
  return (
    <Row title="Web games" itemWidth={width} testID="web-games">
      {games.map(({ id, name, cover, developer, sdk }) => (
        <GameCard
          key={id}
          name={name}
          cover={cover}
          sub={factLine(developer, sdk && "SAVES TO YOUR ACCOUNT")}
          badge="PLAY"
          width={width}
          {...gameActions(navigate, { web: id })}
        />
      ))}
    </Row>
  );
};

/**
 * A ROM that the browser can't play is dimmed and gets another badge, but stays in the row with
 * its actions.
 */
const RomCard = ({ rom, width }: { rom: RomGame; width: number }) => {
  const { navigate } = useRouter();
  // Changes nothing in the card's own look; it is only passed on to gameActions.
  const offline = !useOnline();
  return (
    <GameCard
      name={rom.name}
      cover={rom.coverUrl}
      sub={factLine(rom.year, rom.platformName)}
      badge={rom.playable ? "PLAY IN BROWSER" : "NOT IN BROWSER"}
      width={width}
      dim={!rom.playable}
      {...gameActions(navigate, { igdbId: rom.igdbId, rom }, { offline })}
    />
  );
};

/** The library's games of one system. */
export const RomRow = ({ group, width }: { group: RomGroup; width: number }) => (
  <Row
    title={`${group.name} · ${group.games.length}`}
    itemWidth={width}
    testID={`rom-games-${group.games[0]?.platform}`}
  >
    {group.games.map((rom) => (
      <RomCard key={rom.id} rom={rom} width={width} />
    ))}
  </Row>
);
