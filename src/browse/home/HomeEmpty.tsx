/*
 * Shows a short, centred text in place of the rows that home would have. It takes no props and
 * loads nothing, so whoever draws it has to know that the server is empty.
 */
import { StyleSheet } from "react-native";
import { TvScaled } from "../../ui/metrics/TvScaled";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { Heading } from "../../ui/primitives/Heading";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

/** Home of a server that has nothing to watch yet. */
export const HomeEmpty = () => {
  const { height, gutter } = useLayout();
  // The text starts at 36 % of the window's height, so 360 down in one of 1000, and follows when
  // the window changes. These paddings lie outside `TvScaled`, which scales just the text within.
  return (
    <Box style={{ paddingTop: 0.36 * height, paddingHorizontal: gutter, paddingBottom: 40 }}>
      <TvScaled>
        <Box style={styles.text}>
          <Heading size={26}>Nothing here yet</Heading>
          <T size={16} color={colors.muted} style={styles.line}>
            The films and shows of your server show up here.
          </T>
        </Box>
      </TvScaled>
    </Box>
  );
};

/**
 * `alignItems` centres the two blocks, and `textAlign` the lines within the sentence once it wraps
 * on a narrow window.
 */
const styles = StyleSheet.create({
  text: { alignItems: "center", gap: 8 },
  line: { textAlign: "center" },
});
