/*
 * Draws a section's fields from a draft and saves them together. useSectionDraft holds the draft,
 * the errors and the state of the save; an edit goes into it by field key and comes back as that
 * field's value. Errors for a shown field stand beneath it, and the rest are gathered above the
 * button. While a save runs, the fields are under a locked context and the button is disabled.
 */
import { StyleSheet } from "react-native";
import type { PluginSettingsSection } from "../../../source/contract/pluginSettings";
import { Keycap } from "../../../ui/kit/Keycap";
import { Problem } from "../../../ui/kit/NotLoaded";
import { LockedContext } from "../../../ui/press/locked";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { FieldControl, type FieldControlProps } from "./FieldControl";
import { otherErrors, type SendChanges, useSectionDraft } from "./useSectionDraft";

/** A setting with what its plugin says about it, and what the server found wrong with it. */
const DescribedField = ({ error, ...control }: FieldControlProps & { error?: string }) => {
  const { help, needsRestart } = control.field;
  // Help "Port to use." with needsRestart gives "Port to use. Needs a Jellyfin restart."; either
  // one alone stands without an extra space.
  const about = [help, needsRestart && "Needs a Jellyfin restart."].filter(Boolean).join(" ");
  return (
    <Box style={styles.field}>
      <FieldControl {...control} />
      {about !== "" && (
        <T size={13} color={colors.muted}>
          {about}
        </T>
      )}
      {error && <Problem text={error} />}
    </Box>
  );
};

type SectionFormProps = {
  section: PluginSettingsSection;
  /**
   * Resolves with messages by field key; undefined or an empty record counts as saved. If it
   * rejects, the message is shown for the form as a whole and the draft is kept.
   */
  send: SendChanges;
  /** What the button says while the changes are on their way. */
  savingLabel?: string;
};

/** The fields of a section, with the button that saves them. */
export const SectionForm = ({ section, send, savingLabel = "Saving…" }: SectionFormProps) => {
  // `isChanged` is worked out anew at each render from the draft and the section, so typing the
  // old value back disables the button again: "15" for a stored 15 is no change.
  const { draft, errors, saving, saved, isChanged, edit, save } = useSectionDraft(section, send);
  // With only a `port` field, the errors { port: "Too high", plugin: "Old" } leave "plugin: Old"
  // here, so a message without a field is still seen.
  const problem = otherErrors(section, errors);
  return (
    <>
      <LockedContext value={saving}>
        <Box style={styles.fields}>
          {section.fields.map((field) => (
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
          label={saving ? savingLabel : "Save"}
          accessibilityLabel={`Save ${section.title}`.trim()}
          disabled={!isChanged || saving}
          onPress={save}
        />
        {saved && !isChanged && (
          <T role="status" color={colors.muted}>
            Saved.
          </T>
        )}
      </Box>
    </>
  );
};

const styles = StyleSheet.create({
  fields: { gap: 20 },
  end: { flexDirection: "row", alignItems: "center", gap: 14 },
  field: { gap: 8 },
});
