/*
 * Shows one server version as a row that can be chosen. The version's cells go into the shared
 * `ChoiceRow`, as columns where `useVersionColumns` finds room and as two stacked texts elsewhere.
 */
import { StyleSheet } from "react-native";
import type { Version } from "../../../../source/contract/titles";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { ChoiceRow } from "./ChoiceRow";
import { useVersionColumns, VersionCells } from "./VersionCells";
import { pictureOf, sizeOf } from "./versionFlags";

type VersionRowProps = { version: Version; chosen: boolean; onChoose: () => void };

/**
 * Empty parts are filtered out before joining, so that a version without a known size doesn't end
 * in a loose dot.
 */
const NarrowCells = ({ version }: { version: Version }) => (
  <Box style={styles.lines}>
    <T weight="700" size={15} lines={1}>
      {pictureOf(version)}
    </T>
    <T mono size={10} lines={2} color={colors.muted} style={styles.release}>
      {[version.release, version.audio.toUpperCase(), sizeOf(version)].filter(Boolean).join(" · ")}
    </T>
  </Box>
);

export const VersionRow = ({ version, chosen, onChoose }: VersionRowProps) => {
  const hasColumns = useVersionColumns();
  // `sizeOf` gives an empty string for a size of 0, which is why the label built from these is
  // trimmed.
  const { resolution, release } = version;
  return (
    <ChoiceRow
      chosen={chosen}
      label={`${resolution} ${release} ${sizeOf(version)}`.trim()}
      switchLabel={`Use ${resolution} ${release}`}
      onChoose={onChoose}
    >
      {hasColumns ? <VersionCells version={version} /> : <NarrowCells version={version} />}
    </ChoiceRow>
  );
};

const styles = StyleSheet.create({
  lines: { gap: 3, paddingVertical: 8 },
  release: { lineHeight: 14 },
});
