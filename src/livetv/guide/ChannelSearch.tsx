/*
 * Draws the field that searches channels, with a key to empty it while it holds text. The caller
 * owns that text: typing and clearing both go out through onText, and the field shows what comes
 * back as a prop. Nothing is filtered here.
 */
import { useRef } from "react";
import { StyleSheet, type TextInput } from "react-native";
import { Field } from "../../ui/forms/Field";
import { Keycap } from "../../ui/kit/Keycap";
import { Box } from "../../ui/primitives/Box";

/**
 * The total appears just in the placeholder, so it can change without touching what was typed.
 */
type ChannelSearchProps = { text: string; total: number; onText(text: string): void };

export const ChannelSearch = ({ text, total, onText }: ChannelSearchProps) => {
  // Lets the clear key put focus back into the field.
  const input = useRef<TextInput>(null);
  return (
    <Box style={styles.bar}>
      <Box style={styles.field}>
        <Field
          label="Find a channel"
          labelHidden
          placeholder={`Find a channel (${total.toLocaleString()} channels)`}
          icon="search"
          testID="channel-search"
          inputRef={input}
          value={text}
          onChangeText={onText}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="search"
        />
      </Box>
      {text !== "" && (
        <Keycap
          icon="close"
          size="sm"
          accessibilityLabel="Clear channel search"
          onPress={() => {
            onText("");
            input.current?.focus(); // the key goes with the text
          }}
        />
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  bar: { flexDirection: "row", alignItems: "center", gap: 10, maxWidth: 560 },
  field: { flexGrow: 1, flexShrink: 1 },
});
