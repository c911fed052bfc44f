/*
 * Turns a snapshot and the keys that were put off into the list of rows. Each section gets its
 * verdict first, then the features that plugins add are appended, then what was put off is marked,
 * and last the followers take over a state. That order matters: a follower has to see the state
 * after the marking.
 */
import type { SetupPrefs, SetupSnapshot, SetupVerdict } from "../../../../source/contract/serverSetup";
import type { IconName } from "../../../../ui/icons/Icon";
import { companionCheck } from "../verdicts/companionVerdicts";
import { jellyfinSection } from "../verdicts/jellyfinSection";
import { MORE_GROUP, SETUP_GROUPS, type SetupSection } from "./sections";

export type SetupRow = SetupVerdict & {
  key: string;
  name: string;
  icon: IconName;
  gives: string;
  group: string;
  /** The administrator has put it off. */
  notNow: boolean;
  /** The section whose state it shares. */
  follows?: string;
  steps?: string[];
  note?: string;
};

const verdictOf = (section: SetupSection, snapshot: SetupSnapshot): SetupVerdict => {
  if (section.by === "jellyfin") return jellyfinSection(section.key, snapshot.jellyfin);
  if (section.by === "companion") return companionCheck(section.key, snapshot);
  // The status is a placeholder that setupRows replaces with the followed section's; the reason
  // stays.
  return { status: "unavailable", reason: section.reason, fixes: [] };
};

/**
 * `sections[place]` is the same section with `by` still on it, which verdictOf needs to narrow the
 * type.
 */
const ownRows = (snapshot: SetupSnapshot): SetupRow[] =>
  SETUP_GROUPS.flatMap(({ name: group, sections }) =>
    sections.map(({ by: _, ...section }, place) => ({
      ...section,
      ...verdictOf(sections[place]!, snapshot),
      group,
      notNow: false,
    })),
  );

const pluginRows = ({ companion }: SetupSnapshot): SetupRow[] =>
  (companion.state === "ok" ? companion.features : []).flatMap(({ key, plugin, title = key, status, reason, fixes }) =>
    plugin
      ? [{ key, name: title, icon: "more", gives: "", group: MORE_GROUP, status, reason, fixes, notNow: false }]
      : [],
  );

const putOff = (row: SetupRow): SetupRow => ({
  ...row,
  status: "off",
  reason: "Not now. You can set it up any time.",
  notNow: true,
});

/** Every section with how it is, in the order in which they are shown. */
export const setupRows = (snapshot: SetupSnapshot, notNow: SetupPrefs["notNow"]): SetupRow[] => {
  const rows = [...ownRows(snapshot), ...pluginRows(snapshot)].map((row) =>
    row.status === "needs-setup" && notNow.includes(row.key) ? putOff(row) : row,
  );
  // With games put off, controllers turn "off" too, but keep their own reason and `notNow: false`,
  // since just the status is copied.
  return rows.map((row) =>
    row.follows ? { ...row, status: rows.find(({ key }) => key === row.follows)?.status ?? "unavailable" } : row,
  );
};

export const setupSummary = (rows: readonly SetupRow[]) => ({
  ready: rows.filter(({ status }) => status === "ready").length,
  total: rows.length,
});
