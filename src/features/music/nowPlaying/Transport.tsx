/*
 * Draws the row of shuffle, previous, play, next and repeat keys and binds it to the audio store.
 * State comes in through one selector for each value, and presses go out through the store's own
 * actions, so the row keeps no copy of what plays. While the store says that playback can't be
 * controlled, previous, play and next are disabled; shuffle follows a rule of its own, and repeat
 * stays open to presses.
 */
import { useDeferredValue, useRef } from "react";
import { StyleSheet } from "react-native";
import { useAudio } from "../../../source/audio/useAudio";
import { useFocusWhenGone } from "../../../ui/focus/useFocusWhenGone";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";

/** Here the line has no room for buttons of the usual size. */
const NARROW = 360;

export const Transport = () => {
  const playing = useAudio((audio) => audio.playing);
  const shuffle = useAudio((audio) => audio.shuffle);
  const repeat = useAudio((audio) => audio.repeat);
  // In a jam, or while a chapter is current, shuffle is disabled and shown as off even if the
  // stored flag is true. The flag itself isn't touched, so the key shows it again once neither
  // holds.
  const keepsOrder = useAudio(({ jam, current }) => jam !== null || current?.kind === "chapter");
  const canControl = useAudio((audio) => audio.canControl);
  const { previous, toggle, next, setShuffle, setRepeat } = useAudioActions();
  const playKey = useRef<TapNode>(null);
  const queued = useAudio((audio) => audio.queue.length);
  // Deferred, so a change of song is first drawn with the old index and then again with the new
  // one. With 5 entries, going from index 1 to 2 turns the string below from "4" into "3" in that
  // later pass.
  const index = useDeferredValue(useAudio((audio) => audio.index));
  // The queue's last row may have had the focus. It goes a moment after the song has changed.
  useFocusWhenGone(playKey, String(queued - index));
  // A width of 359 is narrow, 360 is not. Only the two outer keys shrink; the four gaps fall from
  // 10 to 4, which gives the keys 24 more to stand in.
  const isNarrow = useLayout().width < NARROW;
  const side = isNarrow ? "sm" : "md";
  return (
    <Box style={[styles.line, isNarrow && styles.narrow]}>
      <Keycap
        icon="shuffle"
        size={side}
        accessibilityLabel="Shuffle"
        selected={shuffle && !keepsOrder}
        disabled={keepsOrder}
        onPress={() => setShuffle(!shuffle)}
      />
      <Keycap icon="prev" size="lg" accessibilityLabel="Previous" disabled={!canControl} onPress={previous} />
      <Keycap
        ref={playKey}
        icon={playing ? "pause" : "play"}
        size="xl"
        variant="primary"
        name="play"
        accessibilityLabel={playing ? "Pause" : "Play"}
        disabled={!canControl}
        preferFocus
        onPress={toggle}
        style={styles.play}
      />
      <Keycap icon="next" size="lg" accessibilityLabel="Next" disabled={!canControl} onPress={next} />
      <Keycap
        icon="repeat"
        size={side}
        accessibilityLabel="Repeat"
        selected={repeat}
        onPress={() => setRepeat(!repeat)}
      />
    </Box>
  );
};

/** They stay the same for as long as the engine lives, so following them draws nothing anew. */
const useAudioActions = () => ({
  previous: useAudio((audio) => audio.previous),
  toggle: useAudio((audio) => audio.toggle),
  next: useAudio((audio) => audio.next),
  setShuffle: useAudio((audio) => audio.setShuffle),
  setRepeat: useAudio((audio) => audio.setRepeat),
});

/**
 * The radius of the play key is half of its 76, which makes it a circle; change them together.
 */
const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 10 },
  narrow: { gap: 4 },
  play: { width: 76, height: 76, borderRadius: 38 },
});
