/** What a page has made itself, such as a book's chapters, names the page's own origin behind "blob:". */
const originOf = (url: string) => /^https?:\/\/[^/?#]+/i.exec(url.replace(/^blob:/i, ""))?.[0].toLowerCase();

/** Whether a page that the app wrote may load this: its own beginning, or something of the same server. */
export const staysOnPage = (url: string, baseUrl: string) =>
  url === "about:blank" || (originOf(url) !== undefined && originOf(url) === originOf(baseUrl));
