/*
 * Draws a card with a picture, texts and keys that the caller supplies, and decides only where it
 * sits and how it looks. The size of the player and the visibility of the controls go into
 * placeOffer, whose answer sets the card's width, its distance from the bottom and the height of
 * its picture.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Art } from "../../ui/art/Art";
import { Glass } from "../../ui/kit/Glass";
import { popIn } from "../../ui/motion/popIn";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { PLAYER_LAYERS } from "./layers";
import { PlayerCanvas } from "./PlayerCanvas";
import { placeOffer } from "./placeOffer";
import { usePlayerSize } from "./usePlayerSize";

type OfferCardProps = {
  /** For those who don't see it. */
  label: string;
  caption: string;
  /** Beside the caption. */
  aside?: ReactNode;
  /**
   * Required, yet not always drawn: when placeOffer answers a picture height of 0, the card
   * consists of progress, texts and keys alone.
   */
  picture: string;
  /** Between the picture and the texts. */
  progress?: ReactNode;
  /**
   * Limited to two lines, so a long name can't push the keys far down.
   */
  name: string;
  controlsShown: boolean;
  /**
   * The card has no press handler of its own, so whatever can be done with the offer must be among
   * these.
   */
  keys: ReactNode;
};

/** Offers something else to watch, in the corner of the picture. */
export const OfferCard = (props: OfferCardProps) => {
  const { label, caption, aside, picture, progress, name, controlsShown, keys } = props;
  const size = usePlayerSize();
  // Worked out on each render, so the card moves when the controls come or go or the player is
  // resized.
  const place = placeOffer(size, controlsShown);
  return (
    <PlayerCanvas zIndex={PLAYER_LAYERS.upNext}>
      <Glass
        live
        alpha={0.72}
        padding={0}
        role="group"
        accessibilityLabel={label}
        shadow="0 24px 60px rgba(0,0,0,0.55)"
        style={[styles.card, { width: place.width, right: size.gutter, bottom: place.bottom }, popsIn]}
      >
        {place.picture > 0 && <Art uri={picture} width="100%" height={place.picture} />}
        {progress}
        <View style={styles.texts}>
          <View style={styles.line}>
            <OfferCaption color={colors.muted}>{caption}</OfferCaption>
            {aside}
          </View>
          <T size={18} weight="700" lines={2}>
            {name}
          </T>
          <View style={styles.keys}>{keys}</View>
        </View>
      </Glass>
    </PlayerCanvas>
  );
};

/**
 * Exported so that what a caller puts in aside can match the caption in type and differ in colour.
 */
export const OfferCaption = ({ color, children }: { color: string; children: string }) => (
  <T mono size={11} weight="700" color={color} style={styles.caption}>
    {children}
  </T>
);

/**
 * Built once for the module, so every render passes the same style.
 */
const popsIn = popIn(220);

const styles = StyleSheet.create({
  card: { position: "absolute", overflow: "hidden" },
  texts: { padding: 16, gap: 8 },
  line: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", columnGap: 12, rowGap: 4 },
  caption: { letterSpacing: 0.8 },
  keys: { flexDirection: "row", gap: 10, marginTop: 6 },
});
