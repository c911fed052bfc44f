/*
 * Shows a radio mix as a square card with a mosaic of covers and a badge on top. It hands
 * SquareCard no page, so the card has the role of a button, and a press starts the radio from the
 * mix's seed instead of navigating.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { useAudio } from "../../../source/audio/useAudio";
import type { RadioMix } from "../../../source/contract/music";
import { Icon } from "../../../ui/icons/Icon";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { glass } from "../../../ui/theme/glass";
import { colors } from "../../../ui/theme/tokens";
import { Mosaic } from "./Mosaic";
import { SquareCard } from "./SquareCard";

/** A radio that a press starts. */
export const MixCard = memo(({ mix, size }: { mix: RadioMix; size: number }) => {
  const startRadio = useAudio((audio) => audio.startRadio);
  const { name, covers, seed } = mix;
  // Mosaic needs four covers for its grid, so the first one is repeated at the end: a, b, c
  // becomes a, b, c, a. With no covers nothing is added, and Mosaic falls back to its heart.
  return (
    <SquareCard label={name} sublabel="Radio · keeps going" size={size} onPress={() => void startRadio(seed)}>
      <Mosaic covers={[...covers, ...covers.slice(0, 1)]} size={size} radius={0} />
      <Box style={[styles.badge, { left: 10, bottom: 10 }]}>
        <Icon name="live" size={13} color={colors.text} />
        <T mono size={10} weight="700">
          RADIO
        </T>
      </Box>
    </SquareCard>
  );
});

const styles = StyleSheet.create({
  badge: {
    ...glass(0.6, 14),
    position: "absolute",
    flexDirection: "row",
    alignItems: "center",
    gap: 5,
    paddingHorizontal: 8,
    paddingVertical: 5,
    borderRadius: 8,
  },
});
