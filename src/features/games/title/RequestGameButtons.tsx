/*
 * Draws the keys and notes for getting a catalog game onto the server. The page, the job and the
 * session are boiled down to a few flags, requestStep turns them into at most one step, and that
 * step picks the note or key shown. Presses go to the requesting object from useGameRequest, whose
 * busy flag disables the keys that send something and whose problem text appears below the row.
 * Administrators can see further keys beside the step, for deciding a waiting request and for
 * choosing a release.
 */
import { StyleSheet } from "react-native";
import type { CatalogGamePage, GameJob, GameSystem } from "../../../source/contract/games";
import { useSession } from "../../../source/hooks/useSession";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { ACTIVE_JOB } from "../tiles/jobTexts";
import { requestStep } from "./requestStep";
import type { GameRequesting } from "./useGameRequest";

type RequestGameButtonsProps = {
  page: CatalogGamePage;
  /**
   * Left out when the game has no request or download under way or behind it.
   */
  job?: GameJob;
  system?: GameSystem;
  requesting: GameRequesting;
  preferFocus: boolean;
  onChooseRelease: () => void;
};

/** Has a game put on the server, or asks for it. */
export const RequestGameButtons = ({
  page,
  job,
  system,
  requesting,
  preferFocus,
  onChooseRelease,
}: RequestGameButtonsProps) => {
  const session = useSession();
  const isAdmin = session?.isAdmin === true;
  const { game, library, requests } = page;
  const { busy, problem } = requesting;
  // Only members in approval mode have to ask. An administrator in the same mode gets the "Get"
  // label and the download icon instead of "Request" and the plus.
  const mustAsk = requests.mode === "approval" && !isAdmin;
  // False without a job. Otherwise administrators pass, and so does the user whose id the job
  // carries.
  const mayManage = job !== undefined && (isAdmin || job.user?.id === session?.userId);
  // The order of checks inside decides: a game with no platforms gives a note even if requests are
  // off. A denied job falls through to "get" unless the library has the game for this system, so
  // the user can ask again. An undefined step leaves the row to the administrators' keys.
  const step = requestStep({ game, requests, job, library, system, mayManage, mustAsk });
  const isWaiting = job?.state === "requested";

  return (
    <>
      <Box style={styles.row}>
        {step?.kind === "note" && (
          <T size={15} color={colors.textSoft}>
            {step.text}
          </T>
        )}
        {step?.kind === "cancel" && job && (
          <Keycap
            icon="close"
            label={step.label}
            disabled={busy}
            preferFocus={preferFocus}
            onPress={() => requesting.cancel(job)}
          />
        )}
        {step?.kind === "retry" && job && (
          <Keycap
            icon="refresh"
            label={step.label}
            variant="primary"
            disabled={busy}
            preferFocus={preferFocus}
            onPress={() => requesting.retry(job)}
          />
        )}
        {step?.kind === "get" && (
          <Keycap
            icon={mustAsk ? "plus" : "download"}
            label={step.label}
            variant="primary"
            disabled={busy}
            preferFocus={preferFocus}
            testID="get-game"
            onPress={() => requesting.get(system)}
          />
        )}
        {isAdmin && requests.enabled && job && isWaiting && (
          <>
            <Keycap
              icon="check"
              label="Approve"
              variant="primary"
              disabled={busy}
              onPress={() => requesting.decide(job, true)}
            />
            <Keycap icon="close" label="Turn down" disabled={busy} onPress={() => requesting.decide(job, false)} />
          </>
        )}
        {isAdmin && requests.enabled && system && !(job && ACTIVE_JOB.has(job.state)) && (
          <Keycap icon="grid" label="Choose release" variant="quiet" onPress={onChooseRelease} />
        )}
      </Box>
      {mustAsk && !job && step?.kind === "get" && (
        <T size={14} color={colors.muted}>
          An admin approves requests before games are added.
        </T>
      )}
      {problem && (
        <T role="alert" color={colors.danger}>
          {problem}
        </T>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
});
