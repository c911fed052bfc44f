import { type RefObject, useEffect, useState } from "react";
import { onTV } from "../metrics/platform";
import type { TapNode } from "../press/types";
import { useFocusScope } from "./FocusScope";
import { focusGrants } from "./focusGrants";
import { requestFocus } from "./requestFocus";

/**
 * On a television, names the control that is to have the focus. Named from its start, it is what its page opens with;
 * named later, it answers what the user does then.
 */
export const useTVPreferredFocus = (ref: RefObject<TapNode | null>, prefer: boolean) => {
  const opened = useFocusScope();
  const [fromStart] = useState(prefer);
  const scope = fromStart ? opened : undefined;
  useEffect(() => {
    if (!prefer || !onTV()) return;
    const take = () => {
      if (!ref.current) return false;
      requestFocus(ref.current);
    };
    return focusGrants.claim({ kind: "named", scope, take });
  }, [ref, prefer, scope]);
};
