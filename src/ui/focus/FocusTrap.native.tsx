import type { Ref } from "react";
import { TVFocusGuideView, View } from "react-native";
import { nativeTV } from "../metrics/platform";
import type { FocusTrapProps } from "./focusTrapProps";

const ALL = ["up", "down", "left", "right"] as const;

/** Keeps a TV's focus inside. */
export const FocusTrap = ({ ways = ALL, ref, ...view }: FocusTrapProps) =>
  nativeTV() ? (
    <TVFocusGuideView
      {...view}
      // The guide is a view with one method more.
      ref={ref as Ref<never>}
      trapFocusUp={ways.includes("up")}
      trapFocusDown={ways.includes("down")}
      trapFocusLeft={ways.includes("left")}
      trapFocusRight={ways.includes("right")}
    />
  ) : (
    <View {...view} ref={ref} />
  );
