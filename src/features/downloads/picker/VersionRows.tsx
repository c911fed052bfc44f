/*
 * Draws the versions as a radio group in which the parent holds the choice: a press reports the
 * version's id, and the row is marked once that id comes back as chosenId. Versions with a held
 * copy stay visible but are dimmed, disabled and labelled with the quality they were saved in.
 */
import { StyleSheet } from "react-native";
import type { DownloadItem } from "../../../source/contract/downloads";
import type { Version } from "../../../source/contract/titles";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusOutline, focusRing } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";

type VersionRowsProps = {
  versions: readonly Version[];
  /**
   * Matched to the versions by versionId. The picker leaves failed copies out, so a version whose
   * download failed can be pressed again.
   */
  held: readonly DownloadItem[];
  /**
   * Undefined when no version is left to choose; no row is checked then.
   */
  chosenId: string | undefined;
  onChoose: (id: string) => void;
};

/**
 * Names one format of each pair, the stronger first: a version with both Dolby Vision and HDR10
 * says "DV", and one with Atmos and surround says "ATMOS". Flags that are off vanish before the
 * join, so no stray dots remain.
 */
const factsOf = ({ release, dolbyVision, hdr10, hevc, atmos, surround }: Version) =>
  [release, dolbyVision ? "DV" : hdr10 && "HDR", hevc && "HEVC", atmos ? "ATMOS" : surround && "5.1"]
    .filter(Boolean)
    .join(" · ");

/** The versions of a film or an episode. One that is here already can't be chosen again. */
export const VersionRows = ({ versions, held, chosenId, onChoose }: VersionRowsProps) => {
  const { accent } = useTheme();
  return (
    <Box role="radiogroup" aria-label="Version" style={styles.rows}>
      {versions.map((version) => {
        const { id, resolution, release, sizeGb } = version;
        // The first match decides the label, so with two copies of one version the quality shown
        // is that of the earlier one in held.
        const copy = held.find(({ versionId }) => versionId === id);
        // Changes the focus ring as well: a chosen row already has an accent border, so its ring
        // takes the text colour to stand out.
        const chosen = id === chosenId;
        return (
          <Tap
            key={id}
            role="radio"
            aria-checked={chosen}
            disabled={copy !== undefined}
            accessibilityLabel={`${resolution} ${release} ${sizeGb} GB${copy ? ", already on this device" : ""}`}
            onPress={() => onChoose(id)}
            style={({ hovered, focused }) => [
              styles.row,
              hovered && styles.hovered,
              chosen && { borderColor: accent.color, backgroundColor: accent.glow(0.12) },
              copy && styles.held,
              focusRing(focused, chosen ? colors.text : accent.color),
              focusOutline(focused, accent.color),
            ]}
          >
            <T size={16} weight="700" style={styles.resolution}>
              {resolution}
            </T>
            <Box style={styles.facts}>
              <T mono size={11} lines={2} color={colors.textSoft} style={styles.line}>
                {factsOf(version)}
              </T>
              {copy && (
                <T mono size={10} weight="700" color={colors.success}>
                  {`✓ ON THIS DEVICE (${copy.quality.toUpperCase()})`}
                </T>
              )}
            </Box>
            <T mono size={12}>
              {sizeGb > 0 ? `${sizeGb} GB` : ""}
            </T>
          </Tap>
        );
      })}
    </Box>
  );
};

/**
 * Later entries in a row's style list win, so the chosen background covers the hovered one. The
 * fixed width of the resolution makes the facts start at the same place in each row.
 */
const styles = StyleSheet.create({
  rows: { gap: 8 },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 50,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: colors.line,
  },
  hovered: { backgroundColor: "rgba(255,255,255,0.06)" },
  held: { opacity: 0.6 },
  resolution: { width: 56 },
  facts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 4 },
  line: { lineHeight: 15 },
});
