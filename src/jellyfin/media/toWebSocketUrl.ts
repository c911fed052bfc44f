/** The address of a websocket beside an address of the web. One without a scheme is read against the page's. */
export const toWebSocketUrl = (url: string): string => {
  if (/^https?:\/\//i.test(url)) return url.replace(/^http/i, "ws");
  try {
    const resolved = new URL(url, globalThis.location.href);
    resolved.protocol = resolved.protocol === "https:" ? "wss:" : "ws:";
    return resolved.href;
  } catch {
    return url;
  }
};
