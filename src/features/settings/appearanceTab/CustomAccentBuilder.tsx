/*
 * Lets the user pick an accent colour and shows at once how it looks on a sample key and ring. The
 * picked colour lives in a draft from `useDraft`, which is also given `onSave`. The samples wear
 * the colour that `accentFrom` derives from the draft, and a note explains when the two differ.
 */
import { StyleSheet } from "react-native";
import { ColorField } from "../../../ui/forms/ColorField";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { accentFrom } from "../../../ui/theme/accent";
import { colors } from "../../../ui/theme/tokens";
import { useDraft } from "./useDraft";

type CustomAccentBuilderProps = { value?: string; onSave: (color: string) => void };

/**
 * Stands in only while no custom accent has been stored, that is, when `value` is undefined.
 */
const FIRST = "#00d2ff";

export const CustomAccentBuilder = ({ value = FIRST, onSave }: CustomAccentBuilderProps) => {
  const [draft, update] = useDraft(value, onSave);
  // The field keeps showing the draft, while the samples show this derived colour. The note below
  // appears when it differs from the lowercased draft, so the comparison relies on `accentFrom`
  // giving lowercase hex.
  const { color, deep } = accentFrom(draft);
  return (
    <Box testID="custom-accent-builder" style={styles.builder}>
      <KeyRow gap={16} style={styles.row}>
        <ColorField label="Custom accent" value={draft} onChange={update} />
        <Box aria-hidden style={styles.samples}>
          <Box style={[styles.key, { backgroundColor: color, borderBottomColor: deep }]}>
            <T size={15} weight="700" color={colors.onAccent}>
              Play
            </T>
          </Box>
          <Box style={[styles.ring, { borderColor: color }]}>
            <T mono size={14} weight="700" color={color}>
              8.7
            </T>
          </Box>
        </Box>
      </KeyRow>
      {color !== draft.toLowerCase() && (
        <T size={13} color={colors.muted}>
          {`Lightened to ${color} so the dark labels on lit keys stay readable.`}
        </T>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  builder: { gap: 10 },
  row: { alignItems: "flex-end" },
  samples: { flexDirection: "row", alignItems: "center", gap: 12, height: 52 },
  key: { height: 46, justifyContent: "center", paddingHorizontal: 20, borderRadius: 12, borderBottomWidth: 4 },
  ring: { width: 46, height: 46, alignItems: "center", justifyContent: "center", borderWidth: 3, borderRadius: 12 },
});
