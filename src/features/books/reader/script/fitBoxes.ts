/** Smaller letters are harder to read than broken words. */
const SMALLEST = 0.65;

const widthAround = (element: Element) => {
  let around = element.parentElement;
  while (around && !around.clientWidth) around = around.parentElement;
  return around?.clientWidth ?? 0;
};

/** A table may go on over several pages, and a formula may be longer than its box. */
const widthOf = (element: HTMLElement) =>
  Math.max(
    element.localName === "math" ? element.scrollWidth : 0,
    ...[...element.getClientRects()].map(({ width }) => width),
  );

/** Makes smaller what would run over the side of its page. */
const fitWide = (page: Document) => {
  // Televisions write formulas as text.
  const all = [...page.querySelectorAll<HTMLElement>("table, math")].filter(({ style }) => style);
  for (const { style } of all) {
    style.removeProperty("zoom");
    style.removeProperty("overflow-wrap");
  }
  const wide = all
    .map((element) => ({ element, scale: widthAround(element) / widthOf(element) }))
    .filter(({ scale }) => scale < 0.99);
  for (const { element, scale } of wide) {
    const isTable = element.localName === "table";
    element.style.setProperty("zoom", `${isTable ? Math.max(scale, SMALLEST) : scale}`);
    if (isTable && scale < SMALLEST) element.style.overflowWrap = "anywhere";
  }
  return wide.length > 0;
};

/** A wide picture at the beginning of an indented paragraph would run over the side of its page. */
const unindentPictures = (page: Document) => {
  for (const picture of page.querySelectorAll("img, svg")) {
    const { parentElement: around } = picture;
    if (around && picture.getBoundingClientRect().width > around.clientWidth / 2) around.style.textIndent = "0";
  }
};

/** Lays a table out as a grid, which Firefox continues on the next page, but for cells longer than that. */
const divideTable = (table: HTMLTableElement, pageHeight: number) => {
  const { rows, caption, tHead, tBodies, tFoot } = table;
  const parts = [tHead, ...tBodies, tFoot, ...rows];
  if ([...rows].some((row) => row.offsetHeight > pageHeight)) {
    for (const part of [table, ...parts, ...[...rows].flatMap(({ cells }) => [...cells])])
      part?.style.setProperty("display", "block");
    return;
  }
  const columns = Math.max(...[...rows].map(({ cells }) => [...cells].reduce((sum, { colSpan }) => sum + colSpan, 0)));
  table.style.display = "grid";
  table.style.gridTemplateColumns = `repeat(${columns}, auto)`;
  if (caption) caption.style.gridColumn = "1 / -1";
  for (const part of parts) part?.style.setProperty("display", "contents");
  [...rows].forEach(({ cells }, index) => {
    for (const { style, rowSpan, colSpan } of cells) {
      style.display = "block";
      // The first row is the caption's.
      style.gridRow = `${index + 2} / span ${rowSpan}`;
      style.gridColumn = `span ${colSpan}`;
    }
  });
};

/** Boxes that the browser may not continue on the next page. */
const UNDIVIDED = /^(inline-.*|flex|grid|table)$/;

/** Lets go on what is cut off at the foot of its page. */
const continueTall = (page: Document) => {
  const { innerHeight, getComputedStyle } = page.defaultView!;
  const cut = [...page.body.querySelectorAll<HTMLElement>("*")].filter(
    (element) =>
      element.getBoundingClientRect().bottom > innerHeight + 1 &&
      (element.localName === "table" || UNDIVIDED.test(getComputedStyle(element).display)),
  );
  for (const element of cut) {
    if (element.localName === "table") divideTable(element as HTMLTableElement, innerHeight);
    else element.style.setProperty("display", "block", "important");
  }
  return cut.length > 0;
};

/** Gives room to what doesn't fit on its page. Answers whether anything was moved. */
export const fitBoxes = (page: Document) => {
  unindentPictures(page);
  const isFitted = fitWide(page);
  return continueTall(page) || isFitted;
};
