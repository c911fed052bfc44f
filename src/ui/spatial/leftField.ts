import { isShown, isTextField } from "./controls";

let left: HTMLElement | undefined;

const noteLeft = ({ target }: FocusEvent) => {
  left = isTextField(target as Element) ? (target as HTMLElement) : undefined;
};
const forget = () => {
  left = undefined;
};

/** Keeps in mind which text field lost the focus to nothing, as one does when a television's keyboard closes. */
export const watchFields = () => {
  window.addEventListener("focusout", noteLeft);
  window.addEventListener("focusin", forget);
  return () => {
    window.removeEventListener("focusout", noteLeft);
    window.removeEventListener("focusin", forget);
  };
};

/** That field, while it is in view: what the user sees around it is where they go on. */
export const leftField = () => {
  if (!left?.isConnected) return undefined;
  const { top, bottom } = left.getBoundingClientRect();
  return bottom > 0 && top < window.innerHeight && isShown(left) ? left : undefined;
};
