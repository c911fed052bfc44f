/*
 * Shows one plugin's settings under its title, with the sections sorted into tabs. The sections of
 * all tabs are mounted at once and the ones not shown are only hidden, so switching tabs doesn't
 * unmount a form. The tab comes from the link first, then from the user's presses, until the route
 * changes and the link takes over again.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import type { PluginSettingsEntry } from "../../../source/contract/pluginSettings";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { pluginTitle, settingsTabs } from "../pluginSettings/sections";
import { TabStrip } from "../TabStrip";
import { SectionCard } from "./SectionCard";

type PluginSettingsGroupProps = {
  plugin: PluginSettingsEntry;
  /** The section that a link names, and its tab. */
  linked?: { tab: string; section: string };
  onSaved: (plugins: PluginSettingsEntry[]) => void;
};

/** The settings of one plugin. */
export const PluginSettingsGroup = ({ plugin, linked, onSaved }: PluginSettingsGroupProps) => {
  const { route } = useRouter();
  const [chosen, setChosen] = useState(linked?.tab);
  const [followed, setFollowed] = useState(route);
  // Setting state during render makes React draw again at once, before the old tab reaches the
  // screen. `followed` has to be updated here, or the condition would stay true and the render
  // would never settle.
  if (linked && followed !== route) {
    setFollowed(route);
    setChosen(linked.tab);
  }
  const title = pluginTitle(plugin);
  const tabs = settingsTabs(plugin);
  // `chosen` is undefined without a link, and may name a tab that a newly saved list no longer
  // has; the first tab stands in for both. Without sections there is no tab at all, and `shown` is
  // undefined.
  const shown = tabs.find(({ name }) => name === chosen) ?? tabs[0];
  return (
    <Box testID={`admin-settings-plugin-${plugin.plugin}`} style={styles.group}>
      <Heading size={20}>{title}</Heading>
      {tabs.length > 1 && (
        <TabStrip
          label={`${title} settings`}
          tabs={tabs.map(({ name }) => ({ value: name, label: name }))}
          value={shown?.name}
          onChange={setChosen}
        />
      )}
      {tabs.map((tab) => (
        // What is entered in a tab is still there when the user comes back to it.
        <Box key={tab.name} style={[styles.group, tab !== shown && styles.hidden]}>
          {tab.sections.map((section) => (
            <SectionCard
              key={section.id}
              plugin={plugin.plugin}
              section={section}
              isLinked={section.id === linked?.section}
              onSaved={onSaved}
            />
          ))}
        </Box>
      ))}
    </Box>
  );
};

const styles = StyleSheet.create({
  group: { gap: 16, maxWidth: 900 },
  hidden: { display: "none" },
});
