/*
 * Fills the player page while a Jam is on but has no song. An invitation to play something, with
 * the way back, stands beside or above the Jam's own panel, depending on the form of the window.
 * The close line on top is the same as in the full player.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { useSafeArea } from "../../../ui/metrics/safeArea";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { JamPanel } from "../jam/JamPanel";
import { arrangement } from "./arrangement";
import { TopLine } from "./TopLine";

/** A Jam without a song to show. Friends can join it already, and its members leave. */
export const QuietJam = () => {
  const { back } = useRouter();
  const { top } = useSafeArea();
  // Takes its measures from the same arrangement as the player, so that the page keeps its edges
  // when the first song starts.
  const { form, gutter, height } = arrangement(useLayout());
  // Every form other than the stacked one is treated alike here: two halves side by side, with
  // less room on top.
  const isStack = form === "stack";
  return (
    <Box style={[styles.page, { minHeight: height, paddingHorizontal: gutter, paddingTop: top + (isStack ? 20 : 12) }]}>
      <TopLine />
      <Box style={[styles.middle, isStack ? styles.column : styles.row]}>
        <Box style={[styles.words, !isStack && styles.half]}>
          <Heading level={1} size={28}>
            Nothing playing
          </Heading>
          <T color={colors.muted}>Play any song, and everyone in the Jam hears it.</T>
          <Keycap
            icon="chevronLeft"
            label="Back"
            preferFocus
            onPress={() => back({ name: "music" })}
            style={styles.back}
          />
        </Box>
        <Glass padding={18} style={!isStack && styles.half}>
          <JamPanel />
        </Glass>
      </Box>
    </Box>
  );
};

/**
 * The column's gap of 28 replaces the 40 of the middle part, because it comes later in the list of
 * styles. The halves grow from a basis of 0 and so get equal widths, whatever they contain. The
 * automatic margins centre the middle part in the height left over.
 */
const styles = StyleSheet.create({
  page: { gap: 20, paddingBottom: 20 },
  middle: { gap: 40, marginVertical: "auto", width: "100%", maxWidth: 960, alignSelf: "center" },
  column: { gap: 28 },
  row: { flexDirection: "row", alignItems: "center" },
  half: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0 },
  words: { gap: 12 },
  back: { alignSelf: "flex-start", marginTop: 6 },
});
