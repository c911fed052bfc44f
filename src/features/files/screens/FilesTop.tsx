import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";

/** Lists and panels are no wider: a line is read, not watched. */
export const FILES_WIDTH = 760;

/** The column in which every screen of Files stands. */
export const FilesTop = ({ children }: { children: ReactNode }) => {
  const { gutter } = useLayout();
  return (
    <Box style={{ paddingTop: usePageTop(), paddingHorizontal: gutter, paddingBottom: 40 }}>
      <Box style={styles.column}>{children}</Box>
    </Box>
  );
};

const styles = StyleSheet.create({ column: { width: "100%", maxWidth: FILES_WIDTH, gap: 14 } });
