/** In pixels, which count 96 to the inch. Letters that set their own size are taken as those of the text. */
const UNITS: Readonly<Record<string, number | undefined>> = {
  px: 1,
  pt: 4 / 3,
  pc: 16,
  in: 96,
  cm: 96 / 2.54,
  mm: 96 / 25.4,
  em: 16,
  rem: 16,
  ex: 8,
  ch: 8,
  vw: 10,
};
const GROWS_WITH_TEXT = /(em|ex|ch)$/;
const TEXT = 16;
const LOWEST_LINE = 1.15;
/** What is wider must find room on a phone. */
const WIDE = 100;
/** Margins from here on were measured for a page as wide as that of a printed book. */
const WIDE_MARGIN = 4 * TEXT;
const PRINTED_PAGE = 500;
/** Lines that can't be seen at night. "windowtext" is how word processors write black. */
const DARK = /^(black|windowtext|rgb\(\d\d?, \d\d?, \d\d?\))$/;

const NAMED_SIZES: Readonly<Record<string, number | undefined>> = {
  "xx-small": 9,
  "x-small": 10,
  small: 13,
  medium: 16,
  large: 18,
  "x-large": 24,
  "xx-large": 32,
  "xxx-large": 48,
};
/** Those of `<font size>`, from 1 on. */
const FONT_SIZES = Object.keys(NAMED_SIZES).slice(1);

const toPixels = (length: string) => {
  const [, number, unit] = /^(-?[\d.]+)([a-z]+)$/.exec(length) ?? [];
  return Number(number) * (UNITS[unit ?? ""] ?? Number.NaN);
};

/** Lets text follow the reader's choice of size, and find room on any page. */
const loosen = (style: CSSStyleDeclaration | undefined) => {
  // Televisions know no styles of formulas. What has a clip is hidden from all but screen readers.
  if (!style || style.clip || style.clipPath) return;
  const set = (name: string, value: string) => style.setProperty(name, value, style.getPropertyPriority(name));
  const { fontSize, lineHeight, width, minWidth, whiteSpace, position, textIndent } = style;
  const letters = NAMED_SIZES[fontSize] ?? toPixels(fontSize);
  const line = toPixels(lineHeight);
  if (line > 0 && !GROWS_WITH_TEXT.test(lineHeight)) {
    // Large first letters lie in lines lower than themselves. Others may have been enlarged by a program since.
    const lowest = letters > 1.5 * TEXT ? 0 : LOWEST_LINE;
    set("line-height", letters > 0 ? `${Math.max(line / letters, lowest)}` : "");
  }
  if (letters > 0 && !GROWS_WITH_TEXT.test(fontSize)) set("font-size", `${letters / TEXT}rem`);
  if (toPixels(width) >= WIDE) {
    set("max-width", `min(100%, ${width})`);
    // As wide as there is room, in the words of each browser. A small picture is enlarged by that, unlike by "auto".
    for (const all of ["auto", "-moz-available", "-webkit-fill-available"]) set("width", all);
  }
  if (toPixels(minWidth) >= WIDE) set("min-width", "0");
  for (const side of ["margin-left", "margin-right", "padding-left", "padding-right"]) {
    const written = style.getPropertyValue(side);
    const length = toPixels(written);
    if (length < -TEXT) set(side, "0");
    // The first line of a verse may begin before the others.
    const least = textIndent.startsWith("-") ? textIndent.slice(1) : "0px";
    if (length >= WIDE_MARGIN) set(side, `max(${least}, min(${written}, ${(100 * length) / PRINTED_PAGE}%))`);
  }
  for (const side of ["top", "right", "bottom", "left"])
    if (DARK.test(style.getPropertyValue(`border-${side}-color`))) set(`border-${side}-color`, "gray");
  for (const side of ["left", "right", "top", "bottom"])
    if (Math.abs(toPixels(style.getPropertyValue(side))) > TEXT) set(side, "auto");
  if (whiteSpace === "nowrap") set("white-space", "normal");
  if (whiteSpace === "pre") set("white-space", "pre-wrap");
  // As page numbers do, it would lie over other text.
  if (/^(absolute|fixed)$/.test(position)) set("position", "static");
  // What doesn't fit on the page where a box begins would never be shown.
  style.removeProperty("overflow");
};

const fitRules = (rules: CSSRuleList) => {
  for (const rule of rules) {
    const { style, cssRules, styleSheet } = rule as CSSStyleRule & CSSMediaRule & CSSImportRule;
    loosen(style);
    if (cssRules) fitRules(cssRules);
    if (styleSheet) fitRules(styleSheet.cssRules);
  }
};

/** Frees a chapter from what its book sets for one size of page and of letters. */
export const fitStyles = (page: Document) => {
  for (const font of page.querySelectorAll<HTMLElement>("font[size]"))
    font.style.fontSize ||= FONT_SIZES[Number(font.getAttribute("size")) - 1] ?? "";
  for (const cell of page.querySelectorAll("table[width], td[width], th[width], col[width]"))
    if (Number.parseFloat(cell.getAttribute("width")!) > WIDE) cell.removeAttribute("width");
  for (const { style } of page.querySelectorAll<HTMLElement>("[style]")) {
    loosen(style);
    // Written here as important, it would precede the reader's own.
    style?.removeProperty("color");
  }
  for (const sheet of page.styleSheets) fitRules(sheet.cssRules);
};
