import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { type AccessibilityActionEvent, StyleSheet, View, type ViewProps } from "react-native";
import { clamp } from "../../lib/clamp";
import { formatClock } from "../../lib/clock";
import { FocusTrap } from "../focus/FocusTrap";
import { isWeb } from "../metrics/platform";
import { useTheme } from "../theme/appearance";
import { focusColor } from "../theme/focusLook";
import { web } from "../theme/web";
import { SEEK_STEP_SEC } from "./remoteAction";
import type { SeekBarKeyEvent, SeekBarRemote } from "./SeekBarRemote";
import { SEEK_BAR_HEIGHT, type SeekSpan, SeekTrack } from "./SeekTrack";
import type { ScrubPoint } from "./seekPoint";
import { useSeekDrag } from "./useSeekDrag";

type ScrubberProps = {
  /** In seconds. */
  position: number;
  /** In seconds; 0 while it isn't known. */
  duration: number;
  /** Gets whole seconds. */
  onSeek(sec: number): void;
  /** The point that is looked at, before anything is sought. */
  onPreview?(point: ScrubPoint | null): void;
  /** Drawn inside the bar, above that point. */
  preview?: ReactNode;
  /** What can be skipped. */
  segments?: readonly SeekSpan[];
  /** On a television, how its remote moves the bar. */
  remote?: SeekBarRemote;
  /** Shows the place without letting anybody change it. */
  disabled?: boolean;
};

const KEY_STEPS: Record<string, number | undefined> = {
  ArrowLeft: -SEEK_STEP_SEC,
  ArrowRight: SEEK_STEP_SEC,
  PageDown: -6 * SEEK_STEP_SEC,
  PageUp: 6 * SEEK_STEP_SEC,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
  decrement: -SEEK_STEP_SEC,
  increment: SEEK_STEP_SEC,
};

const spoken = (sec: number) => formatClock(sec).replace(/^0/, "");

/** The bar along which a video or a song is sought. */
export const Scrubber = ({
  position,
  duration,
  onSeek,
  onPreview,
  preview,
  segments,
  remote,
  disabled = false,
}: ScrubberProps) => {
  const { accent } = useTheme();
  const [width, setWidth] = useState(1);
  const { draggedSec, handlers } = useSeekDrag({ width, duration, onSeek, onPoint: onPreview });

  const previewSec = duration > 0 ? remote?.previewSec : undefined;
  const tellPreview = useEffectEvent((sec: number | undefined) => {
    onPreview?.(sec === undefined ? null : { sec, x: clamp(sec / duration, 0, 1) * width, width });
  });
  const isRemote = remote?.barProps.focusable === true;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the point lies elsewhere on a bar of another size
  useEffect(() => {
    if (isRemote) tellPreview(previewSec);
  }, [isRemote, previewSec, duration, width]);

  const step = (name: string) => {
    const by = KEY_STEPS[name];
    if (by !== undefined && duration > 0) onSeek(Math.round(clamp(position + by, 0, duration)));
    return by !== undefined;
  };
  const keys = {
    tabIndex: 0,
    onKeyDown: (event: SeekBarKeyEvent) => step(event.key) && event.preventDefault(),
  };

  const shownSec = previewSec ?? draggedSec ?? position;
  return (
    <FocusTrap ways={isRemote ? SIDEWAYS : []}>
      <View
        {...(!disabled && handlers)}
        // A page's view takes key events, which the toolkit's types leave out.
        {...((isRemote ? { ...remote.barProps, tabIndex: 0 } : isWeb && !disabled && keys) as ViewProps)}
        aria-disabled={disabled || undefined}
        role="slider"
        accessibilityLabel="Seek"
        aria-valuemin={0}
        aria-valuemax={Math.round(duration)}
        aria-valuenow={Math.round(shownSec)}
        aria-valuetext={duration > 0 ? `${spoken(shownSec)} of ${spoken(duration)}` : spoken(shownSec)}
        accessibilityActions={ACTIONS}
        onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) => !disabled && step(nativeEvent.actionName)}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        style={[styles.bar, isRemote ? styles.noOutline : web({ outlineColor: focusColor(accent.color) })]}
      >
        <View style={styles.reach} />
        <View pointerEvents="none" style={styles.track}>
          <SeekTrack
            position={draggedSec ?? position}
            duration={duration}
            previewSec={previewSec}
            spans={segments}
            focused={remote?.focused === true}
          />
        </View>
        {preview}
      </View>
    </FocusTrap>
  );
};

const SIDEWAYS = ["left", "right"] as const;
const ACTIONS = [{ name: "increment" }, { name: "decrement" }];

const styles = StyleSheet.create({
  bar: {
    height: SEEK_BAR_HEIGHT,
    ...web({ cursor: "pointer", touchAction: "pan-y", userSelect: "none", outlineOffset: 4, borderRadius: 6 }),
  },
  /** A finger needs more room than the eye. */
  reach: { position: "absolute", left: 0, right: 0, top: -10, bottom: -10 },
  track: { height: SEEK_BAR_HEIGHT, justifyContent: "center" },
  noOutline: web({ outlineStyle: "none" }),
});
