/*
 * Takes a key for the server to keep, shows whether one is set, and lets it be replaced or
 * cleared. The typed text lives here until onSave answers true, while isSet and busy come from the
 * parent, which does the actual saving and clearing.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { Field } from "../../../ui/forms/Field";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

type RatingKeyFieldProps = {
  label: string;
  /** Whether the server has a key. The key itself never comes back. */
  isSet: boolean;
  /**
   * Holds back both saving and clearing while it is true.
   */
  busy: boolean;
  /** Answers whether it was saved. */
  onSave: (key: string) => Promise<boolean>;
  onClear: () => void;
};

export const RatingKeyField = ({ label, isSet, busy, onSave, onClear }: RatingKeyFieldProps) => {
  const [typed, setTyped] = useState("");
  const [cleared, setCleared] = useState(false);
  // Spaces alone don't count as a key, though what is passed on is the text as typed.
  const ready = !busy && typed.trim() !== "";

  // Submitting from the field also comes here, without passing the disabled Save key, so ready is
  // checked again. After an answer of false the text stays, to be tried again.
  const save = async () => {
    if (ready && (await onSave(typed))) setTyped("");
  };
  // The Clear key is drawn only while isSet is true, so it vanishes once the clearing has worked.
  // Remembering the press lets the field ask for the focus then, and not when it first opens
  // without a key.
  const clear = () => {
    setCleared(true);
    onClear();
  };

  return (
    <Box role="group" aria-label={label} style={styles.group}>
      <Field
        label={label}
        icon="lock"
        // The key that cleared it has gone by then.
        preferFocus={cleared && !isSet}
        placeholder={isSet ? "Type to replace the saved key" : "Paste your key"}
        secureTextEntry
        autoComplete="off"
        autoCapitalize="none"
        autoCorrect={false}
        value={typed}
        onChangeText={setTyped}
        onSubmitEditing={save}
      />
      <Box style={styles.row}>
        <T size={14} weight="700" color={isSet ? colors.success : colors.muted}>
          {isSet ? "set" : "not set"}
        </T>
        <Keycap variant="primary" size="sm" label="Save" disabled={!ready} onPress={save} />
        {isSet && <Keycap variant="quiet" size="sm" label="Clear key" disabled={busy} onPress={clear} />}
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  group: { gap: 10 },
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
});
