/*
 * Draws one line of the lyrics as a button that seeks to its start. The parent decides the state,
 * which sets size, colour and fading; memo spares the lines whose props stay the same when the
 * song moves on.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { Tap } from "../../../ui/press/Tap";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { wideFocus } from "../../../ui/theme/wideFocus";

type LyricLineProps = {
  text: string;
  /**
   * "plain" serves both for lines still to come and for lyrics where no line is current.
   */
  state: "sung" | "current" | "plain";
  /** In seconds. */
  start?: number;
  /**
   * Should keep its identity between renders, or memo would redraw each line. It isn't called for
   * a line without a start, though a start of 0 counts.
   */
  onSeek: (seconds: number) => void;
};

/** A press leads to the moment when the line is sung. */
export const LyricLine = memo(({ text, state, start, onSeek }: LyricLineProps) => {
  const { accent } = useTheme();
  // The larger type can wrap into more rows, so a line's height may change with its state.
  const isCurrent = state === "current";
  return (
    <Tap
      role="button"
      name={`${start} ${text}`}
      accessibilityLabel={text}
      aria-current={isCurrent || undefined}
      onPress={() => start !== undefined && onSeek(start)}
      style={({ focused }) => [styles.line, wideFocus(focused, accent.color)]}
    >
      <T
        weight="700"
        size={isCurrent ? 26 : 22}
        color={isCurrent ? accent.color : state === "sung" ? colors.text : colors.textSoft}
        style={[
          styles.text,
          state === "sung" && styles.sung,
          isCurrent && web({ textShadow: `0 0 22px ${accent.glow(0.55)}` }),
        ]}
      >
        {text || "♪"}
      </T>
    </Tap>
  );
});

const styles = StyleSheet.create({
  line: { minHeight: 46, justifyContent: "center", borderRadius: 10 },
  text: web({ transition: "color 200ms ease, opacity 200ms ease" }),
  sung: { opacity: 0.35 },
});
