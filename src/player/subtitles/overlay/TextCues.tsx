import { StyleSheet, View } from "react-native";
import type { TextCue } from "../../../source/contract/subtitles";
import type { SubtitleStyle } from "../../../ui/subtitles/subtitleStyle";
import { CueLine } from "./CueLine";
import { parseCueMarkup } from "./parseCueMarkup";

type TextCuesProps = {
  cues: readonly TextCue[];
  look: SubtitleStyle;
  size: number;
  /** The distance from the player's edge. */
  place: { top: number } | { bottom: number };
};

/** Cues that are due together, one below the other. */
export const TextCues = ({ cues, look, size, place }: TextCuesProps) => (
  <View style={[styles.stack, place]}>
    {cues.map((cue) => (
      <View key={`${cue.s} ${cue.t}`} style={styles.cue}>
        {parseCueMarkup(cue.t).map((runs, index) => (
          <CueLine key={index} runs={runs} look={look} size={size} />
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  stack: { position: "absolute", left: "6%", right: "6%" },
  cue: { alignItems: "center", marginTop: 2 },
});
