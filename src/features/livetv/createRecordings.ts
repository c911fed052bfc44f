/*
 * Sets, cancels and lists recordings by way of the server's timers, which are found through the id
 * of their programme. A change ends with the "live" event, sent once the server has taken it.
 */
import type { LiveTvTimer } from "../../jellyfin/replies";
import { sendAgain } from "../../lib/sendAgain";
import type { LiveTvOperations } from "../../source/contract/livetv";
import type { SourceContext } from "../../source/SourceContext";

/** Without a free tuner, a server tries again each minute, and moves the start there. */
const waitsForTuner = ({ Status, StartDate = "", ProgramInfo }: LiveTvTimer) =>
  Status === "New" && Date.parse(StartDate) > Date.parse(ProgramInfo?.StartDate ?? "");

type Recordings = Pick<LiveTvOperations, "setRecording" | "getRecordings" | "canRecord">;

export const createRecordings = (context: SourceContext): Recordings => {
  /** What was taken out of a recorded series keeps its timer. */
  const readTimers = async () => {
    const { Items = [] } = await context.client().getLiveTvTimers();
    return Items.filter(({ Status }) => Status !== "Cancelled");
  };
  const timerOf = async (programId: string) => (await readTimers()).find(({ ProgramId }) => ProgramId === programId);

  // A failed creation counts as done if the programme has a timer by now. If that lookup fails
  // too, the first error is the one thrown.
  const record = async (programId: string) => {
    try {
      await context.client().createLiveTvTimer({ programId });
    } catch (error) {
      // Timers are the whole server's: somebody else may have set this one already.
      if (!(await timerOf(programId).catch(() => undefined))) throw error;
    }
  };

  const cancel = async (programId: string) => {
    const timer = await timerOf(programId);
    // Without a timer there is nothing to undo, so cancelling twice ends quietly.
    if (timer) await context.client().cancelLiveTvTimer({ timerId: timer.Id });
  };

  return {
    async setRecording(programId, recorded) {
      context.session();
      await sendAgain(() => (recorded ? record(programId) : cancel(programId)));
      context.emit("live");
    },
    async getRecordings() {
      context.session();
      // A failed read gives an empty list, not an error.
      const timers = await readTimers().catch(() => []);
      return timers.flatMap((timer) => {
        const { ProgramId: programId } = timer;
        // Timers without a programme are left out. One moved from 20:00 to 20:03 gets `waits`; a
        // missing date parses to NaN, compares as false, and gives no mark.
        return programId ? { programId, ...(waitsForTuner(timer) && { waits: true }) } : [];
      });
    },
    async canRecord() {
      context.session();
      const { Policy } = await context.client().getCurrentUser();
      // A missing policy counts as no permission.
      return Policy?.EnableLiveTvManagement === true || Policy?.IsAdministrator === true;
    },
  };
};
