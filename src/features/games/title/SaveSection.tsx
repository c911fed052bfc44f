/*
 * Lays out one titled block of the saves panel, with a muted explanation between the heading and
 * the content.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

export const SaveSection = ({ title, about, children }: { title: string; about: string; children: ReactNode }) => (
  <Box style={styles.section}>
    <Eyebrow>{title}</Eyebrow>
    <T size={13} color={colors.muted} style={styles.about}>
      {about}
    </T>
    {children}
  </Box>
);

/**
 * Exported because the sections lay out their own rows of keys with it; a change here shows in
 * ResumePoint and SaveStates alike.
 */
export const saveStyles = StyleSheet.create({
  keys: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
});

const styles = StyleSheet.create({
  section: { gap: 10 },
  about: { lineHeight: 19, maxWidth: 640 },
});
