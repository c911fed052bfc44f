/*
 * On native TVs, swaps a control's press handlers so that the remote's hold reaches onLongPress.
 * Focus makes the control the one shared target of remoteHold, and blur or unmounting clears it.
 */
import { useEffect, useState } from "react";
import type { GestureResponderEvent } from "react-native";
import { useLatest } from "../../source/hooks/useLatest";
import { nativeTV } from "../metrics/platform";
import { aimHold, type HoldTarget, releaseHold, remoteHoldKey } from "./remoteHold";
import { addRemoteListener } from "./remoteKeys";
import type { TapProps } from "./types";

type Handlers = Pick<TapProps, "onPress" | "onLongPress" | "delayLongPress" | "onFocus" | "onBlur">;

/**
 * One listener serves all controls and stays for good; remoteHoldKey does nothing while there is
 * no target.
 */
let listening = false;
const listen = () => {
  if (!listening) addRemoteListener(remoteHoldKey);
  listening = true;
};

const remoteEvent = { nativeEvent: {} } as GestureResponderEvent;

/** Lets a TV's remote hold a control, which the platform's own press handling doesn't tell reliably. */
export const useRemoteHold = <P extends Handlers>(props: P): P => {
  const latest = useLatest(props.onLongPress);
  // The object must stay the same between renders, since releaseHold compares by identity.
  const [control] = useState<HoldTarget>(() => ({ held: false, longPress: () => latest.current?.(remoteEvent) }));
  useEffect(() => () => releaseHold(control), [control]);

  if (!props.onLongPress || !nativeTV()) return props;
  return {
    ...props,
    onLongPress: undefined,
    delayLongPress: undefined,
    onFocus: () => {
      listen();
      aimHold(control);
      props.onFocus?.();
    },
    onBlur: () => {
      releaseHold(control);
      props.onBlur?.();
    },
    onPress: (event: GestureResponderEvent) => {
      // The press that ends a hold is swallowed once, and the next one counts again.
      if (control.held) control.held = false;
      else props.onPress?.(event);
    },
  };
};
