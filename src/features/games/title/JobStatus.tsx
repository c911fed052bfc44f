/*
 * Tells how a request for a game is coming along: a line for its state, something moving or a bar
 * while work goes on, and the release that was chosen. It only draws what the job holds, so it
 * moves on when a newer job is passed in.
 */
import { StyleSheet } from "react-native";
import { formatSize } from "../../../lib/formatSize";
import type { GameJob } from "../../../source/contract/games";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { ScanLine } from "../../../ui/kit/ScanLine";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { hasFailed, jobLabel } from "../tiles/jobTexts";

/** They say what the state says already. */
const USUAL_MESSAGES = ["Looking for it", "Waiting for an admin"];

/** How far a request has come. */
export const JobStatus = ({ job, isAdmin }: { job: GameJob; isAdmin: boolean }) => {
  // A missing progress counts as 0, so the bar has a number to draw.
  const { state, progress = 0, message, release } = job;
  // hasFailed covers "failed" and "not-found" only, so "denied" is added here. A cancelled request
  // keeps the usual colour.
  const isBad = hasFailed(job) || state === "denied";
  // While importing, both the moving line and the bar are shown. Messages are for administrators
  // only, and those that repeat the state are left out.
  return (
    <Box style={styles.status} testID="game-job">
      <T role="status" size={15} weight="700" color={isBad ? colors.warning : undefined}>
        {jobLabel(job) ?? ""}
      </T>
      {state === "searching" && <ScanLine label="Looking for a source" />}
      {state === "importing" && <ScanLine label="Adding to the library" />}
      {(state === "downloading" || state === "importing") && <ProgressBar value={progress} label={job.name} />}
      {isAdmin && message && !USUAL_MESSAGES.includes(message) && (
        <T size={14} color={colors.muted}>
          {message}
        </T>
      )}
      {release && (
        <T mono size={11} color={colors.muted} lines={2}>
          {`${release.title} · ${formatSize(release.size)}${release.cached ? " · CACHED" : ""}`}
        </T>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({ status: { gap: 8, maxWidth: 520 } });
