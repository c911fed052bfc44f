/*
 * Draws one episode as a button with its still, its tag and runtime, and its name. The episode
 * that is playing gets a tinted background, a play icon and, on a television, the preferred focus.
 * The row's height is fixed and exported, because the list around it computes positions from it
 * without measuring.
 */
import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import { runtimeLabel } from "../../../cards/titleRules";
import { episodeTag, episodeWord } from "../../../lib/episodeCode";
import type { Episode } from "../../../source/contract/titles";
import { Art } from "../../../ui/art/Art";
import { useTVPreferredFocus } from "../../../ui/focus/useTVPreferredFocus";
import { Icon } from "../../../ui/icons/Icon";
import { Tap } from "../../../ui/press/Tap";
import type { TapNode } from "../../../ui/press/types";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";

type EpisodeRowProps = { episode: Episode; playing: boolean; onPress(): void };

const STILL = { width: 112, height: 63 };
const PADDING = 8;

/**
 * 63 + 2 * 8 = 79. Anything that makes the row taller must go into this sum, or the list opens at
 * the wrong place.
 */
export const EPISODE_ROW_HEIGHT = STILL.height + 2 * PADDING;

/**
 * The tag and the runtime are joined after empty ones are dropped, so an episode without a runtime
 * shows no stray dot.
 */
export const EpisodeRow = ({ episode, playing, onPress }: EpisodeRowProps) => {
  const { accent } = useTheme();
  const row = useRef<TapNode>(null);
  useTVPreferredFocus(row, playing);
  const { name, still } = episode;
  return (
    <Tap
      ref={row}
      role="button"
      aria-current={playing || undefined}
      accessibilityLabel={`Play episode ${episodeWord(episode)}, ${name}`}
      onPress={onPress}
      style={({ hovered, focused }) => [
        styles.row,
        hovered && styles.hovered,
        playing && { backgroundColor: accent.glow(0.16) },
        focusRing(focused, colors.text),
      ]}
    >
      <Art uri={still} {...STILL} radius={9} />
      <View style={styles.texts}>
        <T mono size={11} weight="700" color={playing ? accent.color : colors.textSoft}>
          {[episodeTag(episode), runtimeLabel(episode)].filter(Boolean).join(" · ")}
        </T>
        <T lines={1} weight="700">
          {name}
        </T>
      </View>
      {playing && <Icon name="play" size={16} color={accent.color} />}
    </Tap>
  );
};

/**
 * The texts start from a width of 0 and grow into what the still and the icon leave; a long name
 * is cut to one line instead of pushing the icon out.
 */
const styles = StyleSheet.create({
  row: {
    height: EPISODE_ROW_HEIGHT,
    flexDirection: "row",
    alignItems: "center",
    gap: 14,
    paddingHorizontal: PADDING,
    borderWidth: 1,
    borderRadius: 15,
    borderColor: "transparent",
  },
  hovered: { backgroundColor: "rgba(255,255,255,0.08)" },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 5 },
});
