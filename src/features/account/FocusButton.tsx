import { useEffect, useRef } from "react";
import { Keycap, type KeycapProps } from "../../ui/kit/Keycap";
import { isWeb, onTV } from "../../ui/metrics/platform";
import type { TapNode } from "../../ui/press/types";

/** A button that takes the focus over when what had it has gone from the screen. */
export const FocusButton = ({
  takesFocus,
  ...key
}: Omit<KeycapProps, "ref" | "preferFocus"> & { takesFocus: boolean }) => {
  const node = useRef<TapNode>(null);
  useEffect(() => {
    if (takesFocus && isWeb && !onTV()) node.current?.focus();
  }, [takesFocus]);
  return <Keycap {...key} ref={node} preferFocus={takesFocus} />;
};
