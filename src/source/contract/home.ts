/*
 * Describes the home screen as hero ids and rows, whose items refer to titles by id instead of
 * carrying their records.
 */
import type { Progress } from "./titles";

export type Home = {
  heroIds: string[];
  /**
   * May lack something when `incomplete` is set.
   */
  rows: HomeRow[];
  /** Something that belongs to it couldn't be read. */
  incomplete?: boolean;
};

export type HomeRowKind = "continue" | "landscape" | "posters" | "top10";

export type HomeRow = { id: string; title: string; kind: HomeRowKind; items: RowItem[] };

export type RowItem = { titleId: string; progress?: Progress; image?: string; caption?: string };

export type HomeOperations = { getHome(): Promise<Home> };
