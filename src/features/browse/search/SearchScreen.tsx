/*
 * Puts the search page together around one text. `useSearchText` holds what is typed and what is
 * searched for, `useSearch` turns the latter into a state with results, and that state decides
 * what stands below the field: recent searches and genres when idle, otherwise the filter with
 * keys, an error, a notice or results. The chosen scope narrows what is drawn, not what is asked
 * of the server.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { RowSkeleton } from "../../../cards/row/RowSkeleton";
import { Page } from "../../../navigation/Page";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useFeatureParts } from "../../../navigation/parts/useFeatureParts";
import { useCountScreen } from "../../../navigation/usage/count";
import type { SearchScope } from "../../../source/contract/library";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Glass } from "../../../ui/kit/Glass";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { SearchingKeys } from "../../../ui/kit/SearchingKeys";
import { Segmented } from "../../../ui/kit/Segmented";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { heardOnly } from "../../../ui/theme/styles";
import { colors } from "../../../ui/theme/tokens";
import { useKept } from "../../../ui/visit/useKept";
import { usePosterWidth } from "../rowWidths";
import { GenreTiles } from "./GenreTiles";
import { pickTopResult } from "./pickTopResult";
import { RecentSearches } from "./RecentSearches";
import { SearchBar } from "./SearchBar";
import { SearchResults } from "./SearchResults";
import { type Search, useSearch } from "./useSearch";
import { useSearchText } from "./useSearchText";

/** What the results can be narrowed to, each with its count once that is known. */
const searchFilters = ({ state, movies, shows, people }: Search): { value: SearchScope; label: string }[] => {
  // A count appears only once the search is settled, as in "Movies 2" or "People 0". While it is
  // searching or has failed the lists are empty, and a 0 would read as an answer.
  const counted = (label: string, { length }: readonly unknown[]) =>
    state === "found" || state === "nothing" ? `${label} ${length}` : label;
  return [
    { value: "all", label: "All" },
    { value: "movies", label: counted("Movies", movies) },
    { value: "shows", label: counted("Shows", shows) },
    { value: "people", label: counted("People", people) },
  ];
};

const NothingFound = ({ text }: { text: string }) => {
  // What the server lacks may still be found further down, to be asked for.
  const { requestSearch } = useFeatures();
  // The words "on this server" appear only where a title can be requested, as the lack is then not
  // final.
  return (
    <Glass style={styles.nothing}>
      <Heading size={22}>{`Nothing ${requestSearch ? "on this server " : ""}for “${text}”`}</Heading>
      <T size={15} color={colors.muted}>
        Try a title, an actor or a genre like “anime”.
      </T>
    </Glass>
  );
};

/** Finds films, shows and people while the user types. */
export const SearchScreen = ({ query }: { query: string }) => {
  useCountScreen("search.open");
  const { phone, gutter } = useLayout();
  const posterWidth = usePosterWidth();
  const { NotOnServer } = useFeatureParts();
  const { typed, setTyped, searched } = useSearchText(query);
  // The second argument is true from a keystroke until the search has caught up, and `useSearch`
  // doesn't report "nothing" in that time. Both texts are trimmed, so a space typed after "nova"
  // doesn't count as typing.
  const search = useSearch(searched, typed.trim() !== searched.trim());
  const [scope, setScope] = useKept<SearchScope>("scope", "all");
  /** A recent search was chosen, whose button goes then. */
  const [picked, setPicked] = useState(false);
  // Each change of the text passes through here, so `picked` always tells how the latest one came
  // about. After a pick the filter is asked to focus its selected option; after typing it isn't,
  // and the focus can stay in the field.
  const look = (text: string, isPicked: boolean) => {
    setPicked(isPicked);
    setTyped(text);
  };

  const { state, titles } = search;
  // Chosen for the text searched for, not the one being typed, so it fits the titles on screen.
  // Under a narrower scope there is none, and the page's glow falls back to the first title's
  // backdrop.
  const topResult = scope === "all" ? pickTopResult(searched, titles) : undefined;
  const side = { paddingHorizontal: gutter };
  // The filter stays mounted in every state but "idle", so it doesn't come and go between
  // searches. The skeleton and the results stand outside the padded box, as the results bring
  // their own side padding. `NotOnServer` follows both "found" and "nothing", where that part
  // exists.
  return (
    <Page name="Search" testID="search-screen" glow={(topResult ?? titles[0])?.backdrop}>
      <Heading level={1} style={heardOnly}>
        Search
      </Heading>
      <Box style={{ paddingTop: usePageTop(), gap: phone ? 20 : 26 }}>
        <Box style={side}>
          <Box style={styles.top}>
            <SearchBar text={typed} onText={(text) => look(text, false)} count={search.count} />
            {state === "idle" ? (
              <>
                <RecentSearches onPick={(text) => look(text, true)} />
                <GenreTiles />
              </>
            ) : (
              <Box style={styles.filter}>
                <Segmented
                  label="Filter"
                  size="sm"
                  options={searchFilters(search)}
                  value={scope}
                  onChange={setScope}
                  focusSelected={picked}
                />
              </Box>
            )}
            {state === "searching" && <SearchingKeys query={typed} compact={phone} />}
            {state === "failed" && (
              <LoadFailed title="The search failed" error={search.error} onRetry={search.reload} />
            )}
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

/**
 * On a wide page the filter stops growing at 560, while the notice is only as wide as its text
 * needs.
 */
const styles = StyleSheet.create({
  top: { gap: 22 },
  filter: { maxWidth: 560 },
  nothing: { gap: 8, alignSelf: "flex-start", maxWidth: "100%" },
});
