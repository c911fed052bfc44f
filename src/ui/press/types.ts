import type { ReactNode, Ref } from "react";
import type { AccessibilityProps, GestureResponderEvent, StyleProp, ViewProps, ViewStyle } from "react-native";

/** What a control's look may depend on. In browsers `focused` is true only where focus should be seen. */
export type PressState = {
  pressed: boolean;
  hovered: boolean;
  focused: boolean;
};

/** What a ref to a pressable offers on every platform. `measureAnchorThen` finds its place in the window. */
export type TapNode = {
  focus(): void;
  blur(): void;
};

/** A right click, the keyboard's menu key, or a touch held on a platform that reports it as such. */
export type ContextMenuEvent = {
  preventDefault(): void;
  nativeEvent: { clientX: number; clientY: number; pointerType?: string };
};

export type TapKeyEvent = {
  key: string;
  preventDefault(): void;
  stopPropagation(): void;
};

type Accessibility = Pick<
  AccessibilityProps,
  | "role"
  | "accessibilityRole"
  | "accessibilityLabel"
  | "accessibilityHint"
  | "accessibilityState"
  | "accessibilityValue"
  | "accessibilityActions"
  | "onAccessibilityAction"
  | "aria-label"
  | "aria-labelledby"
  | "aria-selected"
  | "aria-checked"
  | "aria-expanded"
  | "aria-disabled"
  | "aria-busy"
  | "aria-hidden"
  | "aria-valuemin"
  | "aria-valuemax"
  | "aria-valuenow"
  | "aria-valuetext"
>;

/** What only pages know. */
type PageAccessibility = {
  "aria-current"?: boolean;
  "aria-haspopup"?: "menu" | "dialog" | "listbox";
  "aria-pressed"?: boolean;
};

/** Hints to the focus engine of native TVs; browsers leave them out. */
type NativeFocusHints = Pick<
  ViewProps,
  "hasTVPreferredFocus" | "nextFocusUp" | "nextFocusDown" | "nextFocusLeft" | "nextFocusRight"
>;

export interface TapProps
  extends Accessibility,
    PageAccessibility,
    NativeFocusHints,
    Pick<ViewProps, "nativeID" | "testID"> {
  ref?: Ref<TapNode>;
  /**
   * Tells the control from others around it, so that it has the focus again when the user comes back. Needed where the
   * accessibility label, which stands in for it, changes with what the control does.
   */
  name?: string;
  children?: ReactNode | ((state: PressState) => ReactNode);
  style?: StyleProp<ViewStyle> | ((state: PressState) => StyleProp<ViewStyle>);
  /** A disabled control takes neither presses nor focus. */
  disabled?: boolean | null;
  tabIndex?: 0 | -1;
  /** How far beyond its edges a finger reaches it; in browsers, as far as a finger needs. */
  hitSlop?: number;
  /** Browsers only: what the mouse reads when it rests here. */
  title?: string;
  /** Browsers only: the address that a press leads to, which the browser can then open in a tab of its own. */
  href?: string;
  /** Browsers only: the second click of two in a row counts, too, though the first has changed or replaced the control. */
  eachClick?: boolean;
  onPress?: ((event: GestureResponderEvent) => void) | null;
  /** A finger, the pointer, or on native TVs the remote's select key held for `delayLongPress` ms (450). */
  onLongPress?: ((event: GestureResponderEvent) => void) | null;
  delayLongPress?: number;
  onPressIn?: (() => void) | null;
  onPressOut?: (() => void) | null;
  onHoverIn?: (() => void) | null;
  onHoverOut?: (() => void) | null;
  onFocus?: (() => void) | null;
  onBlur?: (() => void) | null;
  /** Browsers only: elsewhere `onLongPress` serves. */
  onContextMenu?: ((event: ContextMenuEvent) => void) | null;
  /** Browsers only. */
  onKeyDown?: ((event: TapKeyEvent) => void) | null;
}
