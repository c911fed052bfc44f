/*
 * Draws the rows that `serviceRows` makes of the status, each with a light, a name and a detail.
 * Without a status, a scan line takes the place of the list. Names serve as React keys, so two
 * services must not share one.
 */
import { StyleSheet } from "react-native";
import type { AdminStatus } from "../../../source/contract/administration";
import { Card } from "../../../ui/forms/Card";
import { Led } from "../../../ui/kit/Led";
import { ScanLine } from "../../../ui/kit/ScanLine";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { type ServiceRow, serviceRows } from "./serviceRows";

/**
 * The label puts the state in words, so it doesn't rest on the light and color alone. A working
 * service's detail is held to one line, or two on a phone; an undefined `lines` sets no such limit
 * for a failed one.
 */
const Service = ({ name, ok, detail }: ServiceRow) => {
  const { phone } = useLayout();
  return (
    <Box role="listitem" aria-label={`${name}: ${ok ? "working" : "not working"}, ${detail}`} style={styles.row}>
      <Led on={ok} color={colors.success} />
      <T weight="700" lines={phone ? 2 : 1} style={{ width: phone ? 120 : 220 }}>
        {name}
      </T>
      {/* What is wrong is told in full, since it may say how to mend it. */}
      <T
        size={14}
        lines={ok ? (phone ? 2 : 1) : undefined}
        color={ok ? colors.muted : colors.dangerText}
        style={styles.detail}
      >
        {detail}
      </T>
    </Box>
  );
};

export const ServicesCard = ({ status }: { status?: AdminStatus }) => (
  <Card title="Services">
    {status ? (
      <Box role="list" style={styles.rows}>
        {serviceRows(status).map((row) => (
          <Service key={row.name} {...row} />
        ))}
      </Box>
    ) : (
      <ScanLine label="Checking the services" />
    )}
  </Card>
);

/**
 * The detail takes the width that the light and the name leave over.
 */
const styles = StyleSheet.create({
  rows: { gap: 14 },
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  detail: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
});
