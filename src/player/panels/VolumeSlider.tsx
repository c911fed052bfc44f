import { useEffect, useEffectEvent, useState } from "react";
import {
  type AccessibilityActionEvent,
  type GestureResponderEvent,
  StyleSheet,
  View,
  type ViewProps,
} from "react-native";
import { clamp } from "../../lib/clamp";
import { FocusTrap } from "../../ui/focus/FocusTrap";
import { isWeb, onTV } from "../../ui/metrics/platform";
import { addRemoteListener } from "../../ui/press/remoteKeys";
import { useTheme } from "../../ui/theme/appearance";
import { colors } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";

type VolumeSliderProps = {
  /** From 0 to 1. */
  value: number;
  onChange(value: number): void;
};

const HEIGHT = 150;
const STEP = 0.1;

/** By a keyboard's key, a remote's, and what assistive technology asks for. */
const STEPS: Record<string, number | undefined> = {
  ArrowLeft: -STEP,
  ArrowRight: STEP,
  left: -STEP,
  right: STEP,
  decrement: -STEP,
  increment: STEP,
};

/** On a television these lead to the keys above and below. */
const UPRIGHT_STEPS: typeof STEPS = { ArrowDown: -STEP, ArrowUp: STEP };

const always = () => true;
const never = () => false;

export const VolumeSlider = ({ value, onChange }: VolumeSliderProps) => {
  const { accent } = useTheme();
  const [focused, setFocused] = useState(false);

  const slide = ({ nativeEvent }: GestureResponderEvent) => onChange(clamp(1 - nativeEvent.locationY / HEIGHT, 0, 1));
  const step = (name: string) => {
    const by = STEPS[name] ?? (onTV() ? undefined : UPRIGHT_STEPS[name]);
    if (by !== undefined) onChange(clamp(value + by, 0, 1));
    return by !== undefined;
  };

  const stepByRemote = useEffectEvent(step);
  useEffect(() => {
    if (!focused) return;
    const listener = addRemoteListener(({ eventType, eventKeyAction }) => {
      if (eventKeyAction !== 0) stepByRemote(eventType);
    });
    return () => listener.remove();
  }, [focused]);

  const keys = {
    tabIndex: 0,
    onKeyDown: (event: { key: string; preventDefault(): void }) => step(event.key) && event.preventDefault(),
  } as ViewProps;

  return (
    <FocusTrap ways={SIDEWAYS}>
      <View
        {...(isWeb && keys)}
        focusable={onTV()}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        role="slider"
        accessibilityLabel="Volume level"
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(value * 100)}
        aria-orientation="vertical"
        accessibilityActions={ACTIONS}
        onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) => step(nativeEvent.actionName)}
        testID="volume-slider"
        onStartShouldSetResponder={always}
        onMoveShouldSetResponder={always}
        onResponderTerminationRequest={never}
        onResponderGrant={slide}
        onResponderMove={slide}
        style={[styles.slider, web({ outlineColor: accent.color })]}
      >
        <View pointerEvents="none" style={styles.track}>
          <View style={[styles.level, { height: value * HEIGHT, backgroundColor: accent.color }]} />
        </View>
        <View
          pointerEvents="none"
          style={[styles.thumb, { bottom: value * HEIGHT - THUMB / 2 }, focused && { borderColor: accent.color }]}
        />
      </View>
    </FocusTrap>
  );
};

const SIDEWAYS = ["left", "right"] as const;
const ACTIONS = [{ name: "increment" }, { name: "decrement" }];
const THUMB = 18;

const styles = StyleSheet.create({
  slider: {
    width: 36,
    height: HEIGHT,
    alignItems: "center",
    ...web({ cursor: "pointer", touchAction: "none", userSelect: "none", outlineOffset: 6, borderRadius: 10 }),
  },
  track: {
    width: 8,
    height: HEIGHT,
    borderRadius: 4,
    overflow: "hidden",
    justifyContent: "flex-end",
    backgroundColor: "rgba(255,255,255,0.24)",
  },
  level: { width: 8, borderRadius: 4 },
  thumb: {
    position: "absolute",
    width: 26,
    height: THUMB,
    borderRadius: 7,
    borderWidth: 3,
    borderColor: colors.text,
    backgroundColor: colors.text,
  },
});
