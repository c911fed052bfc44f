import type { ReaderLook } from "../page/readerPage";

/** What a book may set otherwise, and what the reader has chosen. */
export const bookStyles = ({ text, fontSize }: ReaderLook): readonly [before: string, after: string] => [
  `
html { font-family: Literata, Georgia, serif; line-height: 1.55; hyphens: auto; -webkit-hyphens: auto; }
p { widows: 2; orphans: 2; }
`,
  `
html { font-size: ${fontSize}% !important; }
html, body { color: ${text} !important; background: none !important; }
body * { color: inherit !important; background-color: transparent !important; }
a:any-link { text-decoration-thickness: 1px; text-underline-offset: 0.2em; }
`,
];
