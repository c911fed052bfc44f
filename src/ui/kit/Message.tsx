import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Box } from "../primitives/Box";
import { Heading } from "../primitives/Heading";
import { T } from "../primitives/T";
import { colors } from "../theme/tokens";

type MessageProps = {
  title: string;
  /** 1 where it is all that a page shows. */
  level?: number;
  text?: string;
  /** Buttons that lead on. */
  children?: ReactNode;
  testID?: string;
};

/** Tells in the place of something why it isn't there, and offers ways on. */
export const Message = ({ title, level, text, children, testID }: MessageProps) => (
  <Box style={styles.column} testID={testID}>
    <Heading level={level} size={24} style={styles.centred}>
      {title}
    </Heading>
    {text && (
      <T size={16} color={colors.muted} style={styles.centred}>
        {text}
      </T>
    )}
    {children && <Box style={styles.keys}>{children}</Box>}
  </Box>
);

const styles = StyleSheet.create({
  column: { alignItems: "center", gap: 10 },
  centred: { textAlign: "center", maxWidth: 560 },
  keys: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center", gap: 12, marginTop: 14 },
});
