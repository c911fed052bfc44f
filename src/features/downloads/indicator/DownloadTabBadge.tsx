/*
 * Draws a small pill, pinned to the top right of its parent, with the text from useDownloadBadge,
 * and swaps the pill's two colours while the tab is active.
 */
import { StyleSheet } from "react-native";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { useDownloadBadge } from "../progress/useDownloadBadge";

/** On the phone's Downloads tab: how far the downloads are. */
export const DownloadTabBadge = ({ active }: { active: boolean }) => {
  const badge = useDownloadBadge();
  const { accent } = useTheme();
  // Without a text there is no pill at all. The return stands below both hooks because React needs
  // them called in the same order at each render.
  if (!badge) return null;
  return (
    <Box
      pointerEvents="none"
      testID="download-tab-badge"
      style={[styles.pill, { backgroundColor: active ? colors.onAccent : accent.color }]}
    >
      <T mono size={9} weight="700" color={active ? accent.color : colors.onAccent}>
        {badge}
      </T>
    </Box>
  );
};

const styles = StyleSheet.create({
  pill: { position: "absolute", top: 3, right: 5, borderRadius: 7, paddingHorizontal: 5, paddingVertical: 1 },
});
