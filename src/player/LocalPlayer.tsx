import { StyleSheet, View } from "react-native";
import { formatClock } from "../lib/clock";
import { useRouter } from "../navigation/Router";
import type { Playback } from "../source/contract/playback";
import type { Title } from "../source/contract/titles";
import { Keycap } from "../ui/kit/Keycap";
import { ProgressBar } from "../ui/kit/ProgressBar";
import { Tap } from "../ui/press/Tap";
import { T } from "../ui/primitives/T";
import { useVideoPlayback } from "./engine/useVideoPlayback";

type LocalPlayerProps = { title: Title; playback: Playback; episodeId?: string; trailerId?: string };

export const LocalPlayer = ({ title, playback }: LocalPlayerProps) => {
  const { back } = useRouter();
  const video = useVideoPlayback({
    playback,
    resumeRatio: 0,
    canAutoRetry: false,
    onAutoRetry: () => {},
    onPlaying: () => {},
  });
  return (
    <View style={styles.player}>
      {video.renderVideo({ nowPlaying: { title: title.name }, onEnded: () => {} })}
      <View style={styles.keys}>
        <Keycap icon="chevronLeft" accessibilityLabel="Back" onPress={() => back({ name: "title", id: title.id })} />
        <Keycap
          icon={video.showPause ? "pause" : "play"}
          accessibilityLabel={video.showPause ? "Pause" : "Play"}
          onPress={video.togglePlay}
        />
        <Tap style={styles.bar} onPress={() => video.seek(video.position + 10)}>
          <ProgressBar value={video.duration && video.position / video.duration} height={8} />
        </Tap>
        <T mono>{formatClock(video.position)}</T>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  player: { flex: 1, backgroundColor: "#000" },
  keys: { position: "absolute", left: 24, right: 24, bottom: 24, flexDirection: "row", alignItems: "center", gap: 16 },
  bar: { flex: 1 },
});
