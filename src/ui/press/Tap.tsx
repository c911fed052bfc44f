import type { FocusEvent, KeyboardEvent, MouseEvent, PointerEvent, ReactElement } from "react";
import { cloneElement, useRef, useState } from "react";
import { type GestureResponderEvent, StyleSheet, type ViewStyle } from "react-native";
import { focusVisible } from "../focus/focusVisible";
import { isTizenBuild } from "../metrics/platform";
import { element } from "../primitives/element";
import { useReturnedFocus } from "../visit/useReturnedFocus";
import { isMeant } from "./isMeant";
import { useLocked } from "./locked";
import type { PressState, TapProps } from "./types";

const LONG_PRESS_MS = 450;
/** A finger that has moved this far drags or scrolls, and no longer holds. */
const STEADY_PX = 10;

const idle: PressState = { pressed: false, hovered: false, focused: false };

/** What is under way on one control between two events. */
type Grip = {
  pressed: boolean;
  /** A long press has run, and the click that ends it is not a press. */
  held: boolean;
  /** The key that went down here and has not come up. */
  key: string | null;
  timer: ReturnType<typeof setTimeout> | undefined;
  x: number;
  y: number;
};

const newGrip = (): Grip => ({ pressed: false, held: false, key: null, timer: undefined, x: 0, y: 0 });

// A control inside another takes its events alone, and listeners of the page still see them.
let taken: Event | null = null;
const take = (event: Event) => {
  if (taken === event) return false;
  taken = event;
  return true;
};

/**
 * Everything pressable in the app. It stands on the style engine alone, since every card of a page holds one, and it
 * is no <button>, since cards hold buttons of their own.
 */
