import { StyleSheet, View } from "react-native";
import { Icon, type IconName } from "../../../ui/icons/Icon";
import { Keycap, type KeycapProps } from "../../../ui/kit/Keycap";
import { middle } from "../../../ui/overVideo/middle";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import { colors } from "../../../ui/theme/tokens";
import { SEEK_STEP_SEC } from "../../../ui/transport/remoteAction";
import { usePlayer } from "../usePlayer";

type LargeButtonProps = Omit<KeycapProps, "icon"> & { name: IconName; side: number };

/** Dark enough for a bright picture, over which no shade lies here. */
const FACE = "rgba(10,13,18,0.62)";

/** Its icon grows with it. */
const LargeButton = ({ name, side, variant, ...key }: LargeButtonProps) => {
  const isMain = variant === "primary";
  const shape = { width: side, height: side, borderRadius: side * 0.27 };
  return (
    <Keycap {...key} variant={variant} size="xl" square style={[shape, !isMain && { backgroundColor: FACE }]}>
      <Icon
        name={name}
        size={Math.round(side * (isMain ? 0.42 : 0.5))}
        strokeWidth={1.7}
        color={isMain ? colors.onAccent : colors.text}
      />
    </Keycap>
  );
};

/** A page at twice its size may be lower than this: the seek bar would lie over buttons in the middle. */
const LOWEST = 340;

/** Play, and a step to either side. */
export const TransportButtons = () => {
  const { video, chrome, seekBar, upNext } = usePlayer();
  const { reveal } = chrome;
  const { phone, height } = useVideoSize();
  const isSqueezed = height < LOWEST;
  const step = isSqueezed ? 44 : phone ? 64 : 84;
  const seekBy = (sec: number) => () => {
    video.seek(video.playhead.sec() + sec);
    reveal();
  };
  return (
    <View style={[middle, styles.row, { gap: phone ? 26 : 40 }, isSqueezed && styles.raised]} pointerEvents="box-none">
      <LargeButton name="back10" side={step} accessibilityLabel="Back 10 seconds" onPress={seekBy(-SEEK_STEP_SEC)} />
      <LargeButton
        ref={seekBar.exitRef}
        name={video.showPause ? "pause" : "play"}
        side={isSqueezed ? 52 : phone ? 88 : 120}
        variant="primary"
        // On a television the card with the next episode keeps the focus.
        preferFocus={!upNext.shown}
        accessibilityLabel={video.showPause ? "Pause" : "Play"}
        onPress={() => {
          video.togglePlay();
          reveal();
        }}
      />
      <LargeButton
        name="forward10"
        side={step}
        accessibilityLabel="Forward 10 seconds"
        onPress={seekBy(SEEK_STEP_SEC)}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  raised: { paddingBottom: 70 },
});
