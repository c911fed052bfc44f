import type { KeyboardEvent } from "react";
import { View, type ViewProps } from "react-native";
import { isTizenBuild } from "../metrics/platform";
import { arrowKeys } from "../spatial/direction";
import { moveFocus } from "../spatial/moveFocus";
import { typingIn } from "../spatial/scope";
import type { FocusTrapProps } from "./focusTrapProps";

/** Keeps a TV's focus inside. A page keeps it in open layers by itself, and here in lines that name their ways. */
export const FocusTrap = ({ ways, ...view }: FocusTrapProps) => (
  <View {...view} {...(ways && isTizenBuild() && keepFocus(ways))} />
);

// A page's view takes key events, which the toolkit's types leave out.
const keepFocus = (ways: NonNullable<FocusTrapProps["ways"]>) =>
  ({
    onKeyDown(event: KeyboardEvent<HTMLElement>) {
      const direction = arrowKeys[event.key];
      if (!direction || !ways.includes(direction) || event.defaultPrevented || typingIn()) return;
      event.preventDefault();
      moveFocus(direction, event.currentTarget, event.repeat);
    },
  }) as ViewProps;
