import type { CoveredProps } from "./coveredProps";

/** What an open layer may lie over. A page's own dialogs keep readers from it. */
export const Covered = ({ children }: CoveredProps) => children;
