/*
 * Shows a short text near the top of the video that lets presses through to what lies under it.
 */
import { StyleSheet, View } from "react-native";
import { popIn } from "../../../ui/motion/popIn";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { NoticePill } from "../../../ui/overVideo/NoticePill";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";

/** What has just changed, said for a moment, `below` the button that stands in its place. */
export const PlayerToast = ({ text, below }: { text: string; below: boolean }) => {
  // The distances add up: with an inset of 47, a phone has the text at 127, or at 191 when it must
  // stay below the button.
  const { phone, insets } = useVideoSize();
  return (
    <VideoCanvas zIndex={VIDEO_LAYERS.toast} holdsArrows={false}>
      <View
        pointerEvents="none"
        style={[styles.place, { top: insets.top + (phone ? 80 : 110) + (below ? 64 : 0) }, popsIn]}
      >
        <NoticePill text={text} />
      </View>
    </VideoCanvas>
  );
};

/**
 * Made once for all toasts, not at every drawing.
 */
const popsIn = popIn();

const styles = StyleSheet.create({ place: { position: "absolute", left: 0, right: 0, alignItems: "center" } });
