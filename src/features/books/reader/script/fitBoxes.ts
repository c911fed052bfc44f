/** Smaller letters are harder to read than broken words. */
const SMALLEST = 0.65;
const THICKEST_LINE = 5;
/** Marks tables whose words may be broken, and formulas that may go on in the next line. */
const BROKEN = "data-broken";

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

const findWide = (elements: readonly HTMLElement[]) =>
  elements
    .map((element) => ({ element, scale: widthAround(element) / widthOf(element) }))
    .filter(({ scale }) => scale < 0.99);

/** Makes smaller what would run over the side of its page. */
const fitWide = (page: Document) => {
  // Televisions write formulas as text.
  const all = [...page.querySelectorAll<HTMLElement>("table, math")].filter(({ style }) => style);
  for (const element of all) {
    element.style.removeProperty("zoom");
    element.removeAttribute(BROKEN);
  }
  const wide = findWide(all);
  const tooWide = wide.filter(({ scale }) => scale < SMALLEST).map(({ element }) => element);
  for (const element of tooWide) element.setAttribute(BROKEN, "");
  const formulas = findWide(tooWide.filter(({ localName }) => localName === "math"));
  for (const { element, scale } of wide)
    if (scale >= SMALLEST || element.localName === "table")
      element.style.setProperty("zoom", `${Math.max(scale, SMALLEST)}`);
  for (const { element, scale } of formulas) element.style.setProperty("zoom", `${scale}`);
  return wide.length > 0;
};

/** Words in narrow columns would stand far apart. */
const alignTables = (page: Document) => {
  for (const table of page.querySelectorAll("table")) {
    const { textAlign, direction } = getComputedStyle(table);
    if (textAlign === "justify") table.style.textAlign = direction === "rtl" ? "right" : "left";
  }
};

/** The line between two scenes is often nothing but a ground, and those are gone. */
const drawLines = (page: Document) => {
  for (const line of page.querySelectorAll("hr"))
    if (line.clientHeight > 0 && line.clientHeight <= THICKEST_LINE)
      line.style.setProperty("background-color", "gray", "important");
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
  alignTables(page);
  drawLines(page);
  unindentPictures(page);
  const isFitted = fitWide(page);
  return continueTall(page) || isFitted;
};
