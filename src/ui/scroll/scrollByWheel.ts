const LINE_PX = 16;

/** Does what the browser would have done with a turn of the wheel. */
export const scrollByWheel = (element: Element, { deltaMode, deltaX, deltaY }: WheelEvent) => {
  const unit =
    deltaMode === WheelEvent.DOM_DELTA_LINE
      ? LINE_PX
      : deltaMode === WheelEvent.DOM_DELTA_PAGE
        ? element.clientHeight
        : 1;
  element.scrollBy(deltaX * unit, deltaY * unit);
};
