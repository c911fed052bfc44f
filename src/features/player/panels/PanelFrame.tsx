/*
 * Places a dialog over the video and keeps the focus inside it while it is open. The position
 * comes from `placePanel`, which gets the size of the video, the anchor kept by the player's
 * chrome and the wanted width and greatest height. The content sits on a glass background whose
 * opacity depends on the platform.
 */
import { type ReactNode, useRef } from "react";
import { StyleSheet, type View } from "react-native";
import { FocusScope } from "../../../ui/focus/FocusScope";
import { FocusTrap } from "../../../ui/focus/FocusTrap";
import { Glass } from "../../../ui/kit/Glass";
import { isTizenBuild, isWeb } from "../../../ui/metrics/platform";
import { popIn } from "../../../ui/motion/popIn";
import { usePanelFocus } from "../../../ui/overlays/usePanelFocus";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";
import { usePlayer } from "../usePlayer";
import { placePanel } from "./placePanel";

type PanelFrameProps = {
  label: string;
  width: number;
  /** A longer list scrolls, and leaves room to press beside it. */
  tallest?: number;
  testID?: string;
  children: ReactNode;
};

/** A panel that floats above the button that opened it. */
export const PanelFrame = ({ label, width, tallest, testID, children }: PanelFrameProps) => {
  // The same node serves `usePanelFocus` and the focus trap, and carries the position.
  const panel = useRef<View>(null);
  usePanelFocus(panel);
  const size = useVideoSize();
  const { anchor } = usePlayer().chrome;
  // Without a page's blur, the bright buttons below would show through.
  const alpha = isWeb && !isTizenBuild() ? 0.74 : 0.96;
  return (
    <VideoCanvas zIndex={VIDEO_LAYERS.panel}>
      <FocusTrap
        ref={panel}
        role="dialog"
        accessibilityLabel={label}
        testID={testID}
        style={[styles.panel, placePanel(size, anchor, { width, tallest }), popsIn]}
      >
        <Glass live alpha={alpha} blur={30} padding={0} shadow="0 20px 60px rgba(0,0,0,0.5)" style={styles.glass}>
          <FocusScope>{children}</FocusScope>
        </Glass>
      </FocusTrap>
    </VideoCanvas>
  );
};

/**
 * Made once for the module, so renders share one animation style.
 */
const popsIn = popIn(140);

/**
 * The glass may shrink to the height the panel is given. Without that, a long list would run past
 * the panel instead of scrolling inside it.
 */
const styles = StyleSheet.create({
  panel: { position: "absolute" },
  glass: { flexShrink: 1, overflow: "hidden" },
});
