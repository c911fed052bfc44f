import { useEffect, useEffectEvent } from "react";
import { onTV } from "../metrics/platform";
import type { TapNode } from "../press/types";
import { useFocusScope } from "./FocusScope";
import { focusGrants } from "./focusGrants";
import { requestFocus } from "./requestFocus";
import { hasFocus } from "./userFocus";

/** Most pages have something to focus by then. */
const PATIENCE_MS = 2000;

/** On a television, finds the control that has the focus while its page is empty, or still loads. */
export const useFocusMeanwhile = (find: () => TapNode | null) => {
  const scope = useFocusScope();
  const take = useEffectEvent(() => {
    const control = find();
    if (!control || hasFocus()) return false;
    requestFocus(control);
  });
  useEffect(() => {
    if (!onTV()) return;
    let withdraw = () => {};
    const timer = setTimeout(() => {
      withdraw = focusGrants.claim({ kind: "meanwhile", scope, take: () => take() });
    }, PATIENCE_MS);
    return () => {
      clearTimeout(timer);
      withdraw();
    };
  }, [scope]);
};
