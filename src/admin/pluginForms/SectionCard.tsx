/*
 * Draws one section as a card with its fields, a Save key and a line that tells how saving went.
 * The draft, the errors and the saving itself live in useSectionDraft; this component passes edits
 * in by field key and shows what comes back. Each card has its own draft, so saving one doesn't
 * send another's edits.
 */
import { StyleSheet, View } from "react-native";
import type { PluginSettingsEntry, PluginSettingsSection } from "../../source/contract/pluginSettings";
import { Card } from "../../ui/forms/Card";
import { Keycap } from "../../ui/kit/Keycap";
import { LockedContext } from "../../ui/press/locked";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { Problem } from "../NotLoaded";
import { DescribedField } from "./DescribedField";
import { useScrollToLinked } from "./useScrollToLinked";
import { otherErrors, useSectionDraft } from "./useSectionDraft";

type SectionCardProps = {
  plugin: string;
  section: PluginSettingsSection;
  /**
   * Handed to useScrollToLinked, whose ref sits on the outermost view, so the whole card is the
   * place to scroll to.
   */
  isLinked: boolean;
  onSaved: (plugins: PluginSettingsEntry[]) => void;
};

/** One group of a plugin's settings, saved by itself. */
export const SectionCard = ({ plugin, section, isLinked, onSaved }: SectionCardProps) => {
  // Save can be pressed only while something is changed and no save is running. "Saved." needs
  // both saved and an unchanged draft, so it goes away as soon as an edit makes the draft differ.
  const { draft, errors, saving, saved, isChanged, edit, save } = useSectionDraft(plugin, section, onSaved);
  const place = useScrollToLinked(isLinked);
  const { id, title, help, fields } = section;
  // Shown below the fields, apart from the errors that stand at a field by its key. An empty text
  // means there is nothing to show.
  const problem = otherErrors(section, errors);
  return (
    <View ref={place} testID={`admin-settings-section-${id}`}>
      <Card title={title}>
        {help && (
          <T size={13} color={colors.muted}>
            {help}
          </T>
        )}
        <LockedContext value={saving}>
          <Box style={styles.fields}>
            {fields.map((field) => (
              <DescribedField
                key={field.key}
                field={field}
                value={draft[field.key]}
                error={errors[field.key]}
                onChange={(value) => edit(field.key, value)}
              />
            ))}
          </Box>
        </LockedContext>
        {problem !== "" && <Problem text={problem} />}
        <Box style={styles.end}>
          <Keycap
            variant="primary"
            label={saving ? "Saving…" : "Save"}
            accessibilityLabel={`Save ${title}`}
            disabled={!isChanged || saving}
            onPress={save}
          />
          {saved && !isChanged && (
            <T role="status" color={colors.muted}>
              Saved.
            </T>
          )}
        </Box>
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  fields: { gap: 20 },
  end: { flexDirection: "row", alignItems: "center", gap: 14 },
});
