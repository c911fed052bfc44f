import type { Episode, Progress, Title } from "../../source/contract/titles";
import type { IconName } from "../../ui/icons/Icon";
import type { AnchorRect } from "../../ui/overlays/anchor";

/** What a title menu acts on. */
export type TitleMenuTarget = {
  title: Title;
  episode?: Episode;
  progress?: Progress;
  /** "continue" when it opens from a row of begun titles. */
  context?: "continue";
};

export type TitleMenuEntry = {
  key: string;
  label: string;
  icon: IconName;
  /** Answers a promise when it changes something; otherwise it leads elsewhere. */
  run: () => Promise<unknown> | undefined;
  danger?: true;
  /** Asked before a second press runs it. */
  confirm?: string;
};

/** A hook that answers a feature's entry for this title, if it has one. What it opens grows from the menu's anchor. */
export type UseTitleMenuEntry = (target: TitleMenuTarget, anchor: AnchorRect) => TitleMenuEntry | undefined;
