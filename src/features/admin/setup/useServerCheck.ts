/*
 * Holds what is known of the server's setup: a kept snapshot first, then the result of a live
 * check. On mount the kept snapshot and the preferences load side by side, while the first check
 * waits for a restart still under way. Later checks go through the same returned function.
 */
import { useCallback, useEffect, useEffectEvent, useState } from "react";
import { failureSentence } from "../../../lib/failureReason";
import type { ServerSetup, SetupPrefs, SetupSnapshot } from "../../../source/contract/serverSetup";
import { useOngoing } from "./useOngoing";

const UNKNOWN_PREFS: SetupPrefs = { cardDismissed: true, notNow: [] };

const ignore = () => {};

/** How the server is: at first as it was at the last visit, then as it is now. */
export const useServerCheck = (server: ServerSetup) => {
  const [snapshot, setSnapshot] = useState<SetupSnapshot>();
  const [prefs, setPrefs] = useState(UNKNOWN_PREFS);
  // A count, not a flag: when two checks overlap, the first to end must not clear the busy state
  // of the other.
  const [running, setRunning] = useState(0);
  const [problem, setProblem] = useState<string>();
  /** The server was away already when the page opened. */
  const [restarting, setRestarting] = useState(false);
  const restart = useOngoing<boolean>("restart");

  const check = useCallback(async () => {
    setRunning((count) => count + 1);
    try {
      setSnapshot(await server.check());
      setProblem(undefined);
    } catch (error) {
      // The last snapshot stays in place, so a failed check adds a problem without emptying the
      // page.
      setProblem(error instanceof Error ? failureSentence(error) : "Couldn't check the server.");
    }
    setRunning((count) => count - 1);
  }, [server]);

  const open = useEffectEvent(async (isHere: () => boolean) => {
    server.kept().then((kept) => {
      // If the live check has answered first, the older kept snapshot is dropped.
      if (kept && isHere()) setSnapshot((shown) => shown ?? kept);
    }, ignore);
    server.prefs().then((read) => {
      if (isHere()) setPrefs(read);
      // Whoever has been here needs no reminder.
      if (!read.cardDismissed) server.dismissCard().catch(ignore);
    }, ignore);
    const underWay = restart.current();
    if (underWay) {
      setRestarting(true);
      // A restart that fails ends the wait as well, and the check then tells how the server is.
      await underWay.catch(ignore);
      setRestarting(false);
    }
    if (isHere()) check();
  });

  useEffect(() => {
    let here = true;
    open(() => here);
    return () => {
      here = false;
    };
  }, []);

  const putOff = (section: string, on: boolean) => server.setNotNow(section, on).then(setPrefs, ignore);

  return { snapshot, notNow: prefs.notNow, checking: running > 0, restarting, problem, check, putOff };
};
