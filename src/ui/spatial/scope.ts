import { CONTROLS, isTextField, isThere } from "./controls";
import { visitBand } from "./visitBand";

const LAYERS = "[role='dialog'],[data-popover]";

/** The open layer that stands on top, to which the arrow keys keep. One that is still fading in has them already. */
export const topLayer = (): Element | undefined => {
  const layers: Element[] = [];
  visitBand(document.body, { top: 0, bottom: window.innerHeight }, (element) => {
    if (element.matches(LAYERS)) layers.push(element);
    return !element.matches(CONTROLS);
  });
  return layers.reverse().find(isThere);
};

/** The text field that is being typed in. */
export const typingIn = () => (isTextField(document.activeElement) ? document.activeElement : undefined);

export const focusedElement = (): HTMLElement | undefined => {
  const focused = document.activeElement;
  return focused instanceof HTMLElement && focused !== document.body ? focused : undefined;
};

/** While a video plays, the arrow keys are the player's, unless the focus is among its keys or in a layer above. */
export const playerHasArrows = (layer: Element | undefined) => {
  if (document.body.dataset.velmoriaPlayer !== "1") return false;
  const focused = focusedElement();
  return !focused || !(focused.closest("[data-player-controls]") || layer?.contains(focused));
};
