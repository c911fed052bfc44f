import { memo } from "react";
import { StyleSheet, View } from "react-native";
import type { TextCue } from "../../../../source/contract/subtitles";
import type { SubtitleStyle } from "../../../../ui/subtitles/subtitleStyle";
import { CueLine } from "./CueLine";
import { parseCueMarkup } from "./parseCueMarkup";

type Look = { look: SubtitleStyle; size: number };

type TextCuesProps = Look & {
  cues: readonly TextCue[];
  /** The distance from the player's edge. */
  place: { top: number } | { bottom: number };
};

/** Cues that are due together, one below the other. */
export const TextCues = ({ cues, place, ...look }: TextCuesProps) => (
  <View style={[styles.stack, place]}>
    {cues.map((cue) => (
      <Cue key={`${cue.s} ${cue.e} ${cue.t}`} cue={cue} {...look} />
    ))}
  </View>
);

/** Animated signs come in dozens, of which few change at once. */
const Cue = memo(({ cue, look, size }: Look & { cue: TextCue }) => (
  <View style={styles.cue}>
    {parseCueMarkup(cue.t).map((runs, index) => (
      <CueLine key={index} runs={runs} look={look} size={size} />
    ))}
  </View>
));

const styles = StyleSheet.create({
  stack: { position: "absolute", left: "6%", right: "6%" },
  cue: { alignItems: "center", marginTop: 2 },
});
