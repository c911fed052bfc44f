/*
 * Lets the reader search the libraries and open the license of one. The search and the open entry
 * are the only state; the matches are worked out at each render, so they can't fall behind the
 * entries or the search. Pressing a row stores its entry, which brings up the modal, and closing
 * the modal clears it again.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { Field } from "../../../ui/forms/Field";
import { OutsideButton } from "../../../ui/kit/OutsideButton";
import { Modal } from "../../../ui/overlays/Modal";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { colors, radii } from "../../../ui/theme/tokens";
import { QuietButtons } from "../QuietButtons";
import { findLicenses, type LicenseEntry } from "./LicenseEntry";

export const LicenseList = ({ entries }: { entries: readonly LicenseEntry[] }) => {
  // An empty search matches every entry, as does one of blanks only, so the whole list stands
  // there at first.
  const [search, setSearch] = useState("");
  // Holds the entry itself and not its place among the matches, so that another search can't swap
  // the license being read.
  const [open, setOpen] = useState<LicenseEntry>();
  // The rows made from these are keyed by name and version together, so that two versions of one
  // library keep rows of their own.
  const found = findLicenses(entries, search);
  return (
    <>
      <Field
        label="Search"
        icon="search"
        placeholder="Name or license"
        autoCapitalize="none"
        autoCorrect={false}
        value={search}
        onChangeText={setSearch}
      />
      {found.map((entry) => (
        <LicenseRow key={`${entry.name} ${entry.version}`} entry={entry} onPress={() => setOpen(entry)} />
      ))}
      {found.length === 0 && (
        <T role="status" size={15} color={colors.muted}>
          No library matches.
        </T>
      )}
      {open && <LicenseText entry={open} onClose={() => setOpen(undefined)} />}
    </>
  );
};

/**
 * The focus ring stands last among the styles, so it wins over the row's look and the hover color
 * where they set the same property.
 */
const LicenseRow = ({ entry, onPress }: { entry: LicenseEntry; onPress: () => void }) => {
  const { accent } = useTheme();
  return (
    <Tap
      role="button"
      accessibilityLabel={`${entry.name} license`}
      onPress={onPress}
      style={({ focused, hovered }) => [styles.row, hovered && styles.hovered, focusRing(focused, accent.color)]}
    >
      <T size={15} weight="700" lines={1} style={styles.name}>
        {entry.name}
      </T>
      <T mono size={11} color={colors.muted}>
        {`${entry.version} · ${entry.license}`}
      </T>
    </Tap>
  );
};

/**
 * Splits at blank lines, also at those that hold spaces: "A\nB\n \nC" gives "A\nB" and "C", as a
 * single line break stays within its paragraph. Trimming first keeps empty pieces from arising at
 * either end.
 */
const paragraphs = (text: string) => text.trim().split(/\n\s*\n/);

/**
 * Each paragraph gets a `ReadingStop` of its own, so that a long license is divided into steps and
 * isn't one block. Its place can serve as the key because the paragraphs of an open entry don't
 * change their order. The fallback sentence stands in for a text that is missing, not for an empty
 * one.
 */
const LicenseText = ({ entry, onClose }: { entry: LicenseEntry; onClose: () => void }) => (
  <Modal
    title={entry.name}
    subtitle={`${entry.version} · ${entry.license}`.toUpperCase()}
    width={640}
    onClose={onClose}
  >
    <Box style={styles.text}>
      {entry.repository && (
        <QuietButtons>
          <OutsideButton url={entry.repository} label="Source" />
        </QuietButtons>
      )}
      {paragraphs(entry.text ?? "No license file ships with this package. See its source page.").map((text, place) => (
        <ReadingStop key={place}>
          <T mono size={12} color={colors.textSoft}>
            {text}
          </T>
        </ReadingStop>
      ))}
    </Box>
  </Modal>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: radii.md,
    backgroundColor: "rgba(255,255,255,0.04)",
  },
  hovered: { backgroundColor: "rgba(255,255,255,0.09)" },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  text: { gap: 12 },
});
