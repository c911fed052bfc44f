import { StyleSheet } from "react-native";
import { VIDEO_LAYERS } from "../../../../ui/overVideo/layers";

/** Covers the player, and lets presses through. The shade behind the controls doesn't darken it. */
export const { overlayStyle } = StyleSheet.create({
  overlayStyle: {
    position: "absolute",
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    overflow: "hidden",
    pointerEvents: "none",
    zIndex: VIDEO_LAYERS.buffering,
  },
});
