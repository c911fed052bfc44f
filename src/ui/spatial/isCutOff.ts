const scrolls = (element: Element) =>
  element.scrollHeight > element.clientHeight + 1 && /auto|scroll/.test(getComputedStyle(element).overflowY);

/**
 * Whether a list that scrolls by itself has the control out of its view: in its place, something else of the page is to
 * be seen. From within the list it can be reached all the same.
 */
export const isCutOff = (control: Element, focused: Element) => {
  const { top, bottom } = control.getBoundingClientRect();
  for (let around = control.parentElement; around && !around.contains(focused); around = around.parentElement) {
    const view = around.getBoundingClientRect();
    if ((bottom <= view.top || top >= view.bottom) && scrolls(around)) return true;
  }
  return false;
};
