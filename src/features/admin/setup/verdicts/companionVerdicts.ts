/*
 * Turns the facts about the Companion plugin into verdicts: one for the plugin itself, and one for
 * each section that depends on it. A section first looks for its own feature in the plugin's
 * answer; without one, the verdict explains what stands in the way. In both cases the checks run
 * from the most basic obstacle to the least, and the first that applies decides.
 */
import { compareVersions } from "../../../../lib/compareVersions";
import type { JellyfinFacts, SetupFix, SetupSnapshot, SetupVerdict } from "../../../../source/contract/serverSetup";

/**
 * Offers an update only where the newest build is strictly higher: 1.4 against 1.5 gives a fix,
 * 1.5 against 1.5 gives none.
 */
const updateFix = ({ installed, newest }: JellyfinFacts["companion"]): SetupFix[] =>
  installed && newest && compareVersions(newest.version, installed.version) > 0
    ? [{ type: "update-companion", version: newest.version }]
    : [];

/** How the plugin itself is. */
export const companionSection = ({ version, pendingRestart, companion }: JellyfinFacts): SetupVerdict => {
  const { installed, newest } = companion;
  if (!installed) {
    // Null means there is no build for this server; undefined leaves that open, so installing is
    // still offered.
    return newest === null
      ? { status: "unavailable", reason: `No Companion build for Jellyfin ${version} yet.`, fixes: [] }
      : { status: "needs-setup", reason: "Not installed.", fixes: [{ type: "install-companion" }] };
  }
  // Has to come before the status checks, since a plugin can be Active while the server still
  // waits for a restart.
  if (installed.status === "Restart" || pendingRestart) {
    return { status: "needs-setup", reason: "Restart Jellyfin to finish.", fixes: [{ type: "restart" }] };
  }
  if (installed.status === "Disabled") {
    return { status: "off", reason: "Turned off in Jellyfin's plugins.", fixes: [] };
  }
  const fixes = updateFix(companion);
  if (installed.status !== "Active") {
    return { status: "unavailable", reason: `Jellyfin couldn't load version ${installed.version}.`, fixes };
  }
  const news = fixes.length > 0 ? ` ${newest?.version} is available.` : "";
  return { status: "ready", reason: `Version ${installed.version}.${news}`, fixes };
};

/** How a section of the plugin's is while the plugin says nothing about it. */
const withoutCompanion = ({ jellyfin: { companion }, companion: answer }: SetupSnapshot): SetupVerdict => {
  const { installed, running, newest } = companion;
  if (!installed) {
    return {
      status: "needs-setup",
      reason: "Needs the Velmoria Companion plugin.",
      fixes: newest === null ? [] : [{ type: "install-companion" }],
    };
  }
  if (!running) {
    return installed.status === "Restart"
      ? {
          status: "needs-setup",
          reason: "Restart Jellyfin to finish installing Companion.",
          fixes: [{ type: "restart" }],
        }
      : { status: "unavailable", reason: "Companion isn't running.", fixes: [] };
  }
  // An answer can only be missing for this reason once the plugin is known to run, so this follows
  // the check above.
  if (answer.state === "failed") {
    return { status: "unavailable", reason: `Companion didn't answer: ${answer.message}`, fixes: [] };
  }
  // Also reached when the plugin answers but leaves the section out; with no higher build known,
  // the list of fixes is empty.
  return { status: "needs-setup", reason: "Needs a newer Companion.", fixes: updateFix(companion) };
};

/** How a section is that the plugin serves. */
export const companionCheck = (key: string, snapshot: SetupSnapshot): SetupVerdict => {
  const { companion } = snapshot;
  // A feature that names a plugin is passed over, even when its key matches.
  const feature =
    companion.state === "ok" ? companion.features.find((one) => one.key === key && !one.plugin) : undefined;
  if (!feature) return withoutCompanion(snapshot);
  const { status, reason, fixes } = feature;
  return { status, reason, fixes };
};
