/*
 * Draws a card with a 16 to 9 picture, a title logo laid over it where needed, and two lines of
 * text below. The logo is left out when the title's own picture already bears the name, but a
 * picture passed as `image` gets it regardless. A caption changes three things together: the
 * spoken label, the second line, and the preview, which then stands for the title's next episode.
 * Whoever passes a caption must therefore mean that episode.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import type { Title } from "../source/contract/titles";
import { Art } from "../ui/art/Art";
import { Box } from "../ui/primitives/Box";
import { T } from "../ui/primitives/T";
import { colors } from "../ui/theme/tokens";
import { web } from "../ui/theme/web";
import { CardPressable } from "./CardPressable";

type LandscapeCardProps = {
  title: Title;
  width: number;
  onPress: (title: Title) => void;
  /** Names the episode that the card stands for. */
  caption?: string;
  /** Takes the place of the title's own art. */
  image?: string;
  preferFocus?: boolean;
};

/**
 * Drawn transparent at rest, so that the space for a lit card's outline is there from the start.
 */
const BORDER = 1;

/**
 * A missing year or a year of 0 drops out along with its dot. From 2019 with Drama, Crime and
 * Thriller comes "2019 · DRAMA · CRIME".
 */
const factsOf = ({ year, genres }: Title) =>
  [year || "", ...genres.slice(0, 2)].filter(Boolean).join(" · ").toUpperCase();

export const LandscapeCard = memo(({ title, width, onPress, caption, image, preferFocus }: LandscapeCardProps) => {
  // The width leaves out the card's two borders, while the height is taken from the full width: a
  // card of 320 gets a picture of 318 by 180.
  const art = { width: width - 2 * BORDER, height: Math.round((width * 9) / 16) };
  return (
    <CardPressable
      label={caption ? `${title.name}, ${caption}` : title.name}
      onPress={() => onPress(title)}
      preview={{ title, image, episode: caption ? title.nextEpisode : undefined }}
      preferFocus={preferFocus}
      style={[styles.card, { width, borderRadius: 14 }]}
    >
      <Art {...art} uri={image ?? title.thumb} radius={14} style={styles.art} />
      {title.logo && (image || !title.namedThumb) && (
        <Box pointerEvents="none" style={[styles.logo, { top: 0, height: art.height - 10 }]}>
          <Art
            uri={title.logo}
            width={Math.round(width * 0.45)}
            height={Math.round(art.height * 0.4)}
            fit="contain"
            position="left bottom"
            placeholder={false}
            filter="drop-shadow(0 2px 6px rgba(0,0,0,0.6))"
          />
        </Box>
      )}
      <Box style={styles.text}>
        <T lines={1} weight="700" size={15}>
          {title.name}
        </T>
        <T mono lines={1} size={11} color={colors.textSoft}>
          {caption ?? factsOf(title)}
        </T>
      </Box>
    </CardPressable>
  );
});

const styles = StyleSheet.create({
  card: { gap: 8, borderWidth: BORDER, borderColor: "transparent" },
  art: { borderWidth: 1, borderColor: "rgba(255,255,255,0.16)" },
  logo: { position: "absolute", left: 12, justifyContent: "flex-end", ...web({ userSelect: "none" }) },
  // Clear of the outline that a lit card gets.
  text: { gap: 2, paddingHorizontal: 8, paddingBottom: 8 },
});
