/** Names the web sender of Google Cast in the page, and lets its policy admit that one script's host. */
export const admitCastSender = (html, address) =>
  html
    .replace('name="cast-sender" content=""', `name="cast-sender" content="${new URL(address).href}"`)
    .replace("script-src 'self'", `script-src 'self' ${new URL(address).origin}`);
