import { useMemo, useRef } from "react";
import { View, type ViewProps } from "react-native";
import type { TapNode } from "../press/types";
import { PageScrollProvider, useCentreOnFocus } from "./focusScroll";

/** A part of the page that a television shows from its top, whichever of its controls has the focus. */
export const ShownWhole = (view: ViewProps) => {
  const whole = useRef<View>(null);
  const show = useCentreOnFocus();
  const showWhole = useMemo(() => show && (() => show(whole.current as TapNode | null)), [show]);
  return (
    <PageScrollProvider value={showWhole}>
      <View {...view} ref={whole} collapsable={false} />
    </PageScrollProvider>
  );
};
