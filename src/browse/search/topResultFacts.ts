/*
 * Lists the short facts beside a top result, leaving out the unknown ones.
 */
import { formatRuntime } from "../../lib/clock";
import type { Title } from "../../source/contract/titles";

/**
 * A series has no single runtime to show.
 */
export const topResultFacts = ({ year, certification, kind, runtimeMin }: Title) =>
  [year ? String(year) : "", certification, kind === "series" ? "SERIES" : formatRuntime(runtimeMin)].filter(Boolean);
