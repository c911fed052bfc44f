/*
 * Fills the area behind a page with the background colour and, unless the `tintFromArt` setting
 * turns it off, fades the page's blurred art in over it. The art's address passes through
 * `glowArt` first, so it is the narrow picture that gets crossfaded. Browsers then lay a veil over
 * the glow, while other platforms have no veil and draw the glow at an opacity of 0.385 instead.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { useSettings } from "../../source/SettingsProvider";
import { BlurredArt } from "../../ui/art/BlurredArt";
import { isWeb } from "../../ui/metrics/platform";
import { Crossfade } from "../../ui/motion/Crossfade";
import { Box } from "../../ui/primitives/Box";
import { fill } from "../../ui/theme/fill";
import { colors } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";
import { glowArt } from "./glowArt";

const Glow = ({ uri }: { uri: string }) => (
  <Box style={isWeb ? styles.glow : styles.faint}>
    <BlurredArt uri={uri} />
  </Box>
);

/** The page's art as a blurred glow behind everything. */
export const PageBackdrop = memo(({ uri }: { uri?: string }) => {
  // Without settings, or without this one among them, the tint counts as on.
  const tinted = useSettings()?.tintFromArt ?? true;
  return (
    <View style={styles.layer} pointerEvents="none">
      {tinted && <Crossfade uri={uri && glowArt(uri)} render={(shown) => <Glow uri={shown} />} />}
      {tinted && isWeb && <Box style={styles.veil} />}
    </View>
  );
});

const styles = StyleSheet.create({
  layer: { ...fill, overflow: "hidden", backgroundColor: colors.bg },
  // Wider than the page, of which it shows no picture.
  glow: { ...fill, left: "-12%", right: "-12%", top: -160, bottom: -160, ...web({ opacity: "var(--vm-aurora, 0.7)" }) },
  faint: { ...fill, opacity: 0.385 },
  veil: { ...fill, backgroundColor: "var(--vm-veil, rgba(11,13,18,0.6))" },
});
