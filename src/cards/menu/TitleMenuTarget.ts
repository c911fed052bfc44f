import type { Episode, Progress, Title } from "../../source/contract/titles";

/** What a title menu acts on. */
export type TitleMenuTarget = {
  title: Title;
  episode?: Episode;
  progress?: Progress;
  /** "continue" when it opens from a row of begun titles. */
  context?: "continue";
};
