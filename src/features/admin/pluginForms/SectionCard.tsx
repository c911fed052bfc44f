import { View } from "react-native";
import type { PluginSettingsEntry, PluginSettingsSection } from "../../../source/contract/pluginSettings";
import { useSource } from "../../../source/SourceProvider";
import { Card } from "../../../ui/forms/Card";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { SectionForm } from "./SectionForm";
import { useScrollToLinked } from "./useScrollToLinked";
import type { SendChanges } from "./useSectionDraft";

type SectionCardProps = {
  plugin: string;
  section: PluginSettingsSection;
  isLinked: boolean;
  onSaved: (plugins: PluginSettingsEntry[]) => void;
};

/** One group of a plugin's settings, saved by itself. */
export const SectionCard = ({ plugin, section, isLinked, onSaved }: SectionCardProps) => {
  const source = useSource();
  const place = useScrollToLinked(isLinked);
  const { id, title, help } = section;

  const send: SendChanges = async (changes) => {
    const { plugins, errors } = await source.savePluginSettings(plugin, changes);
    if (plugins) onSaved(plugins);
    return errors;
  };

  return (
    <View ref={place} testID={`admin-settings-section-${id}`}>
      <Card title={title}>
        {help && (
          <T size={13} color={colors.muted}>
            {help}
          </T>
        )}
        <SectionForm section={section} send={send} />
      </Card>
    </View>
  );
};
