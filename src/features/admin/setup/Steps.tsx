/*
 * Draws a list of instructions as numbered lines, counting from 1, inside one reading stop. The
 * text of a line is its key, so two equal lines in one list would clash.
 */
import { StyleSheet } from "react-native";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { colors } from "../../../ui/theme/tokens";

/** Instructions for what only people can do. */
export const Steps = ({ lines }: { lines: readonly string[] }) => (
  <ReadingStop>
    <Box style={styles.steps}>
      {lines.map((line, place) => (
        <T key={line} size={13} color={colors.textSoft}>
          {`${place + 1}. ${line}`}
        </T>
      ))}
    </Box>
  </ReadingStop>
);

const styles = StyleSheet.create({ steps: { gap: 6 } });
