/*
 * Runs a catalogue search for the given text and system and shows a count, a message where one is
 * due, and a grid of cards. Until there is a first answer, SearchingKeys stands in for all of
 * that. The library serves twice: it tells whether there is a catalogue to search, and its games
 * decide the badges of the cards.
 */
import { StyleSheet } from "react-native";
import { counted } from "../../../lib/counted";
import { failureSentence } from "../../../lib/failureReason";
import type { GameJob, GameLibrary, GamePlatform } from "../../../source/contract/games";
import { useQuery } from "../../../source/query/useQuery";
import { SearchingKeys } from "../../../ui/kit/SearchingKeys";
import { useGrid, useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { CatalogCard } from "./CatalogCard";
import { searchQuery } from "./gameQueries";

type SearchAreaProps = {
  text: string;
  system?: GamePlatform;
  library: GameLibrary;
  jobs: readonly GameJob[];
};

/** What the catalogue has for a search. */
export const SearchArea = ({ text, system, library, jobs }: SearchAreaProps) => {
  const { phone } = useLayout();
  const { gap, cardW, inset } = useGrid();
  // Without a catalogue the query answers with an empty list and the source isn't asked.
  const { data: games, loading, error } = useQuery(searchQuery(library.catalog === true, text, system?.id));
  // Undefined without a system, which drops the ending of the count and picks the general label.
  const name = system?.name.toUpperCase();

  if (loading && !games)
    return (
      <SearchingKeys
        query={text}
        compact={phone}
        label={name ? `SEARCHING ${name} GAMES` : "SEARCHING THE GAMES CATALOG"}
      />
    );

  // With an error and no games the count is taken as 0 and the reason follows. The line for no
  // matches needs an empty list, so the two messages don't appear together.
  return (
    <Box style={styles.all}>
      <T mono size={12} weight="700" color={colors.muted} role="status">
        {`${counted(games?.length ?? 0, "result").toUpperCase()}${name ? ` ON ${name}` : ""}`}
      </T>
      {!games && error !== undefined && <T color={colors.textSoft}>{failureSentence(error)}</T>}
      {games?.length === 0 && <T color={colors.textSoft}>{`No games match “${text}”.`}</T>}
      <Box style={[styles.grid, { gap, paddingHorizontal: inset }]}>
        {games?.map((game) => (
          <CatalogCard key={game.id} game={game} width={cardW} jobs={jobs} library={library.games} />
        ))}
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  all: { gap: 18 },
  grid: { flexDirection: "row", flexWrap: "wrap" },
});
