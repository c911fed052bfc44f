import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { isTizenBuild, isWeb } from "../../ui/metrics/platform";
import { TV_FOCUS_SCALE } from "../../ui/metrics/tvMetrics";
import type { PressState } from "../../ui/press/types";
import { focusOutline, litBorder, nativeFocus } from "../../ui/theme/focusLook";
import type { Accent } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";

/** On a television only the focus lights a card: a pointer left on another would make them two. */
const isLit = ({ hovered, focused }: PressState) => focused || (hovered && !isTizenBuild());

/**
 * The frame of a lit card's picture, with the accent's wall and glow below it. The focus has its ring around that, since
 * one card may be under the pointer while another has the focus.
 */
export const litFrame = (state: PressState, accent: Accent): StyleProp<ViewStyle> =>
  isLit(state) && [
    web({ boxShadow: `0 6px 0 ${accent.deep}, 0 0 24px ${accent.glow(0.25)}` }),
    isWeb && focusOutline(state.focused, accent.color),
    litBorder(accent.color),
  ];

/** A page's cards rise while lit and sink while pressed. Native ones take the toolkit's own focus. */
export const cardLook = (state: PressState, accent: Accent, outline: boolean): StyleProp<ViewStyle> => {
  if (!isWeb) {
    const { borderColor, scale } = nativeFocus(state.focused, accent.color);
    return [outline && borderColor && { borderColor }, scale !== 1 && { transform: [{ scale }] }];
  }
  const lit = isLit(state);
  return [
    styles.card,
    lit && (isTizenBuild() ? styles.litOnTv : styles.lit),
    outline && litFrame(state, accent),
    state.pressed && styles.pressed,
  ];
};

const styles = StyleSheet.create({
  card: web({
    cursor: "pointer",
    outlineStyle: "none",
    transition: "transform 140ms ease, box-shadow 140ms ease, border-color 140ms ease",
  }),
  lit: { transform: [{ translateY: -4 }] },
  litOnTv: { transform: [{ translateY: -4 }, { scale: TV_FOCUS_SCALE }] },
  pressed: { transform: [{ translateY: 2 }] },
});
