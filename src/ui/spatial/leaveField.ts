import { focusGrants } from "../focus/focusGrants";
import { type Control, controlsIn, isReachable, isTextField } from "./controls";
import { focusedElement, topLayer } from "./scope";
import { SOME, showIfCut } from "./showIfCut";

const isLink = ({ element }: Control) => element.matches("[role='link']");

/** The first title below a field, or whatever else stands there first. */
const firstBelow = (field: HTMLElement) => {
  const scope = topLayer() ?? document.body;
  const { left, right, bottom } = field.getBoundingClientRect();
  const below = controlsIn(scope, { top: bottom, bottom: window.innerHeight }).filter(
    ({ element, box }) => box.top >= bottom && isReachable(element, scope),
  );
  const under = below.filter(({ box }) => box.left < right && box.right > left);
  // Titles begin further left than the field that searches them.
  return (under.some(isLink) ? below.find(isLink) : under[0])?.element;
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
