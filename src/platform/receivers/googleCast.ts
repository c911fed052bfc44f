import { createWebCast } from "./createWebCast";

/** Where the page names the web sender, next to the policy that admits it. */
const senderAddress = () =>
  globalThis.document?.querySelector<HTMLMetaElement>('meta[name="cast-sender"]')?.content ?? "";

export const googleCast = createWebCast(senderAddress());
