/*
 * Shows the state of a server's setup: a header with a summary, any problem and the scan's
 * progress, then the sections, then a key to check again. `useServerCheck` supplies the snapshot
 * and the sections put off, `setupRows` turns both into rows, and `SetupContext` passes the server
 * and its actions down to the panels.
 */
import { StyleSheet } from "react-native";
import type { ServerSetup } from "../../../source/contract/serverSetup";
import { Keycap } from "../../../ui/kit/Keycap";
import { Problem } from "../../../ui/kit/NotLoaded";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { nativeTV } from "../../../ui/metrics/platform";
import { TV_FOCUS_SCALE, tvLiftX } from "../../../ui/metrics/tvMetrics";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { RESTARTING } from "./fixes/Restart";
import { headerLine } from "./rows/headerLine";
import { setupRows } from "./rows/setupRows";
import { SetupContext } from "./SetupContext";
import { SetupGroups } from "./SetupGroups";
import { useScanProgress } from "./useScanProgress";
import { useServerCheck } from "./useServerCheck";

const LEAD = "Open a section to see what it gives members and how to set it up.";

export const SetupOverview = ({ server }: { server: ServerSetup }) => {
  const { width, gutter } = useLayout();
  const { snapshot, notNow, checking, restarting, problem, check, putOff } = useServerCheck(server);
  // Gets `check` so that the server is looked at again once the scan is through. Both hooks stand
  // above the early return, as hooks must run on every render.
  const { progress, isScanning, followScan } = useScanProgress(server, check);
  // Built once and used in two places: below the sections, and below a problem when the first
  // check has failed, where it is the way to try again.
  const checkKey = (
    <Box style={styles.line}>
      <Keycap
        size="sm"
        icon="refresh"
        name="check"
        label={checking ? "Checking…" : "Check again"}
        disabled={checking}
        onPress={check}
      />
    </Box>
  );
  // A problem takes the whole tab only while there is no snapshot. With one, it goes into the
  // header and the rows from the last snapshot stay.
  if (!snapshot) {
    return problem ? (
      <>
        <Problem text={problem} />
        {checkKey}
      </>
    ) : (
      <T color={colors.muted}>Checking the server…</T>
    );
  }

  // Worked out on each render, so putting a section off changes its row without another check.
  const rows = setupRows(snapshot, notNow);
  /** Room for a focused row to grow, as it does outside of browsers. */
  const inset = nativeTV() ? tvLiftX(width - 2 * gutter, TV_FOCUS_SCALE) : 0;
  // The panels read this through `useSetup`, which throws outside of it. In the header a problem
  // comes before the restart text, that before "Checking again…", and the lead comes last. The
  // scan's bar depends on `null`, not on zero, so a scan at 0 already shows; 0.456 reads as 46%.
  return (
    <SetupContext value={{ server, snapshot, check, isScanning, followScan }}>
      <Box style={[styles.tab, { paddingHorizontal: inset }]}>
        <Box style={styles.header}>
          <T size={17} weight="700">
            {headerLine(snapshot.jellyfin, rows)}
          </T>
          {problem ? (
            <Problem text={problem} />
          ) : (
            <T role="status" size={13} color={colors.muted}>
              {restarting ? RESTARTING : checking ? "Checking again…" : LEAD}
            </T>
          )}
          {progress !== null && (
            <Box style={styles.scan}>
              <T
                size={13}
                color={colors.textSoft}
              >{`Jellyfin is scanning its libraries: ${Math.round(100 * progress)}%`}</T>
              <ProgressBar value={progress} label="Library scan" />
            </Box>
          )}
        </Box>
        <SetupGroups rows={rows} onNotNow={putOff} />
        {checkKey}
      </Box>
    </SetupContext>
  );
};

const styles = StyleSheet.create({
  tab: { gap: 20, maxWidth: 960 },
  header: { gap: 6 },
  scan: { gap: 6, maxWidth: 420 },
  line: { flexDirection: "row" },
});
