/*
 * Turns a plugin's description of a setting into an input for it. FieldControl looks up the
 * field's type in a table and falls back to a text input, so a setting of an unknown type can
 * still be edited. No control keeps a value of its own: what it shows comes from the draft through
 * `value`, and each edit goes back through `onChange`.
 */
import { StyleSheet, type TextInputProps } from "react-native";
import type { PluginSettingsField } from "../../../source/contract/pluginSettings";
import { Field } from "../../../ui/forms/Field";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Labeled } from "../../../ui/forms/Labeled";
import { Select } from "../../../ui/forms/Select";
import { Keycap } from "../../../ui/kit/Keycap";
import { Segmented } from "../../../ui/kit/Segmented";
import { Box } from "../../../ui/primitives/Box";
import { choiceOptions } from "../pluginSettings/sections";

export type FieldControlProps = {
  field: PluginSettingsField;
  /** What the draft holds for the field. */
  value: unknown;
  /**
   * Gets a boolean from a toggle, a string from a choice or a text input, and a string or null
   * from a secret. A number field hands on its raw text, which changesFrom turns into a number
   * later.
   */
  onChange: (value: unknown) => void;
};

const ON_OFF = [
  { value: "on", label: "On" },
  { value: "off", label: "Off" },
] as const;

/** What stands side by side as buttons without being cut. */
const KEYS_MOST = 3;
/**
 * Counts the labels of all options together: three labels of 10 letters still fit as buttons,
 * while three of 11 make 33 and go to a Select.
 */
const KEYS_LETTERS = 30;

/**
 * Only null and undefined show as empty; 0 becomes "0", so a setting of zero stays visible.
 */
const textOf = (value: unknown) => (value === undefined || value === null ? "" : String(value));

const labelOf = ({ label, unit }: PluginSettingsField) => (unit ? `${label} (${unit})` : label);

const Toggle = ({ field, value, onChange }: FieldControlProps) => (
  <Labeled label={field.label} inRow={false}>
    <Box style={styles.toggle}>
      <Segmented
        label={field.label}
        options={ON_OFF}
        value={value ? "on" : "off"}
        onChange={(chosen) => onChange(chosen === "on")}
      />
    </Box>
  </Labeled>
);

const Choice = ({ field, value, onChange }: FieldControlProps) => {
  const options = choiceOptions(field);
  const letters = options.reduce((sum, { label }) => sum + label.length, 0);
  if (options.length > KEYS_MOST || letters > KEYS_LETTERS) {
    return (
      <Box style={styles.select}>
        <Select label={field.label} options={options} value={textOf(value)} onChange={onChange} />
      </Box>
    );
  }
  return (
    <Labeled label={field.label} inRow={false}>
      <Segmented label={field.label} options={options} value={textOf(value)} onChange={onChange} fitted />
    </Labeled>
  );
};

const PLAIN = { autoCapitalize: "none" } as const;
const VERBATIM = { ...PLAIN, autoCorrect: false } as const;

/**
 * Keyed by field type; a type without an entry, such as "text", gets VERBATIM. The numeric
 * keyboard is only a hint, so text like "abc" can still be entered in a number field.
 */
const KEYBOARDS: Readonly<Record<string, TextInputProps>> = {
  lines: { ...VERBATIM, multiline: true },
  number: { ...PLAIN, keyboardType: "numeric" },
  url: { ...VERBATIM, keyboardType: "url" },
};

const Text = ({ field, value, onChange }: FieldControlProps) => (
  <Field
    label={labelOf(field)}
    value={textOf(value)}
    onChangeText={onChange}
    maxLength={field.maxLength}
    {...(Object.hasOwn(KEYBOARDS, field.type) ? KEYBOARDS[field.type] : VERBATIM)}
  />
);

/** What the server has is never read back: a new text replaces it, and null clears it. */
const Secret = ({ field, value, onChange }: FieldControlProps) => {
  // null means "clear on save" and "" means "leave as it is". Both look like an empty input, so
  // the placeholder and the key's label are what tell them apart. The key swaps the two: "Clear"
  // also drops text that was being typed, and "Keep it" goes back to "", which changesFrom doesn't
  // send.
  const isCleared = value === null;
  const kept = field.set ? "Saved — type to change" : "Not set";
  return (
    <Box style={styles.secret}>
      <Field
        label={labelOf(field)}
        value={textOf(value)}
        onChangeText={onChange}
        maxLength={field.maxLength}
        placeholder={isCleared ? "Will be cleared" : kept}
        secureTextEntry
        autoComplete="new-password"
        {...VERBATIM}
      />
      {(isCleared || field.set) && (
        <KeyRow>
          <Keycap
            size="sm"
            label={isCleared ? "Keep it" : "Clear"}
            accessibilityLabel={`${isCleared ? "Keep it" : "Clear"}: ${field.label}`}
            name={`${field.key} clear`}
            onPress={() => onChange(isCleared ? "" : null)}
          />
        </KeyRow>
      )}
    </Box>
  );
};

const CONTROLS: Readonly<Record<string, typeof Text>> = { toggle: Toggle, choice: Choice, secret: Secret };

/** The control for one setting of a plugin, as the plugin describes it. */
export const FieldControl = (props: FieldControlProps) => {
  const { type } = props.field;
  // The type comes from the plugin, so the own-property check keeps a name like "constructor" from
  // finding something on Object's prototype.
  const Control = Object.hasOwn(CONTROLS, type) ? CONTROLS[type]! : Text;
  return <Control {...props} />;
};

const styles = StyleSheet.create({
  toggle: { width: 220, maxWidth: "100%" },
  select: { flexDirection: "row" },
  secret: { gap: 10 },
});
