/*
 * Draws a poster with what belongs on or under it: a badge for an upcoming title, a rank, and a
 * caption. The outline of `CardPressable` is switched off, and the lit frame it passes to the
 * child function goes on the picture instead, so the caption stays outside the frame. The rank
 * also changes the spoken label and makes room in the caption.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import type { Title } from "../source/contract/titles";
import { Art } from "../ui/art/Art";
import { useLayout } from "../ui/metrics/useLayout";
import { CardPressable } from "./CardPressable";
import { ComingBadge } from "./parts/ComingBadge";
import { PosterCaption } from "./parts/PosterCaption";
import { PosterRank } from "./parts/PosterRank";

type PosterCardProps = {
  title: Title;
  width: number;
  /** The card's place in a ranked row, from 1. */
  rank?: number;
  onPress: (title: Title) => void;
  showTitle?: boolean;
  preferFocus?: boolean;
};

/**
 * Gives "2019 · SERIES" for a series and "2019" for a film. With no year to tell, a film gives an
 * empty string.
 */
const factsOf = ({ year, kind }: Title) => [year || "", kind === "series" ? "SERIES" : ""].filter(Boolean).join(" · ");

export const PosterCard = memo(({ title, width, rank, onPress, showTitle = true, preferFocus }: PosterCardProps) => {
  const { phone } = useLayout();
  const facts = factsOf(title);
  // Posters are 2 to 3: a width of 150 gives 225. The rank gets the same height as the picture, so
  // both must come from here.
  const height = Math.round(width * 1.5);
  return (
    <CardPressable
      label={rank ? `Number ${rank}, ${title.name}` : title.name}
      onPress={() => onPress(title)}
      preview={{ title }}
      outline={false}
      preferFocus={preferFocus}
      style={[styles.card, { width }]}
    >
      {(frame) => (
        <>
          <Art uri={title.poster} width={width} height={height} radius={14} style={[styles.art, frame]} />
          {title.upcoming && <ComingBadge title={title} size={phone ? 9 : 10} />}
          {rank !== undefined && <PosterRank rank={rank} posterHeight={height} />}
          {showTitle && (
            <PosterCaption
              name={title.name}
              facts={facts}
              // Below a phone's badge, and beside any other.
              style={rank !== undefined && (phone ? styles.belowRank : { paddingLeft: 48 })}
            />
          )}
        </>
      )}
    </CardPressable>
  );
});

const styles = StyleSheet.create({
  card: { gap: 8 },
  art: { borderWidth: 1, borderColor: "rgba(255,255,255,0.18)" },
  belowRank: { marginTop: 8 },
});
