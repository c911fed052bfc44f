import type { ReaderLook } from "../page/readerPage";

/**
 * What a book may set otherwise, and what the reader has chosen. The light around black drawings ends where a picture does,
 * or photographs would have a frame; but not in older browsers, which then find no links in pictures.
 */
export const bookStyles = ({ text, fontSize }: ReaderLook): readonly [before: string, after: string] => [
  `
html { font-family: Literata, Georgia, serif; line-height: 1.55; hyphens: auto; -webkit-hyphens: auto; }
p { widows: 2; orphans: 2; }
h1, h2, h3, h4, h5, h6 { break-after: avoid; }
`,
  `
html { font-size: ${fontSize}% !important; }
html, body { color: ${text} !important; background: none !important; border: none !important; }
body { font-size: 1em !important; }
body :not(#any) { color: inherit !important; background-color: transparent !important; }
pre { white-space: pre-wrap !important; overflow-wrap: anywhere; text-align: start; }
td, th { white-space: normal; hyphens: manual; -webkit-hyphens: manual; }
table { max-width: 100% !important; }
table[data-broken] { overflow-wrap: anywhere; }
math[data-broken] { display: block; line-height: 2; }
math[data-broken] > *, math[data-broken] > mrow > *, math[data-broken] > semantics > mrow > * { display: math; }
math[data-broken] > mrow, math[data-broken] > semantics, math[data-broken] > semantics > mrow { display: inline; }
math[data-broken] > mrow > mo, math[data-broken] > semantics > mrow > mo { margin: 0 0.2em; }
div:not(:empty), section, article, p, li { height: auto !important; }
img, svg { filter: drop-shadow(0 0 1px white) drop-shadow(0 0 1px white); }
@supports (text-wrap: balance) { img, svg { clip-path: inset(0); } }
a:any-link { text-decoration-thickness: 1px; text-underline-offset: 0.2em; }
`,
];
