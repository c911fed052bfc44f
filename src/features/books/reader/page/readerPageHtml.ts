import type { ReaderSetup } from "./readerPage";

/** A script's text that can stand inside a script element. */
export const inlineScript = (text: string) => text.replace(/<(?=\/script|!--)/gi, "<\\");

const STYLE = [
  "html,body{margin:0;height:100%;overflow:hidden}",
  "#book,#touch{position:absolute;top:0;right:0;bottom:0;left:0}",
  "#touch{z-index:1;touch-action:none}",
].join("");

/** The whole page that shows a book. The book's own content never gets any input: that goes to "touch". */
export const readerPageHtml = (scripts: readonly string[], setup: ReaderSetup) =>
  [
    "<!doctype html>",
    '<html><head><meta charset="utf-8">',
    '<meta name="viewport" content="width=device-width,initial-scale=1,maximum-scale=1,user-scalable=no">',
    `<style>${STYLE}</style></head>`,
    '<body><div id="book"></div><div id="touch"></div>',
    `<script type="application/json" id="reader-setup">${JSON.stringify(setup).replaceAll("<", "\\u003c")}</script>`,
    ...scripts.map((script) => `<script>${inlineScript(script)}</script>`),
    "</body></html>",
  ].join("\n");

/** Where the page stands in an installed app, so that it may fetch the file from there. */
export const pageBaseUrl = (fileUrl: string): string | undefined =>
  /^https?:\/\/[^/?#]+/i.exec(fileUrl)?.[0].concat("/");
