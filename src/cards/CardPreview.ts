import type { Episode, Progress, Title } from "../source/contract/titles";

/** What a card stands for: its hover preview shows it, and its menu acts on it. */
export type CardPreview = {
  title: Title;
  /** Set when the card stands for one episode of a series. */
  episode?: Episode;
  progress?: Progress;
  /** Takes the place of the title's own art. */
  image?: string;
};
