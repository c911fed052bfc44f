import { StyleSheet } from "react-native";
import { Switch } from "../kit/Switch";
import { Box } from "../primitives/Box";
import { T } from "../primitives/T";
import { colors, radii } from "../theme/tokens";
import { sharedRow } from "./sharedRow";

type ToggleRowProps = {
  label: string;
  help?: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
};

export const ToggleRow = ({ label, help, value, onChange, disabled }: ToggleRowProps) => (
  <Box style={[styles.row, sharedRow]}>
    <Box style={styles.texts}>
      <T size={15} weight="700">
        {label}
      </T>
      {help && (
        <T size={13} color={colors.muted}>
          {help}
        </T>
      )}
    </Box>
    <Switch label={label} value={value} onChange={onChange} disabled={disabled} />
  </Box>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 14,
    paddingHorizontal: 16,
    paddingVertical: 14,
    borderWidth: 1,
    borderRadius: radii.lg,
    borderColor: "rgba(255,255,255,0.08)",
    backgroundColor: "rgba(255,255,255,0.04)",
  },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 3 },
});
