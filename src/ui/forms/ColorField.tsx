/*
 * Keeps a colour's text apart from its value, so that half-typed text can stand in the field while
 * the owner still has the last valid colour. Picked colours go straight to `onChange`; typed ones
 * must pass `isHex` first.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { isHex } from "../theme/color";
import { fonts } from "../theme/tokens";
import { ColorPicker } from "./ColorPicker";
import { Field } from "./Field";
import { sharedRow } from "./sharedRow";

type ColorFieldProps = {
  label: string;
  /** As "#rrggbb". */
  value: string;
  onChange: (color: string) => void;
};

/** A colour, picked or typed. */
export const ColorField = ({ label, value, onChange }: ColorFieldProps) => {
  const [text, setText] = useState(value);
  const [shown, setShown] = useState(value);
  // Set while drawing, so React draws again before the old text is shown; noting `shown` ends the
  // repetition.
  if (value !== shown) {
    setShown(value);
    // Typing "#FFAA00" sends up "#ffaa00", which comes back as the value and equals the text in
    // lower case, so the capitals stay. A colour from the picker differs and replaces the text.
    if (value !== text.toLowerCase()) setText(value);
  }

  const type = (typed: string) => {
    setText(typed);
    if (isHex(typed)) onChange(typed.toLowerCase());
  };

  return (
    <Box style={[styles.color, sharedRow]}>
      <T aria-hidden size={13} weight="700">
        {label}
      </T>
      <Box style={styles.line}>
        <ColorPicker label={label} value={value} onChange={onChange} />
        <Box style={styles.text}>
          <Field
            label={`${label} hex`}
            labelHidden
            value={text}
            onChangeText={type}
            autoCapitalize="none"
            autoCorrect={false}
            spellCheck={false}
            maxLength={7}
            style={{ fontFamily: fonts.mono }}
          />
        </Box>
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  color: { gap: 8 },
  line: { flexDirection: "row", alignItems: "center", gap: 10 },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
});
