/*
 * Draws a card with a pulsing light and a line of status, and the game's name below it once that
 * is known. It decides nothing itself: GameScreen picks the line, be it a step of loading or the
 * notice that the game has stopped, and takes the card away while the game runs.
 */
import { StyleSheet } from "react-native";
import { Glass } from "../../../ui/kit/Glass";
import { Led } from "../../../ui/kit/Led";
import { Pulse } from "../../../ui/motion/Pulse";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";

/** Stands over a game until it runs, and once it has stopped. */
export const GameLoadingCard = ({ line, name }: { line: string; name?: string }) => {
  const { accent } = useTheme();
  return (
    <Glass testID="game-loading" style={styles.card} padding={22}>
      <Box role="status" style={styles.line}>
        <Pulse ms={1000}>
          <Led on size={8} />
        </Pulse>
        <T mono size={12} weight="700" color={accent.color} style={styles.text}>
          {line}
        </T>
      </Box>
      {name && (
        <T size={22} weight="700" lines={3} style={styles.text}>
          {name}
        </T>
      )}
    </Glass>
  );
};

/**
 * The text may shrink, so a long line wraps inside the card.
 */
const styles = StyleSheet.create({
  card: { maxWidth: 420, gap: 12, margin: 16, alignItems: "center" },
  line: { flexDirection: "row", alignItems: "center", gap: 10 },
  text: { flexShrink: 1, textAlign: "center" },
});
