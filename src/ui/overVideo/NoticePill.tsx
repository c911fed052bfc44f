/*
 * Sets a short text in the theme's accent colour on a glass pill, with room for something small
 * ahead of it, such as a pulsing light. The colour comes from a hook, so it is given inline and
 * not in the style sheet.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Glass } from "../kit/Glass";
import { T } from "../primitives/T";
import { useTheme } from "../theme/appearance";

/** A few words over the picture, which take no presses. */
export const NoticePill = ({ text, before }: { text: string; before?: ReactNode }) => {
  const { accent } = useTheme();
  return (
    <Glass live alpha={0.74} radius={22} padding={11} role="status" pointerEvents="none">
      <View style={styles.line}>
        {before}
        <T mono size={12} weight="700" color={accent.color} style={styles.text}>
          {text}
        </T>
      </View>
    </Glass>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 10, paddingHorizontal: 8 },
  text: { letterSpacing: 1.4 },
});
