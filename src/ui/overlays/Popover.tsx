import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { type StyleProp, StyleSheet, type View, type ViewProps, type ViewStyle } from "react-native";
import { useSafeArea } from "../metrics/safeArea";
import { useWindowSize } from "../metrics/useWindowSize";
import { Scroller } from "../scroll/Scroller";
import { alphaOverText, glass } from "../theme/glass";
import { radii } from "../theme/tokens";
import { web } from "../theme/web";
import type { AnchorRect } from "./anchor";
import { Backdrop } from "./Backdrop";
import { useCloseLayer } from "./closing";
import { LayerPanel } from "./LayerPanel";
import { Portal } from "./Portal";
import { placePopover } from "./placePopover";
import { useWindowMoves } from "./useWindowMoves";
import { WindowStage } from "./WindowStage";

type PopoverProps = {
  anchor: AnchorRect;
  onClose: () => void;
  /** The anchor's own width by default. */
  width?: number;
  maxHeight?: number;
  /** The side on which panel and anchor meet. */
  align?: "left" | "right";
  /** How long presses beside the panel don't count: a finger that opened it may still be down. */
  ignoreTapsMs?: number;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

// A page finds open popovers by this mark.
const marked = { dataSet: { popover: "1" } } as ViewProps;

const heightOf = (node: unknown) => (node as { offsetHeight?: number } | null)?.offsetHeight || undefined;

const Panel = ({
  anchor,
  onClose,
  width,
  maxHeight = 360,
  align = "left",
  ignoreTapsMs = 0,
  testID,
  style,
  children,
}: PopoverProps) => {
  const panel = useRef<View>(null);
  const [height, setHeight] = useState<number>();
  // Known before anything is painted, so that a panel above its anchor doesn't jump.
  useLayoutEffect(() => setHeight((now) => heightOf(panel.current) ?? now));
  useCloseLayer(onClose);
  useWindowMoves(onClose);

  const window = { ...useWindowSize(), insets: useSafeArea() };
  const place = placePopover(anchor, window, { width: width ?? anchor.width, maxHeight, height, align });
  return (
    <WindowStage zIndex={1000}>
      <Backdrop label="Close menu" onPress={onClose} ignoreMs={ignoreTapsMs} />
      <LayerPanel
        {...marked}
        ref={panel}
        testID={testID}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[styles.panel, place, style]}
      >
        <Scroller style={styles.content}>{children}</Scroller>
      </LayerPanel>
    </WindowStage>
  );
};

/** A floating panel beside a control. It is open for as long as it is drawn. */
export const Popover = (props: PopoverProps) => (
  <Portal>
    <Panel {...props} />
  </Portal>
);

const styles = StyleSheet.create({
  panel: {
    position: "absolute",
    borderRadius: radii.lg,
    overflow: "hidden",
    ...glass(alphaOverText(0.9), 30, { shadow: "0 18px 40px rgba(0,0,0,0.55)" }),
    ...web({ outlineStyle: "none" }),
  },
  content: { flexGrow: 0, flexShrink: 1 },
});
