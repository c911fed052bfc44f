/*
 * Loads what the server's plugins describe and draws one group for each. A save anywhere below
 * hands back a whole new list, which replaces the loaded one for all groups. The link is looked up
 * here, across all plugins, so at most one plugin's group follows it.
 */
import { useState } from "react";
import type { PluginSettingsEntry } from "../../../source/contract/pluginSettings";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { loadProblemFrom } from "../pluginSettings/failures";
import { findLinkedSection } from "../pluginSettings/sections";
import { PluginSettingsGroup } from "./PluginSettingsGroup";

// Nothing but a save changes what stands in the forms while they are open.
const pluginSettingsQuery = query({
  key: "admin:settings",
  live: false,
  load: (source) => source.getPluginSettings(),
});

/** The settings that the server's plugins describe. */
export const SettingsTab = ({ section }: { section?: string }) => {
  const { data, error, reload } = useQuery(pluginSettingsQuery);
  const [saved, setSaved] = useState<PluginSettingsEntry[]>();
  // Once a save has brought a list, it wins over the query's data for as long as this tab is
  // mounted.
  const plugins = saved ?? data;
  if (!plugins) {
    // Reached only without a list, so an error that comes beside existing data leaves the forms
    // standing.
    return error === undefined ? (
      <T color={colors.muted}>Loading…</T>
    ) : (
      <LoadFailed inline title={loadProblemFrom(error)} onRetry={reload} />
    );
  }
  if (plugins.length === 0) return <T color={colors.muted}>No Velmoria plugins with settings are installed.</T>;
  // Undefined when there is no link or it matches no section; then no group gets one and each
  // opens on its first tab.
  const linked = findLinkedSection(plugins, section);
  return plugins.map((plugin) => (
    <PluginSettingsGroup
      key={plugin.plugin}
      plugin={plugin}
      linked={linked?.plugin === plugin.plugin ? linked : undefined}
      onSaved={setSaved}
    />
  ));
};
