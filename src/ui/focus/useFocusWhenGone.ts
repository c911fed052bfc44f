import { type RefObject, useEffect, useRef } from "react";
import { onTV } from "../metrics/platform";
import type { TapNode } from "../press/types";
import { useFocusScope } from "./FocusScope";
import { focusGrants } from "./focusGrants";
import { requestFocus } from "./requestFocus";

/**
 * On a television, a control that takes the focus when the one that had it has gone with what it was about. `content`
 * tells what is there, and changes with it.
 */
export const useFocusWhenGone = (ref: RefObject<TapNode | null>, content: string) => {
  const scope = useFocusScope();
  const known = useRef(content);
  useEffect(() => {
    if (known.current === content || !onTV()) return;
    known.current = content;
    const take = () => {
      if (!ref.current) return false;
      requestFocus(ref.current);
    };
    return focusGrants.claim({ kind: "first", scope, take });
  }, [ref, content, scope]);
};
