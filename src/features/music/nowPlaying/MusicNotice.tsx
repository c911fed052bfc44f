/*
 * Shows the player's notice as a floating pill at the top edge, and draws nothing while there is
 * none. The text comes straight from the audio state, so the pill goes as soon as the notice there
 * is cleared; no timer runs here.
 */
import { StyleSheet } from "react-native";
import { FloatingPill } from "../../../navigation/banners/Banner";
import { LAYERS } from "../../../navigation/layers";
import { useAudio } from "../../../source/audio/useAudio";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/** What the player has to say, over all screens. */
export const MusicNotice = () => {
  const { phone } = useLayout();
  const notice = useAudio((audio) => audio.notice);
  if (!notice) return null;
  // The alert role lets screen readers announce the text without moving the focus.
  return (
    <FloatingPill role="alert" testID="music-notice" edge="top" distance={phone ? 70 : 96} zIndex={LAYERS.notice}>
      <Box style={styles.text}>
        <T color={colors.muted}>{notice}</T>
      </Box>
    </FloatingPill>
  );
};

const styles = StyleSheet.create({ text: { maxWidth: 460, paddingHorizontal: 10, paddingVertical: 6 } });
