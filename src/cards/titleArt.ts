import type { Title } from "../source/contract/titles";

export type TitleArt = { art?: string; glow?: string };

/** What colours a title's page. A poster, which stands in for a missing backdrop, has words of its own: it only glows. */
export const titleArt = (title: Pick<Title, "poster" | "backdrop"> | undefined): TitleArt => {
  if (!title) return {};
  return title.backdrop === title.poster ? { glow: title.poster } : { art: title.backdrop };
};
