import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { AccessibilityActionEvent, GestureResponderEvent, ViewProps } from "react-native";
import { isWeb, onTV } from "../metrics/platform";
import { addRemoteListener } from "../press/remoteKeys";
import { remoteStep } from "../press/remoteStep";

/** By a keyboard's key, and by what assistive technology asks for. */
const STEPS: Record<string, number | undefined> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
  decrement: -1,
  increment: 1,
};
const UPRIGHT_STEPS: typeof STEPS = { ArrowDown: -1, ArrowUp: 1 };

type SliderMoves = {
  /** Hears each press of a keyboard's, a remote's or a screen reader's key. Endlessly many steps lead to an end. */
  onStep: (by: number) => void;
  /** Hears where the finger or the mouse is, from the press on. */
  onSlide: (event: GestureResponderEvent) => void;
  /** It takes Up and Down, too. */
  upright?: boolean;
};

/** A finger that has moved less than this has tapped. */
const STEADY_PX = 10;

/** What holds the slider. A finger may still turn out to scroll the page. */
type Grip = { x: number; y: number; slides: boolean };

const always = () => true;
const never = () => false;

/** Lets people move a slider, whatever they hold in their hands. */
export const useSlider = ({ onStep, onSlide, upright = false }: SliderMoves) => {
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
    // On a television these lead to the buttons above and below.
    const by = STEPS[name] ?? (upright && !onTV() ? UPRIGHT_STEPS[name] : undefined);
    if (by) onStep(by);
    return by !== undefined;
  };
  // A page's view takes key events, which the toolkit's types leave out.
  const keys = {
    tabIndex: 0,
    onKeyDown: (event: { key: string; preventDefault(): void }) => step(event.key) && event.preventDefault(),
  } as ViewProps;

  const grip = useRef<Grip | null>(null);
  const letGo = () => {
    grip.current = null;
  };

  const take = (event: GestureResponderEvent) => {
    const { pageX: x, pageY: y, type } = event.nativeEvent as GestureResponderEvent["nativeEvent"] & { type?: string };
    const slides = upright || type === "mousedown";
    grip.current = { x, y, slides };
    if (slides) onSlide(event);
  };

  /** How far a finger that holds the slider has come. */
  const way = ({ x, y }: Grip, { nativeEvent }: GestureResponderEvent) => ({
    along: Math.abs(nativeEvent.pageX - x),
    across: Math.abs(nativeEvent.pageY - y),
  });

  const move = (event: GestureResponderEvent) => {
    if (!grip.current) return;
    const { along, across } = way(grip.current, event);
    grip.current.slides ||= along > across;
    if (grip.current.slides) onSlide(event);
  };

  const end = (event: GestureResponderEvent) => {
    if (grip.current?.slides === false && way(grip.current, event).across < STEADY_PX) onSlide(event);
    letGo();
  };

  const props: ViewProps = {
    ...(isWeb && keys),
    focusable: onTV(),
    onFocus: () => setFocused(true),
    onBlur: () => setFocused(false),
    accessibilityActions: ACTIONS,
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => void step(nativeEvent.actionName),
    onStartShouldSetResponder: always,
    onMoveShouldSetResponder: always,
    onResponderTerminationRequest: never,
    onResponderGrant: take,
    onResponderMove: move,
    onResponderRelease: end,
    onResponderTerminate: letGo,
    onPointerCancel: letGo,
  };
  return { focused, props };
};

const ACTIONS = [{ name: "increment" }, { name: "decrement" }];
