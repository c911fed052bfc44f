/*
 * Draws the button that skips a segment, such as "Skip credits", above the video. Its caller
 * decides when it is there and what onSkip does. Whether the controls are shown decides how it
 * deals with focus and arrow keys.
 */
import { StyleSheet, View } from "react-native";
import type { SkipSegment } from "../../../source/contract/playback";
import { Keycap } from "../../../ui/kit/Keycap";
import { popIn } from "../../../ui/motion/popIn";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";
import { usePlayer } from "../usePlayer";

type SkipKeyProps = { segment: SkipSegment; onSkip(): void };

/** Leaves out the part under the playhead. */
export const SkipKey = ({ segment, onSkip }: SkipKeyProps) => {
  // With the controls hidden the button asks for the focus, so it can be pressed at once. With
  // them shown it doesn't, and the focus can stay with the controls.
  const controlsShown = usePlayer().chrome.shown;
  const { phone, gutter } = useVideoSize();
  return (
    <VideoCanvas zIndex={VIDEO_LAYERS.skip} holdsArrows={controlsShown}>
      <View style={[styles.key, { right: gutter, bottom: phone ? 150 : 170 }, popsIn]}>
        <Keycap
          icon="next"
          label={`Skip ${segment.kind}`}
          variant="primary"
          testID="player-skip"
          preferFocus={!controlsShown}
          onPress={onSkip}
        />
      </View>
    </VideoCanvas>
  );
};

/**
 * Made once for the module, so renders share the same style. The component reads it when it
 * renders, after this line has run.
 */
const popsIn = popIn(200);

const styles = StyleSheet.create({ key: { position: "absolute" } });
