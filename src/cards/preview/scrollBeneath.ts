type Axis = "x" | "y";

const scrolls = (element: Element, axis: Axis) => {
  const overflows =
    axis === "x" ? element.scrollWidth > element.clientWidth : element.scrollHeight > element.clientHeight;
  if (!overflows) return false;
  const { overflowX, overflowY } = getComputedStyle(element);
  return /^(auto|scroll)$/.test(axis === "x" ? overflowX : overflowY);
};

/** The nearest element around this one that scrolls that way, or else the page. */
const scrollableAncestor = (element: Element | null, axis: Axis): Element | null => {
  for (let around = element; around; around = around.parentElement) if (scrolls(around, axis)) return around;
  return document.scrollingElement;
};

/** What a turn of the wheel over a preview would scroll if the preview weren't there. */
export const scrollTargetUnder = (preview: HTMLElement, { clientX, clientY, deltaX, deltaY }: WheelEvent) => {
  const beneath = document.elementsFromPoint(clientX, clientY).find((element) => !preview.contains(element));
  return scrollableAncestor(beneath ?? null, Math.abs(deltaX) > Math.abs(deltaY) ? "x" : "y");
};
