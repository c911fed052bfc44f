/*
 * Shows one downloaded copy as a row that can be chosen, using the shared `ChoiceRow` with a green
 * look in place of the user's accent. The copy gives the quality and size, and the server's
 * version adds its resolution and release where it is known. Whether the row is chosen is up to
 * the parent.
 */
import { StyleSheet } from "react-native";
import type { DownloadItem } from "../../../../source/contract/downloads";
import type { Version } from "../../../../source/contract/titles";
import { Icon } from "../../../../ui/icons/Icon";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { hexToRgba } from "../../../../ui/theme/color";
import { colors } from "../../../../ui/theme/tokens";
import { ChoiceRow } from "./ChoiceRow";

type CopyRowProps = {
  copy: DownloadItem;
  /** The server's version that it was made from, where that is still there. */
  madeFrom: Version | undefined;
  chosen: boolean;
  onChoose: () => void;
};

/**
 * Made once at module level, as it depends on neither the props nor the theme.
 */
const CHOSEN = { borderColor: colors.success, backgroundColor: hexToRgba(colors.success, 0.1) };

/** A finished download, which plays without the server. */
export const CopyRow = ({ copy: { quality, sizeGb }, madeFrom, chosen, onChoose }: CopyRowProps) => {
  // An undefined `madeFrom` leaves a gap that the filter below removes before joining. A copy of
  // quality "high" and 4 GB then reads "DOWNLOADED · HIGH · 4 GB · PLAYS OFFLINE", without a
  // doubled dot.
  const facts = [
    `DOWNLOADED · ${quality.toUpperCase()}`,
    madeFrom && `${madeFrom.resolution} ${madeFrom.release}`,
    `${sizeGb} GB`,
    "PLAYS OFFLINE",
  ];
  return (
    <ChoiceRow
      chosen={chosen}
      chosenLook={CHOSEN}
      label={`On this device, ${quality}, ${sizeGb} GB, plays offline`}
      switchLabel="Use this downloaded copy"
      onChoose={onChoose}
    >
      <Box style={styles.line}>
        <Icon name="download" size={18} color={colors.success} />
        <Box style={styles.texts}>
          <T weight="700" lines={1}>
            On this device
          </T>
          <T mono size={10} lines={2} color={colors.muted} style={styles.facts}>
            {facts.filter(Boolean).join(" · ")}
          </T>
        </Box>
      </Box>
    </ChoiceRow>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 12 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 3, paddingVertical: 8 },
  facts: { lineHeight: 14 },
});
