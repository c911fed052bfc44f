import { type ReactNode, useImperativeHandle, useRef } from "react";
import { type DimensionValue, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from "react-native";
import { useTVPreferredFocus } from "../focus/useTVPreferredFocus";
import { Icon, type IconName } from "../icons/Icon";
import { onTV } from "../metrics/platform";
import { fingerReach } from "../press/fingerReach";
import { Tap } from "../press/Tap";
import type { PressState, TapNode, TapProps } from "../press/types";
import { T } from "../primitives/T";
import { useTheme } from "../theme/appearance";
import { focusOutline, nativeFocus } from "../theme/focusLook";
import { keycapFill } from "../theme/styles";
import { colors } from "../theme/tokens";
import { web } from "../theme/web";
import { isLit, type KeySize, type KeyVariant, keyColors, keyShadow, keySizes } from "./keyLook";
import { NameTag } from "./NameTag";
import { selectedState } from "./selectedState";

export type KeycapProps = Omit<TapProps, "style" | "children"> & {
  label?: string;
  /** How many lines the label may take: one, unless the button is allowed to grow. */
  lines?: number;
  icon?: IconName;
  iconRight?: IconName;
  variant?: KeyVariant;
  size?: KeySize;
  /** Lights the button; given at all, the button is one that can be switched. */
  selected?: boolean;
  /** Takes an equal share of its row. */
  grow?: boolean;
  square?: boolean;
  width?: DimensionValue;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
  /** On a television, takes the focus when it is shown. */
  preferFocus?: boolean;
};

/** A button like a mechanical key: it stands on a wall and sinks onto it while pressed. */
export const Keycap = ({
  label,
  lines = 1,
  icon,
  iconRight,
  variant = "default",
  size = "md",
  selected,
  grow = false,
  children,
  square = !label && !children,
  width,
  style,
  textStyle,
  disabled,
  preferFocus = false,
  role = "button",
  ref,
  ...tap
}: KeycapProps) => {
  const { accent } = useTheme();
  const key = useRef<TapNode>(null);
  useImperativeHandle(ref, () => key.current as TapNode);
  useTVPreferredFocus(key, preferFocus);

  const measures = keySizes[size];
  const lit = isLit(variant, selected === true);
  const { face, border, ink, wall } = keyColors(variant, selected === true, accent);
  const fill = variant === "default" && !lit ? keycapFill : undefined;

  const look = ({ pressed, hovered, focused }: PressState): StyleProp<ViewStyle> => {
    const focus = nativeFocus(focused, lit ? colors.text : accent.color);
    return [
      styles.key,
      sizeStyles[size],
      square ? [styles.square, { width: measures.height }] : { width },
      grow && styles.grow,
      {
        backgroundColor: face,
        borderColor: focus.borderColor ?? border,
        transform: [{ translateY: pressed ? measures.wall - 1 : 0 }, { scale: focus.scale }],
      },
      // The wider border takes its room from the side space, so that the row doesn't move.
      focus.borderColor && { borderWidth: 2, paddingHorizontal: square ? 0 : measures.space - 1 },
      web({
        backgroundImage: fill,
        boxShadow: keyShadow({ depth: pressed ? 1 : measures.wall, wallColor: wall, lit, hovered, accent }),
        filter: hovered && !pressed ? "brightness(1.12)" : undefined,
      }),
      focusOutline(focused, accent.color),
      disabled && styles.disabled,
      style,
    ];
  };

  // An icon alone may stand for several things, also with a badge on it.
  const title = label || (children && !square) ? undefined : tap.accessibilityLabel;

  // A cross says enough, and often stands where there is no room for more.
  const isTagged = title && icon !== "close" && onTV();

  const content = (
    <>
      {icon && <Icon name={icon} size={measures.icon} color={ink} />}
      {label && (
        <T lines={lines} weight="700" size={measures.label} color={ink} style={[styles.label, textStyle]}>
          {label}
        </T>
      )}
      {children}
      {iconRight && <Icon name={iconRight} size={measures.icon - 2} color={ink} />}
    </>
  );

  return (
    <Tap
      name={tap.accessibilityLabel ?? label}
      title={title}
      hitSlop={fingerReach(measures.height)}
      {...tap}
      {...selectedState(role, selected)}
      ref={key}
      role={role}
      disabled={disabled}
      style={look}
    >
      {isTagged
        ? ({ focused }) => (
            <>
              {content}
              {focused && <NameTag button={key} name={title} />}
            </>
          )
        : content}
    </Tap>
  );
};

const styles = StyleSheet.create({
  key: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
    maxWidth: "100%",
    borderWidth: 1,
    ...web({ transition: "transform 90ms ease, box-shadow 90ms ease, filter 120ms ease" }),
  },
  square: { paddingHorizontal: 0 },
  grow: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  label: { flexShrink: 1 },
  disabled: { opacity: 0.45 },
});

const sizeStyle = (size: KeySize): ViewStyle => {
  const { height, space, radius } = keySizes[size];
  return { height, paddingHorizontal: space, borderRadius: radius };
};

const sizeStyles = StyleSheet.create({
  sm: sizeStyle("sm"),
  md: sizeStyle("md"),
  lg: sizeStyle("lg"),
  xl: sizeStyle("xl"),
});
