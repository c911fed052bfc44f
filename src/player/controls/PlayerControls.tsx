import { StyleSheet, View } from "react-native";
import { formatClock } from "../../lib/clock";
import { useRouter } from "../../navigation/Router";
import { Keycap } from "../../ui/kit/Keycap";
import { ProgressBar } from "../../ui/kit/ProgressBar";
import { T } from "../../ui/primitives/T";
import type { PlayerControlsProps } from "../contract/controls";
import type { PlayerPanel } from "../contract/PlayerChrome";

/** The layer of controls over the picture. */
export const PlayerControls = ({ title, video, chrome, screen }: PlayerControlsProps) => {
  const { back } = useRouter();
  const toggle = (panel: PlayerPanel) => chrome.setPanel(chrome.panel === panel ? "none" : panel);
  return (
    <View style={styles.keys} pointerEvents="box-none">
      <Keycap icon="chevronLeft" accessibilityLabel="Back" onPress={() => back({ name: "title", id: title.id })} />
      <Keycap
        icon={video.showPause ? "pause" : "play"}
        accessibilityLabel={video.showPause ? "Pause" : "Play"}
        preferFocus
        onPress={video.togglePlay}
      />
      <Keycap icon="back10" accessibilityLabel="Back 10 seconds" onPress={() => video.seek(video.position - 10)} />
      <Keycap
        icon="forward10"
        accessibilityLabel="Forward 10 seconds"
        onPress={() => video.seek(video.position + 10)}
      />
      <ProgressBar value={video.duration && video.position / video.duration} height={8} style={styles.bar} />
      <T mono>{formatClock(video.position)}</T>
      <Keycap icon="volume" accessibilityLabel="Volume" onPress={() => toggle("volume")} />
      <Keycap icon="audioTrack" accessibilityLabel="Audio" onPress={() => toggle("audio")} />
      <Keycap icon="subtitles" accessibilityLabel="Subtitles" onPress={() => toggle("subtitles")} />
      <Keycap icon="episodes" accessibilityLabel="Episodes" onPress={() => toggle("episodes")} />
      <Keycap icon="settings" accessibilityLabel="Speed and version" onPress={() => toggle("settings")} />
      <Keycap icon="fullscreen" accessibilityLabel="Full screen" onPress={screen.toggleFullscreen} />
    </View>
  );
};

const styles = StyleSheet.create({
  keys: { position: "absolute", left: 24, right: 24, bottom: 24, flexDirection: "row", alignItems: "center", gap: 12 },
  bar: { flex: 1 },
});
