import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import { Art } from "../../ui/art/Art";
import { Tap } from "../../ui/press/Tap";
import { fill } from "../../ui/theme/fill";
import { web } from "../../ui/theme/web";
import { nowPlaying } from "./engine/nowPlaying";
import { usePlayer } from "./usePlayer";

/** The video, and what a press on it does. */
export const PlayerPicture = () => {
  const { played, video, chrome, screen } = usePlayer();
  const { shown, onSurfacePress } = chrome;

  const onPress = (event: GestureResponderEvent) => {
    onSurfacePress(event);
    if (isDoubleClick(event)) screen.toggleFullscreen();
  };

  return (
    <>
      {video.renderVideo({ nowPlaying: nowPlaying({ ...played, poster: played.playback.poster }) })}
      {/* Browsers write over the place of a video that has left it. */}
      {screen.pip && (
        <View style={styles.left}>
          <Art uri={played.playback.poster} width="100%" height="100%" opacity={0.3} placeholder={false} />
        </View>
      )}
      <Tap
        role="button"
        accessibilityLabel={video.showPause ? "Pause" : "Play"}
        // Among the controls there is a button for the same.
        aria-hidden={shown}
        tabIndex={shown ? -1 : 0}
        style={styles.surface}
        eachClick
        onPress={onPress}
        onLongPress={screen.toggleFullscreen}
      />
    </>
  );
};

/** On a page a press is a click, which counts those before it. Touches have the long press. */
const isDoubleClick = ({ nativeEvent }: GestureResponderEvent) => {
  const { detail, pointerType } = nativeEvent as { detail?: number; pointerType?: string };
  return detail === 2 && pointerType === "mouse";
};

const styles = StyleSheet.create({
  left: { ...fill, backgroundColor: "#000" },
  surface: { ...fill, ...web({ cursor: "inherit" }) },
});
