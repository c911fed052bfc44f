import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { glass } from "../../../ui/theme/glass";

type SongPanelProps = {
  label: string;
  /** Whether the label stands above the songs, in capitals. */
  captioned?: boolean;
  /** Gets what the panel and the page leave free of the layout's width. */
  children: (sides: number) => ReactNode;
};

/** The panel that a list of songs stands on. */
export const SongPanel = ({ label, captioned = false, children }: SongPanelProps) => {
  const { phone, gutter } = useLayout();
  const padding = phone ? 6 : 12;
  return (
    <Box role="group" aria-label={label} style={[styles.panel, { marginHorizontal: gutter, padding }]}>
      {captioned && <Eyebrow style={styles.caption}>{label.toUpperCase()}</Eyebrow>}
      {children(2 * (gutter + padding + BORDER))}
    </Box>
  );
};

const BORDER = 1;

const styles = StyleSheet.create({
  panel: { ...glass(0.4), borderWidth: BORDER, borderRadius: 22, gap: 8 },
  caption: { paddingHorizontal: 10, paddingTop: 6 },
});
