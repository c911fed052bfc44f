/*
 * Joins the server's version, the companion plugin's version and the count of ready sections into
 * one line; without an installed plugin its part drops out.
 */
import type { JellyfinFacts } from "../../../../source/contract/serverSetup";
import { type SetupRow, setupSummary } from "./setupRows";

export const headerLine = ({ version, companion }: JellyfinFacts, rows: readonly SetupRow[]) => {
  const { ready, total } = setupSummary(rows);
  const plugin = companion.installed && `Companion ${companion.installed.version}`;
  return [`Your server: Jellyfin ${version}`, plugin, `${ready} of ${total} ready`].filter(Boolean).join(" · ");
};
