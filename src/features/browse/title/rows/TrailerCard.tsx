/*
 * Draws a trailer as a card with a picture, a play badge, the running time and the name, and
 * starts the trailer on press. The picture depends on the trailer's own image, the title's art and
 * whether trailers are allowed. The press sends both the title's id and the trailer's id to the
 * player route.
 */
import { StyleSheet } from "react-native";
import { CardPressable } from "../../../../cards/CardPressable";
import { trailerCardArt } from "../../../../cards/preview/trailerCardArt";
import { useTrailersAllowed } from "../../../../cards/preview/trailerConsent";
import { twoDigits } from "../../../../lib/twoDigits";
import { useRouter } from "../../../../navigation/Router";
import type { Trailer } from "../../../../source/contract/titles";
import { Art } from "../../../../ui/art/Art";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { colors } from "../../../../ui/theme/tokens";
import { web } from "../../../../ui/theme/web";

type TrailerCardProps = { titleId: string; titleArt: string; trailer: Trailer; width: number };

/**
 * Both parts round down, so 125.7 seconds splits into 2 and 5, and 59.9 stays at 59 instead of
 * reaching 60. There is no hour part: 3725 seconds splits into 62 and 5.
 */
const minutesAndSeconds = (seconds: number) => `${Math.floor(seconds / 60)}:${twoDigits(Math.floor(seconds % 60))}`;

export const TrailerCard = ({ titleId, titleArt, trailer, width }: TrailerCardProps) => {
  const { navigate } = useRouter();
  const { accent } = useTheme();
  // The consent hook runs on every render as an argument here, before the helper picks the image.
  // Its result may be empty, in which case the title's art is drawn below.
  const image = trailerCardArt(trailer.image, titleArt, useTrailersAllowed());
  // The picture is 16:9, so a width of 240 gives a height of 135 and 320 gives 180.
  const picture = { width, height: Math.round((width * 9) / 16) };
  // The inner box holds the picture without the name, so the badge is centred on the picture and
  // the time sits in its corner. Both overlays let touches through to the card. A duration of 0
  // shows no time at all.
  return (
    <CardPressable
      role="button"
      label={`Play ${trailer.name}`}
      onPress={() => navigate({ name: "play", id: titleId, trailerId: trailer.id })}
      style={[styles.card, { width, borderRadius: 14 }]}
    >
      <Box>
        <Art {...picture} uri={image || titleArt} radius={14} style={styles.picture} />
        <Box pointerEvents="none" style={styles.centre}>
          <Box
            style={[
              styles.play,
              { width: 54, height: 54, borderRadius: 14, backgroundColor: accent.color },
              web({ boxShadow: `0 4px 0 ${accent.deep}, 0 0 24px ${accent.glow(0.4)}` }),
            ]}
          >
            <T size={20} color={colors.onAccent}>
              ▶
            </T>
          </Box>
        </Box>
        {trailer.durationSec > 0 && (
          <Box pointerEvents="none" style={styles.length}>
            <T mono weight="700" size={11}>
              {minutesAndSeconds(trailer.durationSec)}
            </T>
          </Box>
        )}
      </Box>
      <T lines={1} weight="700" size={15} style={styles.name}>
        {trailer.name}
      </T>
    </CardPressable>
  );
};

const styles = StyleSheet.create({
  card: { gap: 8, borderWidth: 1, borderColor: "transparent" },
  picture: { borderWidth: 1, borderColor: "rgba(255,255,255,0.16)" },
  centre: {
    position: "absolute",
    left: 0,
    right: 0,
    top: 0,
    bottom: 0,
    alignItems: "center",
    justifyContent: "center",
  },
  // Clear of the frame around a card in focus.
  name: { paddingHorizontal: 8, paddingBottom: 8 },
  play: { alignItems: "center", justifyContent: "center" },
  length: {
    position: "absolute",
    right: 8,
    bottom: 8,
    paddingHorizontal: 7,
    paddingVertical: 3,
    borderRadius: 7,
    backgroundColor: "rgba(6,8,12,0.75)",
  },
});
