import type { InstalledPlugin, PluginPackage } from "../../../../jellyfin/administration/replies";
import { COMPANION_GUID } from "../../../../lib/companionPlugin";
import { compareVersions } from "../../../../lib/compareVersions";
import type { CompanionBuild } from "../../../../source/contract/serverSetup";

const bare = (id = "") => id.replaceAll("-", "").toLowerCase();

/** Takes an entry of the installed plugins, or of those that the server could install. */
export const isCompanion = ({ Id, guid }: { Id?: string; guid?: string }) => bare(Id ?? guid) === bare(COMPANION_GUID);

const newestFirst =
  <Entry>(versionOf: (entry: Entry) => string | undefined) =>
  (one: Entry, other: Entry) =>
    compareVersions(versionOf(other) ?? "", versionOf(one) ?? "");

/** An update stands beside the release that it replaces until the server restarts. */
export const installedCompanion = (plugins: readonly InstalledPlugin[]) =>
  plugins.filter(isCompanion).sort(newestFirst(({ Version }) => Version))[0];

/** Null when no release fits the server, nothing when the server's repositories have none at all. */
export const newestCompanion = (
  packages: readonly PluginPackage[],
  serverVersion: string,
): CompanionBuild | null | undefined => {
  const companions = packages.filter(isCompanion);
  if (companions.length === 0) return undefined;
  const builds = companions.flatMap(({ name, guid = "", versions = [] }) =>
    versions.flatMap(({ version = "", targetAbi = "0", repositoryUrl }) =>
      repositoryUrl && compareVersions(targetAbi, serverVersion) <= 0 ? [{ name, guid, version, repositoryUrl }] : [],
    ),
  );
  return builds.sort(newestFirst(({ version }) => version))[0] ?? null;
};
