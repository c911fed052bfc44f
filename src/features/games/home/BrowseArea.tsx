/*
 * Lays out the browsing part of the games screen: requests, the featured game, web games, the
 * library by system and rows from the catalog. The data comes from the parent, and this component
 * decides what is shown and in which order. A chosen system narrows the library and catalog rows
 * and hides the featured and web games, which belong to no single system.
 */
import type { GameLibrary, GamePlatform } from "../../../source/contract/games";
import { useSession } from "../../../source/hooks/useSession";
import { Glass } from "../../../ui/kit/Glass";
import { Message } from "../../../ui/kit/Message";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { FeaturedGames, type FeaturedGamesProps } from "../featured/FeaturedGames";
import { AdminBar } from "./AdminBar";
import { CatalogRow } from "./CatalogRow";
import { catalogRows, isOfSystem, onTheWay, romGroups } from "./homeRules";
import { JobsRow } from "./JobsRow";
import { RomRow, WebGamesRow } from "./LibraryRows";
import type { GamesHome } from "./useGamesHome";
import { useGameWidth } from "./useGameWidth";

type BrowseAreaProps = {
  home: GamesHome;
  library: GameLibrary;
  /**
   * Missing while no system is chosen, which shows everything.
   */
  system?: GamePlatform;
  featured: FeaturedGamesProps;
};

/** Everything there is to play, and to ask for. */
export const BrowseArea = ({ home, library, system, featured }: BrowseAreaProps) => {
  const { phone, tv, gutter } = useLayout();
  // Without a session nobody counts as an administrator.
  const isAdmin = useSession()?.isAdmin === true;
  const width = useGameWidth();
  const { games, webGames, catalog, requests } = library;
  // `all` feeds the administrators' counts, whereas the rows of tiles work with `jobs`.
  const { platforms, jobs, all, mode, awaitsRequests, hasRequests } = home;
  // Whole groups are kept or dropped, and the games inside them stay untouched.
  const groups = romGroups(games).filter((group) => !system || isOfSystem(group, system));
  const side = { paddingHorizontal: gutter };
  // Built once and placed at one of two spots below. The administrators' bar also shows while
  // requests are awaited, with a loading text.
  const wished = (
    <>
      {isAdmin && requests?.enabled && (hasRequests || awaitsRequests) && (
        <Box style={side}>
          <AdminBar jobs={all} mode={mode} loading={awaitsRequests} />
        </Box>
      )}
      <JobsRow jobs={onTheWay(jobs, Date.now())} library={games} width={width} />
    </>
  );

  // The message for an empty library counts the games before the choice of a system. A system
  // without games therefore doesn't claim that the server has none, and neither does a server with
  // a catalog to ask from.
  return (
    <Box style={{ gap: phone ? 22 : 34 }}>
      {!tv && wished}
      {!system && featured.slides.length > 0 && (
        <Box style={side}>
          <FeaturedGames {...featured} />
        </Box>
      )}
      {/* A television opens with the game in view that a press plays. */}
      {tv && wished}
      {!system && webGames.length > 0 && <WebGamesRow games={webGames} width={width} />}
      {groups.map((group) => (
        <RomRow key={group.name} group={group} width={width} />
      ))}
      {catalog &&
        catalogRows(platforms, system).map((row) => (
          <CatalogRow key={`${row.platformId}:${row.sort}`} row={row} width={width} jobs={jobs} library={games} />
        ))}
      {games.length + webGames.length === 0 && !catalog && (
        <Box style={side}>
          <Glass padding={36}>
            <Message title="No games yet" text="Add games to your server's game library to play them here." />
          </Glass>
        </Box>
      )}
    </Box>
  );
};
