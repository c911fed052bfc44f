/*
 * Draws the search field of the anime page, with a key beside it that empties it. The text belongs
 * to the caller: typing and clearing both go out through onText, and the field shows what comes
 * back.
 */
import { useRef } from "react";
import { StyleSheet, type TextInput } from "react-native";
import { Field } from "../../../ui/forms/Field";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";

type AnimeSearchProps = { text: string; onText: (text: string) => void };

export const AnimeSearch = ({ text, onText }: AnimeSearchProps) => {
  const { phone } = useLayout();
  // Held so that the clear key can reach the field beside it.
  const input = useRef<TextInput>(null);
  // The key is drawn only while there is text, so clearing removes the very key that has the
  // focus; handing it to the field keeps it from getting lost.
  const clear = () => {
    onText("");
    input.current?.focus(); // the button goes with the text
  };
  return (
    <Box style={[styles.row, !phone && styles.wide]}>
      <Box style={styles.field}>
        <Field
          label="Search anime"
          placeholder="Search anime"
          icon="search"
          testID="anime-search"
          inputRef={input}
          value={text}
          onChangeText={onText}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="search"
        />
      </Box>
      {text !== "" && (
        <Keycap size="sm" label="Clear" testID="anime-search-clear" style={styles.clear} onPress={clear} />
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "flex-end", gap: 10 },
  wide: { maxWidth: 520 },
  field: { flexGrow: 1, flexShrink: 1 },
  // In the middle of the field beside it.
  clear: { marginBottom: 8 },
});
