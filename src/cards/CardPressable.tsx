import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { Tap } from "../ui/press/Tap";
import type { CardPreview } from "./CardPreview";
import type { TitleMenuTarget } from "./menu/TitleMenuTarget";

export type CardPressableProps = {
  onPress: () => void;
  label: string;
  /** A function hears whether the card is lit: hovered or focused. */
  children: ReactNode | ((lit: boolean) => ReactNode);
  /** What the card stands for. Without it the card has neither a hover preview nor a title menu. */
  preview?: CardPreview;
  menuContext?: TitleMenuTarget["context"];
  /** Draws the accent around a lit card. */
  outline?: boolean;
  /** On a television, takes the focus when it is shown. */
  preferFocus?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** What every card is built on. */
export const CardPressable = ({ onPress, label, children, style, testID }: CardPressableProps) => (
  <Tap role="link" accessibilityLabel={label} onPress={onPress} style={style} testID={testID}>
    {({ hovered, focused }) => (typeof children === "function" ? children(hovered || focused) : children)}
  </Tap>
);
