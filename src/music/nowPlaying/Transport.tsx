/*
 * Draws the row of playback keys: shuffle, previous, play or pause, next and repeat. Each value is
 * read from the audio state through its own selector, and each press calls an action of that same
 * state, so nothing is kept here. The look of a key follows once the state has changed.
 */
import { StyleSheet } from "react-native";
import { useAudio } from "../../navigation/audio/useAudio";
import { Keycap } from "../../ui/kit/Keycap";
import { Box } from "../../ui/primitives/Box";

export const Transport = () => {
  const playing = useAudio((audio) => audio.playing);
  const shuffle = useAudio((audio) => audio.shuffle);
  const repeat = useAudio((audio) => audio.repeat);
  // Reduced to a yes or no, so members who come or go leave the value as it is. In a Jam only the
  // shuffle key is locked by it.
  const inJam = useAudio((audio) => audio.jam !== null);
  // Locks previous, play and next together; repeat stays open either way.
  const canControl = useAudio((audio) => audio.canControl);
  // The hook is declared further down as a const, which works because it is first called when the
  // component draws, after the module has run.
  const { previous, toggle, next, setShuffle, setRepeat } = useAudioActions();
  return (
    <Box style={styles.line}>
      <Keycap
        icon="shuffle"
        accessibilityLabel="Shuffle"
        selected={shuffle}
        disabled={inJam}
        onPress={() => setShuffle(!shuffle)}
      />
      <Keycap icon="prev" size="lg" accessibilityLabel="Previous" disabled={!canControl} onPress={previous} />
      <Keycap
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
      <Keycap icon="repeat" accessibilityLabel="Repeat" selected={repeat} onPress={() => setRepeat(!repeat)} />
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
 * Half of 76 is 38, which makes the play key a circle.
 */
const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 10 },
  play: { width: 76, height: 76, borderRadius: 38 },
});
