import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { useSettings } from "../../source/SettingsProvider";
import { Art } from "../../ui/art/Art";
import { isWeb } from "../../ui/metrics/platform";
import { Crossfade } from "../../ui/motion/Crossfade";
import { Box } from "../../ui/primitives/Box";
import { fill } from "../../ui/theme/fill";
import { colors } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";
import { glowArt } from "./glowArt";

const Glow = ({ uri }: { uri: string }) =>
  isWeb ? (
    <Box style={styles.glow}>
      <Art uri={uri} height="100%" filter="blur(90px) saturate(1.5)" placeholder={false} priority />
    </Box>
  ) : (
    // Native pictures blur themselves, and little of it is enough for one this small.
    <Art uri={uri} height="100%" blur={4} opacity={0.385} placeholder={false} priority />
  );

/** The page's art as a blurred glow behind everything. */
export const PageBackdrop = memo(({ uri }: { uri?: string }) => {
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
  // Beyond the edges, where the blur would otherwise mix in what lies outside the picture.
  glow: { ...fill, left: "-12%", right: "-12%", top: -160, bottom: -160, ...web({ opacity: "var(--vm-aurora, 0.7)" }) },
  veil: { ...fill, backgroundColor: "var(--vm-veil, rgba(11,13,18,0.45))" },
});
