import type { RemoteKeyEvent } from "./remoteKeyEvent";

/** A focused control that the remote can hold. */
export type HoldTarget = {
  /** The select key is being held on it, and the press that ends the hold doesn't count. */
  held: boolean;
  longPress: () => void;
};

let target: HoldTarget | null = null;

export const aimHold = (control: HoldTarget) => {
  control.held = false;
  target = control;
};

export const releaseHold = (control: HoldTarget) => {
  if (target === control) target = null;
};

/** A long select, and the remote's menu key, do what a long press does. */
export const remoteHoldKey = ({ eventType, eventKeyAction }: RemoteKeyEvent) => {
  if (!target) return;
  if (eventType === "longSelect") {
    if (eventKeyAction === 1) target.longPress();
    else target.held = true;
  } else if (eventType === "menu" && eventKeyAction !== 0) {
    target.longPress();
  }
};
