/*
 * Draws one version of a title as a choice in a list, with a radio area and a small switch beside
 * it. Both call the same onChoose, and the parent decides through `chosen` which row is lit.
 * useVersionColumns picks between cells in columns and two stacked lines for narrow layouts.
 */
import { StyleSheet } from "react-native";
import type { Version } from "../../../source/contract/titles";
import { Switch } from "../../../ui/kit/Switch";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { wideFocus } from "../parts/wideFocus";
import { SWITCH_CELL, useVersionColumns, VersionCells } from "./VersionCells";
import { pictureOf } from "./versionFlags";

type VersionRowProps = { version: Version; chosen: boolean; onChoose: () => void };

/**
 * Packs into two lines what the columns would spread out, such as "NAME · AAC 2.0 · 8 GB" under
 * the picture's description.
 */
const NarrowCells = ({ version }: { version: Version }) => (
  <Box style={styles.lines}>
    <T weight="700" size={15} lines={1}>
      {pictureOf(version)}
    </T>
    <T mono size={10} lines={2} color={colors.muted} style={styles.release}>
      {`${version.release} · ${version.audio.toUpperCase()} · ${version.sizeGb} GB`}
    </T>
  </Box>
);

/**
 * Pressing a row that is already chosen calls onChoose again; nothing here turns a choice off.
 */
export const VersionRow = ({ version, chosen, onChoose }: VersionRowProps) => {
  const hasColumns = useVersionColumns();
  const { accent } = useTheme();
  // These name the row for screen readers. The release has to be in both labels, since two
  // versions may share a resolution.
  const { resolution, release, sizeGb } = version;
  return (
    <Box style={[styles.row, chosen && { borderColor: accent.color, backgroundColor: accent.glow(0.12) }]}>
      <Tap
        role="radio"
        aria-checked={chosen}
        accessibilityLabel={`${resolution} ${release} ${sizeGb} GB`}
        onPress={onChoose}
        style={({ hovered, focused }) => [
          styles.main,
          { minHeight: hasColumns ? 48 : 54 },
          hovered && !chosen && styles.hovered,
          wideFocus(focused, accent.color),
        ]}
      >
        {hasColumns ? <VersionCells version={version} /> : <NarrowCells version={version} />}
      </Tap>
      <Box style={styles.switch}>
        <Switch small value={chosen} onChange={onChoose} label={`Use ${resolution} ${release}`} />
      </Box>
    </Box>
  );
};

/**
 * The inner radius of 13 is the row's 14 less its border of 1, so the corners run parallel. The
 * switch takes its width from VersionCells, which keeps the two in step.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    borderWidth: 1,
    borderRadius: 14,
    borderColor: "rgba(255,255,255,0.1)",
  },
  main: { flexGrow: 1, flexShrink: 1, flexBasis: 0, justifyContent: "center", paddingHorizontal: 14, borderRadius: 13 },
  hovered: { backgroundColor: "rgba(255,255,255,0.06)" },
  lines: { gap: 3, paddingVertical: 8 },
  release: { lineHeight: 14 },
  switch: { width: SWITCH_CELL, alignItems: "center" },
});
