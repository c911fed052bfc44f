import type { JellyfinItem } from "../items";

/** Some routes answer a bare list, others a page; between versions of the server the same one may do either. */
export const itemsOf = (reply: JellyfinItem[] | { Items?: JellyfinItem[] } | null | undefined): JellyfinItem[] =>
  (Array.isArray(reply) ? reply : reply?.Items) ?? [];
