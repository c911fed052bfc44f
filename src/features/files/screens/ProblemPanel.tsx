/*
 * Draws a glass panel with the alert role, which lets assistive technology announce the text. The
 * title and the row of buttons are left out when the caller passes none, and the text then stands
 * by itself.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Glass } from "../../../ui/kit/Glass";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/**
 * The buttons come in as children, so the panel needn't know what they do.
 */
type ProblemPanelProps = { title?: string; text: string; children?: ReactNode; testID?: string };

/** Says why something isn't shown, with the buttons that may help. */
export const ProblemPanel = ({ title, text, children, testID }: ProblemPanelProps) => (
  <Glass role="alert" testID={testID} padding={24} style={styles.panel}>
    {title && (
      <Heading level={1} size={24} shadow={false}>
        {title}
      </Heading>
    )}
    <T color={colors.textSoft} style={styles.text}>
      {text}
    </T>
    {children && <Box style={styles.keys}>{children}</Box>}
  </Glass>
);

const styles = StyleSheet.create({
  panel: { gap: 12 },
  text: { lineHeight: 22 },
  keys: { flexDirection: "row", flexWrap: "wrap", gap: 10, marginTop: 6 },
});
