/*
 * Draws a read-only card out of what three hooks return: the session names the server, the source
 * names itself, and the feature flags say what is supported. A fixed table pairs labels with
 * flags, and a chip is drawn for each pair. The card keeps no state, so it shows whatever the
 * hooks give at that render.
 */
import { StyleSheet } from "react-native";
import type { Features } from "../../../source/contract/features";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { useSession } from "../../../source/hooks/useSession";
import { useSource } from "../../../source/SourceProvider";
import { Card } from "../../../ui/forms/Card";
import { Led } from "../../../ui/kit/Led";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { colors } from "../../../ui/theme/tokens";

/**
 * The order here is the order of the chips. `keyof Features` stops a flag the contract doesn't
 * have from compiling, but a new flag gets no chip until it has a line here.
 */
const SUPPORTED: readonly [label: string, feature: keyof Features][] = [
  ["Music", "music"],
  ["Jams (SyncPlay)", "jams"],
  ["Live TV", "liveTv"],
  ["Books", "books"],
  ["Cast to devices", "castDevices"],
  ["Quick Connect", "quickConnect"],
  ["Downloads", "downloads"],
];

/**
 * The value is put in capitals for display only, held to one line, and is the part that may
 * shrink, so a long one gives way to the name.
 */
const Fact = ({ name, value }: { name: string; value: string }) => (
  <Box style={styles.fact}>
    <T size={15} weight="700">
      {name}
    </T>
    <T mono size={12} color={colors.muted} lines={1} style={styles.value}>
      {value.toUpperCase()}
    </T>
  </Box>
);

/**
 * The lamp and the colour tell the state only to the eye, so the label says it in words, as in
 * "Music, supported". The `listitem` role needs the `list` role of the box around the chips.
 */
const FeatureChip = ({ label, isOn }: { label: string; isOn: boolean }) => (
  <Box
    role="listitem"
    aria-label={`${label}, ${isOn ? "supported" : "not supported"}`}
    testID="server-feature"
    style={styles.chip}
  >
    <Led on={isOn} size={8} color={colors.success} />
    <T size={13} weight="700" color={isOn ? colors.text : colors.faint}>
      {label}
    </T>
  </Box>
);

/** Which server it is, and what it can do. */
export const ConnectionCard = () => {
  const features = useFeatures();
  // There may be no session; the server's value is then an empty text.
  const session = useSession();
  const { name } = useSource();
  return (
    <ReadingStop>
      <Card title="Connection" eyebrow="ADMIN ONLY">
        <Fact name="Server" value={session?.server ?? ""} />
        <Fact name="Data source" value={name} />
        <T mono size={11} color={colors.muted}>
          FEATURES THIS SERVER SUPPORTS
        </T>
        <Box role="list" style={styles.chips}>
          {SUPPORTED.map(([label, feature]) => (
            <FeatureChip key={feature} label={label} isOn={Boolean(features[feature])} />
          ))}
        </Box>
      </Card>
    </ReadingStop>
  );
};

const styles = StyleSheet.create({
  fact: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 16 },
  value: { flexShrink: 1 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  chip: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: colors.line,
  },
});
