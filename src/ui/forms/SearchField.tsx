import { useRef } from "react";
import { StyleSheet, type TextInput, View } from "react-native";
import { Keycap } from "../kit/Keycap";
import { Box } from "../primitives/Box";
import { Field } from "./Field";

type SearchFieldProps = {
  label: string;
  clearLabel?: string;
  placeholder: string;
  text: string;
  onText: (text: string) => void;
  testID?: string;
};

/** Finds something on its page, beside a button that empties it. */
export const SearchField = ({ clearLabel = "Clear search", text, onText, ...field }: SearchFieldProps) => {
  const input = useRef<TextInput>(null);
  const clear = () => {
    onText("");
    input.current?.focus(); // the button goes with the text
  };
  return (
    <View accessibilityRole="search" style={styles.line}>
      <Box style={styles.field}>
        <Field
          {...field}
          labelHidden
          icon="search"
          inputRef={input}
          value={text}
          onChangeText={onText}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="search"
        />
      </Box>
      {text !== "" && <Keycap icon="close" size="sm" accessibilityLabel={clearLabel} onPress={clear} />}
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 12, maxWidth: 720 },
  field: { flexGrow: 1, flexShrink: 1 },
});
