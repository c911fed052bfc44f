import { focusGrants } from "../focus/focusGrants";
import { controlsIn, isReachable, isTextField } from "./controls";
import { focusedElement, topLayer } from "./scope";
import { SOME, showIfCut } from "./showIfCut";

/** The first title below a field, or whatever else stands there first. */
const firstBelow = (field: HTMLElement) => {
  const scope = topLayer() ?? document.body;
  const band = { top: field.getBoundingClientRect().bottom, bottom: window.innerHeight };
  const below = controlsIn(scope, band)
    .filter(({ element, box }) => box.top >= band.top && isReachable(element, scope))
    .map(({ element }) => element);
  return below.find((element) => element.matches("[role='link']")) ?? below[0];
};

/**
 * Closes a television's keyboard. The focus would then be nowhere, so it goes on to what stands below, such as the
 * results of a search: but to no other field, which would open the keyboard again.
 */
export const leaveField = (field: HTMLElement) => {
  field.blur();
  const take = () => {
    const next = focusedElement() || !field.isConnected ? undefined : firstBelow(field);
    if (!next || isTextField(next)) return false;
    next.focus({ preventScroll: true });
    showIfCut(next, SOME);
  };
  focusGrants.claim({ kind: "first", take });
};
