import type { ReaderLook } from "../page/readerPage";

/** Sizes that the reader's choice has no part in, in those that follow it. */
export const withRelativeSizes = (css: string) =>
  css.replace(/(font-size\s*:\s*)([\d.]+)(px|pt)/gi, (_all, before: string, size: string, unit: string) => {
    const px = Number(size) * (unit.toLowerCase() === "pt" ? 4 / 3 : 1);
    return `${before}${px / 16}rem`;
  });

/** What a book may set otherwise, and what the reader has chosen. */
export const bookStyles = ({ text, fontSize }: ReaderLook): readonly [before: string, after: string] => [
  `
html { font-family: Literata, Georgia, serif; line-height: 1.55; hyphens: auto; -webkit-hyphens: auto; }
p { widows: 2; orphans: 2; }
`,
  `
html { font-size: ${fontSize}% !important; }
html, body { color: ${text} !important; background: none !important; }
body { font-size: 1em !important; }
body * { color: inherit !important; background-color: transparent !important; }
pre { white-space: pre-wrap !important; overflow-wrap: anywhere; }
table { max-width: 100% !important; }
td, th { overflow-wrap: anywhere; }
a:any-link { text-decoration-thickness: 1px; text-underline-offset: 0.2em; }
`,
];