export function Tap({
  ref,
  name,
  children,
  style,
  role,
  accessibilityRole,
  disabled,
  tabIndex = disabled ? -1 : 0,
  delayLongPress = LONG_PRESS_MS,
  href,
  title,
  eachClick = false,
  onPress,
  onLongPress,
  onPressIn,
  onPressOut,
  onHoverIn,
  onHoverOut,
  onFocus,
  onBlur,
  onContextMenu,
  onKeyDown,
  hitSlop,
  // A page has no use for these.
  hasTVPreferredFocus: _preferred,
  nextFocusUp: _up,
  nextFocusDown: _down,
  nextFocusLeft: _left,
  nextFocusRight: _right,
  ...attributes
}: TapProps) {
  const pageRole = role ?? accessibilityRole;
  // A locked control keeps the focus, so that its value can be read and a remote gets past it.
  const locked = useLocked();
  const inert = disabled || locked;
  const [state, setState] = useState(idle);
  const returned = useReturnedFocus(name ?? attributes.accessibilityLabel ?? attributes["aria-label"], ref);
  const gripRef = useRef<Grip | null>(null);
  gripRef.current ??= newGrip();
  const grip = gripRef.current;

  const showsState = typeof style === "function" || typeof children === "function";
  const show = (name: keyof PressState, value: boolean) => {
    if (showsState) setState((now) => (now[name] === value ? now : { ...now, [name]: value }));
  };

  const press = (pressed: boolean) => {
    if (grip.pressed === pressed) return;
    grip.pressed = pressed;
    show("pressed", pressed);
    (pressed ? onPressIn : onPressOut)?.();
  };

  const letGo = () => {
    clearTimeout(grip.timer);
    grip.key = null;
    press(false);
  };

  const hold = (event: PointerEvent | MouseEvent | KeyboardEvent) => {
    letGo();
    grip.held = true;
    // Lifting the finger would click what the long press has put under it. The listener is the touched part's own, since
    // that may have left the page by then.
    event.target.addEventListener("touchend", (end) => grip.held && end.preventDefault(), { once: true });
    onLongPress?.(event as unknown as GestureResponderEvent);
  };

  const awaitHold = (event: PointerEvent<HTMLElement> | KeyboardEvent<HTMLElement>) => {
    const drawn = event.currentTarget;
    grip.timer = setTimeout(() => drawn.isConnected && hold(event), delayLongPress);
  };

  const pointerDown = (event: PointerEvent<HTMLElement>) => {
    if (inert || event.button > 0 || !take(event.nativeEvent)) return;
    letGo();
    grip.held = false;
    grip.x = event.clientX;
    grip.y = event.clientY;
    press(true);
    if (onLongPress) awaitHold(event);
  };

  const pointerMove = (event: PointerEvent) => {
    if (Math.hypot(event.clientX - grip.x, event.clientY - grip.y) > STEADY_PX) clearTimeout(grip.timer);
  };

  const click = (event: MouseEvent<HTMLElement>) => {
    event.stopPropagation();
    if (href && !inert && (event.ctrlKey || event.metaKey || event.shiftKey)) return;
    // A link's address is for the browser's own tabs and windows: in this one, the app goes there itself. Nor does the
    // browser follow the address of a card when one of the card's buttons is pressed.
    event.preventDefault();
    if (!isMeant(event, eachClick) || inert) return;
    if (title) event.currentTarget.title = ""; // a switch means the opposite now
    const endsHold = grip.held && event.detail > 0;
    grip.held = false;
    if (!endsHold) onPress?.(event as unknown as GestureResponderEvent);
  };

  const contextMenu = (event: MouseEvent<HTMLElement>) => {
    const byTouch = (event.nativeEvent as globalThis.PointerEvent).pointerType === "touch";
    if (inert || (!onContextMenu && !(byTouch && onLongPress)) || !take(event.nativeEvent)) return;
    // Phones ask for the menu at about the moment the long press runs: one of the two is enough.
    if (byTouch && grip.held) return event.preventDefault();
    if (byTouch && onLongPress) {
      event.preventDefault();
      return hold(event);
    }
    letGo();
    onContextMenu?.(event as MouseEvent<HTMLElement, globalThis.PointerEvent>);
  };

  // A television's remote has neither a right button nor a menu key, so holding OK stands for them.
  const holdsByKey = isTizenBuild() && Boolean(onLongPress);

  const keyDown = (event: KeyboardEvent<HTMLElement>) => {
    if (!locked) onKeyDown?.(event);
    if (inert || event.defaultPrevented || event.target !== event.currentTarget) return;
    if (event.altKey || event.ctrlKey || event.metaKey) return;
    const space = event.key === " " && pageRole !== "link";
    if (event.key !== "Enter" && !space) return;
    // Neither the page's scrolling nor the player's own keys follow a key that presses a control.
    event.preventDefault();
    event.stopPropagation();
    if (event.repeat) return;
    grip.key = event.key;
    press(true);
    if (holdsByKey) awaitHold(event);
    else if (!space) event.currentTarget.click();
  };

  const keyUp = (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== grip.key) return;
    letGo();
    if (event.key === " " || holdsByKey) event.currentTarget.click();
  };

  const hover = (event: PointerEvent<HTMLElement>, hovered: boolean) => {
    if (!hovered) letGo();
    if (event.pointerType === "touch") return;
    // Only for now: assistive technology would read it after the label, which says the same.
    if (title) event.currentTarget.title = hovered ? title : "";
    show("hovered", hovered);
    if (!hovered) onHoverOut?.();
    else if (!inert) onHoverIn?.();
  };

  const focus = (event: FocusEvent, focused: boolean) => {
    if (event.target !== event.currentTarget) return;
    const visible = focused && focusVisible(event.target);
    if (focused) returned.noteFocus(visible);
    else letGo();
    show("focused", visible);
    (focused ? onFocus : onBlur)?.();
  };

  // What its own press has switched off keeps the focus, and shows where that is.
  const shown = disabled ? { ...idle, focused: state.focused } : state;
  const drawn = element(href && !inert ? "a" : "div", {
    ...attributes,
    ...(hitSlop && { "data-reach": true }),
    ...(href && !inert && { href, draggable: false }),
    ref: returned.ref,
    "aria-disabled": inert || attributes["aria-disabled"],
    tabIndex,
    style: [styles.base$raw, inert && styles.disabled, typeof style === "function" ? style(shown) : style],
    onPointerDown: pointerDown,
    onPointerMove: onLongPress ? pointerMove : undefined,
    onPointerUp: letGo,
    onPointerCancel: letGo,
    onPointerEnter: (event: PointerEvent<HTMLElement>) => hover(event, true),
    onPointerLeave: (event: PointerEvent<HTMLElement>) => hover(event, false),
    onClick: click,
    onContextMenu: contextMenu,
    onKeyDown: keyDown,
    onKeyUp: keyUp,
    onFocus: (event: FocusEvent) => focus(event, true),
    onBlur: (event: FocusEvent) => focus(event, false),
    children: typeof children === "function" ? children(shown) : children,
  }) as ReactElement<{ role?: string }>;
  // Given to the style engine, the role would choose the drawn, too.
  return cloneElement(drawn, { role: pageRole === "adjustable" ? "slider" : pageRole });
}

const styles = StyleSheet.create({
  // "$raw" makes one class of it all, instead of one for each property.
  base$raw: {
    alignItems: "stretch",
    backgroundColor: "transparent",
    border: "0 solid black",
    boxSizing: "border-box",
    color: "inherit",
    cursor: "pointer",
    display: "flex",
    flexDirection: "column",
    flexShrink: 0,
    minHeight: 0,
    minWidth: 0,
    position: "relative",
    textDecoration: "none",
    touchAction: "manipulation",
    userSelect: "none",
    WebkitTouchCallout: "none",
    zIndex: 0,
  } as ViewStyle,
  disabled: { cursor: "default" } as unknown as ViewStyle,
});
