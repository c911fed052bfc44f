/*
 * Shows how the device's storage is shared out, as a figure, a meter of cells and a line of text,
 * followed by the location and the state of protection. It all comes from the storage query, and
 * the query's reload goes to the protection parts as onChange, so a change made there asks for the
 * numbers again. Missing numbers count as zero, and the meter and the free space are left out when
 * an answer lacks freeGb.
 */
import { StyleSheet } from "react-native";
import type { DownloadItem, StorageInfo } from "../../../source/contract/downloads";
import { useQuery } from "../../../source/query/useQuery";
import { Glass } from "../../../ui/kit/Glass";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { ledText } from "../../../ui/theme/styles";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { ProtectionOff } from "../protection/ProtectionOff";
import { ProtectionOn } from "../protection/ProtectionOn";
import { storageQuery } from "../storageQuery";

const CELLS = 20;

/** How many of the meter's cells the app has, and how many everything else. */
const storageCells = (storage: Pick<StorageInfo, "usedByAppGb" | "usedByOtherGb" | "freeGb"> | undefined) => {
  const { usedByAppGb = 0, usedByOtherGb = 0, freeGb = 0 } = storage ?? {};
  const total = usedByAppGb + usedByOtherGb + freeGb;
  // Avoids dividing by zero before the answer is there; the meter is then drawn with no cell
  // filled.
  if (total <= 0) return { app: 0, other: 0 };
  // With 10 GB for the app, 30 for others and 60 free, the app gets 2 cells and the others 6. The
  // app has at least one, however little it uses: 0.5 of 100 rounds to 0 and becomes 1.
  return {
    app: Math.max(1, Math.round((usedByAppGb / total) * CELLS)),
    other: Math.round((usedByOtherGb / total) * CELLS),
  };
};

const Meter = ({ app, other }: { app: number; other: number }) => {
  const { accent } = useTheme();
  // Later styles win, so the app's cells take the accent over the others' grey. The two counts may
  // add up to 21 through rounding, but only CELLS places are drawn, so the surplus falls off the
  // end.
  return (
    <Box aria-hidden style={styles.meter}>
      {Array.from({ length: CELLS }, (_, place) => (
        <Box
          key={place}
          style={[
            styles.cell,
            place < app + other && styles.othersCell,
            place < app && [{ backgroundColor: accent.color }, web({ boxShadow: `0 0 8px ${accent.glow(0.6)}` })],
          ]}
        />
      ))}
    </Box>
  );
};

/** The room on this device, and what keeps it. */
export const StoragePanel = ({ items }: { items: readonly DownloadItem[] }) => {
  const { accent } = useTheme();
  const { data: storage, reload } = useQuery(storageQuery);
  // No default for persisted, because undefined means something here: false shows ProtectionOff,
  // true shows ProtectionOn, and undefined shows neither.
  const { usedByAppGb = 0, usedByOtherGb = 0, freeGb = 0, location = "", quotaGb, persisted } = storage ?? {};
  // Before there is an answer, the panel has its place and its lines.
  const isTold = !storage || storage.freeGb !== undefined;
  // Starts with a space because it is appended to the location. A quota of 0 or none adds nothing.
  const quota = quotaGb ? ` This browser allows this site up to ${quotaGb} GB.` : "";
  return (
    <Glass role="region" accessibilityLabel="Storage" alpha={0.45} padding={20} style={styles.panel}>
      <Box style={styles.line}>
        <T mono size={11} weight="700" color={colors.muted}>
          STORAGE ON THIS DEVICE
        </T>
        <T mono size={20} style={ledText(accent.color)}>
          {`${storage ? usedByAppGb : "–"} GB`}
        </T>
      </Box>
      {isTold && <Meter {...storageCells(storage)} />}
      <Box style={styles.line}>
        <T size={13} color={colors.textSoft} style={styles.shares}>
          {`Velmoria ${usedByAppGb} GB · other apps ${usedByOtherGb} GB`}
        </T>
        {isTold && <T size={13} weight="700">{`${freeGb} GB free`}</T>}
      </Box>
      <Box style={styles.divider} />
      <T size={12} color={colors.muted} style={styles.location}>
        {location + quota}
      </T>
      {storage && persisted === false && <ProtectionOff storage={storage} onChange={reload} />}
      {storage && persisted && <ProtectionOn storage={storage} items={items} onChange={reload} />}
    </Glass>
  );
};

/**
 * Cells grow equally from a basis of 0, so the meter fills the panel at any width.
 */
const styles = StyleSheet.create({
  panel: { gap: 12 },
  line: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 12 },
  meter: { flexDirection: "row", gap: 3 },
  cell: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    height: 14,
    borderRadius: 3,
    backgroundColor: "rgba(255,255,255,0.08)",
  },
  othersCell: { backgroundColor: "rgba(255,255,255,0.32)" },
  shares: { flexShrink: 1 },
  divider: { height: 1, backgroundColor: colors.line },
  location: { lineHeight: 17 },
});
