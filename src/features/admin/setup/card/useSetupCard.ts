import { useEffect, useState } from "react";
import type { ServerSetup, SetupPrefs } from "../../../../source/contract/serverSetup";
import { useSession } from "../../../../source/hooks/useSession";
import { useSource } from "../../../../source/SourceProvider";
import { pageQuiet } from "../../../../source/warming/instances";
import { type SetupRow, setupRows, setupSummary } from "../rows/setupRows";

const ignore = () => {};

const showSetupCard = (rows: readonly SetupRow[], { cardDismissed }: SetupPrefs) =>
  !cardDismissed && rows.some(({ status }) => status === "needs-setup");

/** `since` is when the app started: what an earlier run found may have been mended. */
const look = async (server: ServerSetup, since: number) => {
  const prefs = await server.prefs();
  if (prefs.cardDismissed) return undefined;
  const kept = await server.kept();
  const snapshot = kept && kept.checkedAt >= since ? kept : await server.check();
  const rows = setupRows(snapshot, prefs.notNow);
  return showSetupCard(rows, prefs) ? setupSummary(rows) : undefined;
};

/** How much of the server is set up, for administrators who have something left to do and want to hear of it. */
export const useSetupCard = (startedAt: number) => {
  const { serverSetup } = useSource();
  const session = useSession();
  const userId = session?.isAdmin ? session.userId : undefined;
  const [shown, setShown] = useState<{ to: string; summary: ReturnType<typeof setupSummary> }>();

  useEffect(() => {
    if (!serverSetup || !userId) return;
    let here = true;
    // A check has the server ask others on the internet. What home shows comes first.
    const cancel = pageQuiet.whenQuiet(() => {
      look(serverSetup, startedAt).then((summary) => here && setShown(summary && { to: userId, summary }), ignore);
    });
    return () => {
      here = false;
      cancel();
    };
  }, [serverSetup, userId, startedAt]);

  const dismiss = () => {
    setShown(undefined);
    serverSetup?.dismissCard().catch(ignore);
  };
  return { summary: shown && shown.to === userId ? shown.summary : undefined, dismiss };
};
