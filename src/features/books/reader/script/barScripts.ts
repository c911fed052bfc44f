/**
 * Nothing in a book runs: neither scripts and handlers, nor frames and pictures from elsewhere, which could tell
 * somebody what is read. The book's file, whose address may hold a token, comes from `fileUrl`.
 */
export const barScripts = (fileUrl: string) => {
  const policy = document.createElement("meta");
  policy.httpEquiv = "Content-Security-Policy";
  policy.content = [
    "default-src 'none'",
    // By this, some web views let their app talk with the page.
    "script-src 'unsafe-eval'",
    "style-src 'unsafe-inline' blob:",
    "img-src blob: data:",
    "font-src blob: data:",
    "media-src blob:",
    "frame-src blob:",
    `connect-src blob: ${/^https?:/i.test(fileUrl) ? new URL(fileUrl).origin : ""}`,
  ].join(";");
  document.head.append(policy);

  // The engine asks for frames that run scripts.
  const { setAttribute } = HTMLIFrameElement.prototype;
  HTMLIFrameElement.prototype.setAttribute = function (this: HTMLIFrameElement, name: string, value: string) {
    setAttribute.call(this, name, name === "sandbox" ? "allow-same-origin" : value);
  };
};
