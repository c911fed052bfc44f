import { type ComponentProps, useRef } from "react";
import { type DimensionValue, StyleSheet, type TextInput, View } from "react-native";
import { Keycap } from "../kit/Keycap";
import { Box } from "../primitives/Box";
import { Field } from "./Field";

type SearchFieldProps = Omit<ComponentProps<typeof Field>, "value" | "onChangeText"> & {
  text: string;
  onText: (text: string) => void;
  /** Names the button that empties the field: on screen where the field's own name is, too. */
  clearLabel?: string;
  maxWidth?: DimensionValue;
};

/** Finds something on its page, beside a button that empties it. */
export const SearchField = ({
  text,
  onText,
  clearLabel = "Clear search",
  maxWidth = 720,
  labelHidden = true,
  inputRef,
  ...field
}: SearchFieldProps) => {
  const ownInput = useRef<TextInput>(null);
  const input = inputRef ?? ownInput;
  const clear = () => {
    onText("");
    input.current?.focus(); // the button goes with the text
  };
  return (
    <View accessibilityRole="search" style={[styles.line, { maxWidth }]}>
      <Box style={styles.field}>
        <Field
          {...field}
          labelHidden={labelHidden}
          icon="search"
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
          {...(labelHidden ? { icon: "close", accessibilityLabel: clearLabel } : { label: clearLabel })}
          size="sm"
          testID={field.testID && `${field.testID}-clear`}
          style={styles.clear}
          onPress={clear}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "flex-end", gap: 12 },
  field: { flexGrow: 1, flexShrink: 1 },
  // In the middle of the field beside it, below its label.
  clear: { marginBottom: 8 },
});
