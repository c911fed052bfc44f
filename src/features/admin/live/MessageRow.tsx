/*
 * Holds the draft of one message and hands its trimmed text to `onSend`, from the field's submit
 * and the Send key alike. While the promise is pending both ways are shut, so one draft isn't sent
 * twice. The draft isn't cleared here: the parent closes the row once the message arrived, and
 * otherwise the text stays for another try.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { Field } from "../../../ui/forms/Field";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";

const LONGEST = 200;

/** Writes to somebody's screen. */
export const MessageRow = ({ onSend }: { onSend: (text: string) => Promise<void> }) => {
  const [text, setText] = useState("");
  const [sending, setSending] = useState(false);
  const message = text.trim();

  const send = async () => {
    // Submitting from the field passes by the key's `disabled`, so the same condition has to be
    // checked here.
    if (!message || sending) return;
    setSending(true);
    await onSend(message);
    setSending(false);
  };

  return (
    <Box style={styles.row}>
      <Box style={styles.field}>
        <Field
          label="Message"
          labelHidden
          placeholder="Message to show on their screen"
          value={text}
          onChangeText={(typed) => setText(typed.slice(0, LONGEST))}
          maxLength={LONGEST}
          autoFocus
          preferFocus
          onSubmitEditing={send}
        />
      </Box>
      <Keycap size="sm" label="Send" disabled={!message || sending} onPress={send} />
    </Box>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 0, maxWidth: 560 },
});
