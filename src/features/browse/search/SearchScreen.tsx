import { StyleSheet } from "react-native";
import { RowSkeleton } from "../../../cards/row/RowSkeleton";
import { Page } from "../../../navigation/Page";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useFeatureParts } from "../../../navigation/parts/useFeatureParts";
import { useCountScreen } from "../../../navigation/usage/count";
import type { SearchScope } from "../../../source/contract/library";
import { SearchingKeys } from "../../../ui/kit/SearchingKeys";
import { Segmented } from "../../../ui/kit/Segmented";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { useKept } from "../../../ui/visit/useKept";
import { usePosterWidth } from "../rowWidths";
import { GenreTiles } from "./GenreTiles";
import { NothingFound } from "./NothingFound";
import { pickTopResult } from "./pickTopResult";
import { RecentSearches } from "./RecentSearches";
import { SearchBar } from "./SearchBar";
import { SearchResults } from "./SearchResults";
import { searchFilters } from "./searchFilters";
import { useSearch } from "./useSearch";
import { useSearchText } from "./useSearchText";

/** Finds films, shows and people while the user types. */
export const SearchScreen = ({ query }: { query: string }) => {
  useCountScreen("search.open");
  const { phone, gutter } = useLayout();
  const posterWidth = usePosterWidth();
  const { NotOnServer } = useFeatureParts();
  const { typed, setTyped, searched } = useSearchText(query);
  const search = useSearch(searched, typed.trim() !== searched.trim());
  const [scope, setScope] = useKept<SearchScope>("scope", "all");

  const { state, titles } = search;
  const topResult = scope === "all" ? pickTopResult(searched, titles) : undefined;
  const side = { paddingHorizontal: gutter };
  return (
    <Page name="Search" testID="search-screen" glow={(topResult ?? titles[0])?.backdrop}>
      <Box style={{ paddingTop: usePageTop(), gap: phone ? 20 : 26 }}>
        <Box style={side}>
          <Box style={styles.top}>
            <SearchBar text={typed} onText={setTyped} count={search.count} />
            {state === "idle" ? (
              <>
                <RecentSearches onPick={setTyped} />
                <GenreTiles />
              </>
            ) : (
              <Box style={styles.filter}>
                <Segmented label="Filter" size="sm" options={searchFilters(search)} value={scope} onChange={setScope} />
              </Box>
            )}
            {state === "searching" && <SearchingKeys query={typed} compact={phone} />}
            {state === "nothing" && <NothingFound text={searched} />}
          </Box>
        </Box>
        {state === "searching" && <RowSkeleton itemWidth={posterWidth} itemHeight={Math.round(posterWidth * 1.5)} />}
        {state === "found" && <SearchResults search={search} scope={scope} topResult={topResult} />}
        {(state === "found" || state === "nothing") && NotOnServer && <NotOnServer query={searched} scope={scope} />}
      </Box>
    </Page>
  );
};

const styles = StyleSheet.create({
  top: { gap: 22 },
  filter: { maxWidth: 560 },
});
