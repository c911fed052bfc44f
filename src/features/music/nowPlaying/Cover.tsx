/*
 * Draws the square cover of the current song in two layers: a blurred copy behind as its glow, on
 * the web but not on TVs, and the sharp picture on top. Both fade over when the address changes.
 * Whether audio is playing decides the scale of the whole, so the layers shrink together.
 */
import { StyleSheet } from "react-native";
import { useAudio } from "../../../source/audio/useAudio";
import { Art } from "../../../ui/art/Art";
import { isWeb, onTV } from "../../../ui/metrics/platform";
import { Crossfade } from "../../../ui/motion/Crossfade";
import { Box } from "../../../ui/primitives/Box";
import { fill } from "../../../ui/theme/fill";
import { web } from "../../../ui/theme/web";

type CoverProps = { uri: string; name: string; size: number };

/** The cover of what plays, in its own light. It steps back while nothing sounds. */
export const Cover = ({ uri, name, size }: CoverProps) => {
  const playing = useAudio((audio) => audio.playing);
  // The corners grow with the cover: 320 pixels give a radius of 20.
  const radius = Math.round(size / 16);
  return (
    <Box
      role="img"
      aria-label={`${name} cover`}
      style={[styles.cover, { width: size, height: size }, !playing && styles.resting]}
    >
      {isWeb && !onTV() && (
        <Box aria-hidden style={styles.glow}>
          <Crossfade
            uri={uri}
            render={(shown) => <Art uri={shown} height="100%" placeholder={false} filter="blur(48px) saturate(1.7)" />}
          />
        </Box>
      )}
      <Box style={[styles.picture, { borderRadius: radius }]}>
        {uri ? (
          <Crossfade uri={uri} render={(shown) => <Art uri={shown} width="100%" height="100%" priority />} />
        ) : (
          <Art width="100%" height="100%" />
        )}
      </Box>
    </Box>
  );
};

/**
 * At rest a cover of 320 is drawn about 301 wide, but keeps its room in the layout, as a transform
 * moves no neighbours. The glow's top follows the spread of fill, so that it wins and lets the
 * light fall lower.
 */
const styles = StyleSheet.create({
  cover: web({ transition: "transform 420ms cubic-bezier(0.2, 0.8, 0.2, 1)" }),
  resting: { transform: [{ scale: 0.94 }] },
  glow: { ...fill, top: 18, ...web({ opacity: 0.75 }) },
  picture: {
    ...fill,
    overflow: "hidden",
    ...web({ boxShadow: "0 24px 60px rgba(0,0,0,0.5), inset 0 0 0 1px rgba(255,255,255,0.12)" }),
  },
});
