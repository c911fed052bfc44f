import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import { Chip } from "../../../ui/kit/Chip";
import { Box } from "../../../ui/primitives/Box";
import { colors } from "../../../ui/theme/tokens";
import type { SaveStatusLine } from "../bridge/GameRun";

const STATUS_LINES_MS = 4000;

type GameStatusLinesProps = {
  saveStatus?: SaveStatusLine;
  lastScore?: string;
  /** The game is still starting: whoever looks at its end sees what was told before. */
  starting: boolean;
};

/** What has become of a save, and the last score, for a moment after each change. */
export const GameStatusLines = ({ saveStatus, lastScore, starting }: GameStatusLinesProps) => {
  const [shown, setShown] = useState(false);

  useEffect(() => {
    if (!saveStatus && !lastScore) return;
    setShown(true);
    if (starting) return;
    const timer = setTimeout(() => setShown(false), STATUS_LINES_MS);
    return () => clearTimeout(timer);
  }, [saveStatus, lastScore, starting]);

  return (
    <Box role="status" style={styles.lines}>
      {shown && saveStatus && (
        <Chip onArt label={saveStatus.text} color={saveStatus.warn ? colors.warning : colors.muted} />
      )}
      {shown && lastScore && <Chip onArt label={`SCORE ${lastScore}`} color={colors.warning} />}
    </Box>
  );
};

const styles = StyleSheet.create({
  lines: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8, flexShrink: 1 },
});
