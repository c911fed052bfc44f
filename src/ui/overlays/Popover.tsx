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

type Measured = { offsetHeight: number; firstElementChild: { scrollHeight: number; clientHeight: number } | null };

/** What a page's panel needs to show all that it holds. Its own height is already cut to the place that it has. */
const heightOf = (node: unknown) => {
  const { offsetHeight = 0, firstElementChild: content = null } = (node ?? {}) as Partial<Measured>;
  return content && offsetHeight ? offsetHeight + content.scrollHeight - content.clientHeight : undefined;
};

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
  const measure = (drawn?: number) => setHeight((now) => heightOf(panel.current) ?? drawn ?? now);
  useLayoutEffect(() => measure());
  useCloseLayer(onClose);
  useWindowMoves(onClose);

  const window = { ...useWindowSize(), insets: useSafeArea() };
  const place = placePopover(anchor, window, { width: width ?? anchor.width, maxHeight, height, align });
  return (
    <WindowStage zIndex={1000}>
      <Backdrop label="Close menu" onPress={onClose} ignoreMs={ignoreTapsMs} />
      <LayerPanel {...marked} ref={panel} testID={testID} style={[styles.panel, place, style]}>
        <Scroller style={styles.content} onContentSizeChange={(_, drawn) => measure(drawn)}>
          {children}
        </Scroller>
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
