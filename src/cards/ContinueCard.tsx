/*
 * Draws a wide card with a picture, a progress bar over its lower edge, and a line with the name
 * and how far the user got. `progress` steers most of it: without it the bar is left out and the
 * line says SERIES or MOVIE instead. `CardPressable` gets the same title, progress and picture as
 * a preview, with an episode only when the next one is the one that was begun. A press hands title
 * and progress back to `onPress`, so one function can serve many cards.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import type { TitleMenuTarget } from "../navigation/parts/TitleMenuEntry";
import type { Progress, Title } from "../source/contract/titles";
import { Art } from "../ui/art/Art";
import { ProgressBar } from "../ui/kit/ProgressBar";
import { onTV } from "../ui/metrics/platform";
import { Box } from "../ui/primitives/Box";
import { T } from "../ui/primitives/T";
import { useTheme } from "../ui/theme/appearance";
import { glass } from "../ui/theme/glass";
import { web } from "../ui/theme/web";
import { CardPressable } from "./CardPressable";
import { watchedShare } from "./titleRules";

type ContinueCardProps = {
  title: Title;
  progress?: Progress;
  width: number;
  onPress: (title: Title, progress?: Progress) => void;
  /** Marks the one card that the user most likely wants. */
  highlighted?: boolean;
  /** Takes the place of the title's own art. */
  image?: string;
  menuContext?: TitleMenuTarget["context"];
  preferFocus?: boolean;
};

/**
 * From the card's outer edge to its picture, with the border counted in.
 */
const INSET = 8;

/** The next episode, when that is the one that was begun. */
const begunEpisode = ({ nextEpisode }: Title, progress?: Progress) =>
  nextEpisode && nextEpisode.id === progress?.episodeId ? nextEpisode : undefined;

/** A title that the user has begun. */
export const ContinueCard = memo(
  ({ title, progress, width, onPress, highlighted = false, image, menuContext, preferFocus }: ContinueCardProps) => {
    const { accent } = useTheme();
    // `width` is the outer width of the card, so the inset goes off on both sides: a card of 300
    // has a picture 284 wide and, at 16 to 9, 160 high.
    const artWidth = width - 2 * INSET;
    // On a television, only the focus has a frame like that.
    const isMarked = highlighted && !onTV();
    // The padding gives up what the border takes, 6 + 2 when marked and 7 + 1 otherwise. Both make
    // 8, so marking a card neither moves nor resizes its picture.
    const border = isMarked ? 2 : 1;
    return (
      <CardPressable
        label={progress ? `${title.name}, ${progress.label}` : title.name}
        onPress={() => onPress(title, progress)}
        preview={{ title, progress, image, episode: begunEpisode(title, progress) }}
        menuContext={menuContext}
        preferFocus={preferFocus}
        style={[
          styles.card,
          { width, padding: INSET - border, borderWidth: border, borderRadius: 18 },
          isMarked && [{ borderColor: accent.color }, web({ boxShadow: `0 5px 0 ${accent.deep}` })],
        ]}
      >
        <Box>
          <Art uri={image ?? title.thumb} width={artWidth} height={Math.round((artWidth * 9) / 16)} radius={12} />
          {progress && <ProgressBar value={watchedShare(progress)} style={styles.progress} />}
        </Box>
        <Box style={styles.line}>
          <T lines={1} weight="700" size={15} style={styles.name}>
            {title.name}
          </T>
          <T mono lines={1} size={11} color="#c1c9d6">
            {progress?.label ?? (title.kind === "series" ? "SERIES" : "MOVIE")}
          </T>
        </Box>
      </CardPressable>
    );
  },
);

const styles = StyleSheet.create({
  card: {
    ...glass(0.4, 22, { shadow: "0 5px 0 rgba(0,0,0,0.4)" }),
    gap: 8,
    borderColor: "rgba(255,255,255,0.16)",
  },
  progress: { position: "absolute", left: 10, right: 10, bottom: 9 },
  line: { flexDirection: "row", alignItems: "center", gap: 10, paddingHorizontal: 4, paddingBottom: 2 },
  name: { flexGrow: 1, flexShrink: 1 },
});
