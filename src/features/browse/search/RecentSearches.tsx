/*
 * Offers the texts searched for before as a row of keys and hands the text of a pressed key to the
 * caller. It keeps no state of its own: the list comes from the query, and what a pick does is up
 * to `onPick`.
 */
import { StyleSheet } from "react-native";
import { useQuery } from "../../../source/query/useQuery";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { recentSearchesQuery } from "./searchQueries";

export const RecentSearches = ({ onPick }: { onPick: (text: string) => void }) => {
  const { data: texts = [] } = useQuery(recentSearchesQuery);
  // Data that hasn't come yet counts as an empty list, so the heading doesn't appear without keys
  // under it.
  if (texts.length === 0) return null;
  return (
    <Box style={styles.block}>
      <Eyebrow>RECENT SEARCHES</Eyebrow>
      <Box style={styles.keys}>
        {texts.map((text) => (
          <Keycap key={text} icon="refresh" size="sm" label={text} onPress={() => onPick(text)} />
        ))}
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  block: { gap: 12 },
  keys: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
});
