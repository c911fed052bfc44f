/*
 * Gathers what narrows the anime list: a search field, notes, genre chips and the filters for kind
 * and order. Typed text and filters go to the setters of the filtering object, while a genre goes
 * through the router. The kind and order filters appear only while something is being filtered.
 */
import { useRouter } from "../../../navigation/Router";
import { SearchField } from "../../../ui/forms/SearchField";
import { Box } from "../../../ui/primitives/Box";
import { useFocusInView } from "../../../ui/scroll/useFocusInView";
import { GenreLine } from "../GenreLine";
import { AnimeFilters } from "./AnimeFilters";
import { AnimeNotes } from "./AnimeNotes";
import type { Anime } from "./useAnime";
import type { AnimeFiltering } from "./useAnimeFilter";

/** What the user looks for in the anime section. */
export const AnimeControls = ({ anime, filtering }: { anime: Anime; filtering: AnimeFiltering }) => {
  const { navigate } = useRouter();
  const { isFiltering } = filtering;
  // The banner above goes while something is looked for.
  useFocusInView(isFiltering);
  // Without a label the genre is undefined, which takes the choice back. The route is replaced
  // rather than added, so Back doesn't have to pass through every genre tried.
  const pickGenre = (label?: string) => navigate({ name: "anime", genre: label }, { replace: true });
  return (
    <Box style={{ gap: 16 }}>
      <SearchField
        label="Search anime"
        labelHidden={false}
        placeholder="Search anime"
        clearLabel="Clear"
        testID="anime-search"
        maxWidth={520}
        text={filtering.typed}
        onText={filtering.setTyped}
      />
      <AnimeNotes anime={anime} />
      {filtering.chips.length > 0 && (
        <GenreLine
          all="All"
          genres={filtering.chips}
          chosen={filtering.genre}
          onChoose={pickGenre}
          testID="anime-chip"
        />
      )}
      {isFiltering && <AnimeFilters filter={filtering.filter} onFilter={filtering.setFilter} />}
    </Box>
  );
};
