import { useEffect, useEffectEvent, useState } from "react";
import type { AccessibilityActionEvent, ViewProps } from "react-native";
import { isWeb, onTV } from "../metrics/platform";
import { addRemoteListener } from "../press/remoteKeys";
import { remoteStep } from "../press/remoteStep";

type Step = -1 | 1;

/** By a keyboard's key, and by what assistive technology asks for. */
const STEPS: Record<string, Step | undefined> = { ArrowLeft: -1, ArrowRight: 1, decrement: -1, increment: 1 };

/** Lets keyboards, remotes and assistive technology move a slider. */
export const useSliderSteps = (onStep: (by: Step) => void) => {
  const [focused, setFocused] = useState(false);

  const stepByRemote = useEffectEvent(onStep);
  useEffect(() => {
    if (!focused) return;
    const listener = addRemoteListener((event) => {
      const by = remoteStep(event);
      if (by) stepByRemote(by);
    });
    return () => listener.remove();
  }, [focused]);

  const step = (name: string) => {
    const by = STEPS[name];
    if (by) onStep(by);
    return by !== undefined;
  };
  // A page's view takes key events, which the toolkit's types leave out.
  const keys = {
    tabIndex: 0,
    onKeyDown: (event: { key: string; preventDefault(): void }) => step(event.key) && event.preventDefault(),
  } as ViewProps;

  const props: ViewProps = {
    ...(isWeb && keys),
    focusable: onTV(),
    onFocus: () => setFocused(true),
    onBlur: () => setFocused(false),
    accessibilityActions: ACTIONS,
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => void step(nativeEvent.actionName),
  };
  return { focused, props };
};

const ACTIONS = [{ name: "increment" }, { name: "decrement" }];
