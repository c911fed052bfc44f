/*
 * Draws a pressable control on React Native's Pressable and ties it to the remote, the remembered
 * focus and the scrolling. The props pass through useRemoteHold, stripped of their press handlers
 * first when the control is locked or keeps its focus while disabled. The focus and blur handlers
 * set a ref that the next drawing reads to decide this.
 */
import { type RefObject, useCallback, useRef } from "react";
import { Pressable, type PressableStateCallbackType, StyleSheet, type ViewStyle } from "react-native";
import { noteFocus } from "../focus/lastFocused";
import { nativeTV } from "../metrics/platform";
import { useReducedMotion } from "../motion/useReducedMotion";
import { useCentreOnFocus } from "../scroll/focusScroll";
import { useReturnedFocus } from "../visit/useReturnedFocus";
import { useLocked } from "./locked";
import { pressLook } from "./pressLook";
import type { PressState, TapNode, TapProps } from "./types";
import { useRemoteHold } from "./useRemoteHold";

// TVs tell of focus and phones with a mouse of hovering, which the toolkit's types leave out.
const stateOf = ({ pressed, hovered, focused }: PressableStateCallbackType & Partial<PressState>): PressState => ({
  pressed,
  hovered: hovered === true,
  focused: focused === true,
});

/**
 * Returns what a function ref returns, so that a cleanup function still reaches React through
 * setNode.
 */
const hand = (ref: TapProps["ref"], node: TapNode | null) => {
  if (typeof ref === "function") return ref(node);
  if (ref) (ref as RefObject<TapNode | null>).current = node;
};

/** What is locked, or was switched off by its own press, keeps the focus, so that a remote goes on from there. */
const withoutPresses = <Props extends Partial<TapProps>>(props: Props): Props => ({
  ...props,
  "aria-disabled": true,
  onPress: undefined,
  onLongPress: undefined,
  onPressIn: undefined,
  onPressOut: undefined,
  onAccessibilityAction: undefined,
});

/** Everything pressable in the app. */
export function Tap({
  style,
  children,
  disabled,
  ref: given,
  name,
  onContextMenu: _page,
  onKeyDown: _key,
  href: _address,
  title: _title,
  eachClick: _clicks,
  ...props
}: TapProps) {
  const reducedMotion = useReducedMotion();
  const centre = useCentreOnFocus();
  const { ref, noteFocus: remember } = useReturnedFocus(name ?? props.accessibilityLabel ?? props["aria-label"], given);
  const node = useRef<TapNode>(null);
  // Stays the same while ref does; a new callback at each drawing would make React detach and
  // attach the view again.
  const setNode = useCallback(
    (view: TapNode | null) => {
      node.current = view;
      return hand(ref, view);
    },
    [ref],
  );
  const hasFocus = useRef(false);
  // Such a control stays enabled for Pressable but has no handlers. Once it has lost the focus,
  // the next drawing disables it.
  const keepsFocus = disabled === true && hasFocus.current && nativeTV();
  // onFocus and onBlur are taken out because the handlers below replace them, and have to call
  // them on.
  const { onFocus, onBlur, ...held } = useRemoteHold(useLocked() || keepsFocus ? withoutPresses(props) : props);

  const look = (state: PressState) => {
    const own = typeof style === "function" ? style(state) : style;
    if (!state.pressed) return own;
    // The look comes last to win over the control's own style. It is given that style flattened,
    // since its transform replaces the earlier one whole.
    return [own, pressLook(StyleSheet.flatten(own) as ViewStyle, { pressed: true, native: true, reducedMotion })];
  };

  return (
    <Pressable
      {...held}
      disabled={(disabled && !keepsFocus) || undefined}
      ref={setNode}
      onBlur={() => {
        hasFocus.current = false;
        onBlur?.();
      }}
      onFocus={() => {
        hasFocus.current = true;
        noteFocus(node);
        remember(nativeTV());
        centre?.(node.current);
        onFocus?.();
      }}
      style={(state) => look(stateOf(state))}
    >
      {typeof children === "function" ? (state) => children(stateOf(state)) : children}
    </Pressable>
  );
}
