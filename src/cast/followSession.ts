import { failureReason } from "../lib/failureReason";
import type { Source } from "../source/contract/Source";
import { notReached, notStarted } from "./castTexts";
import type { CastStore } from "./createCastStore";
import { toldByReceiver } from "./toldByReceiver";

const POLL_MS = 3000;
/** A device that lost its connection for a moment is back by then. */
const MISSED_POLLS = 3;

/** Keeps the state in step with another app of the user's that plays. Answers how to end it. */
export const followSession = (source: Source, cast: CastStore, sessionId: string) => {
  const { getState, setState } = cast.useCast;
  let stopped = false;
  let missed = 0;

  const poll = async () => {
    const { startFailure } = getState();
    const told = await source.getCastState(sessionId).catch(() => undefined);
    if (stopped || told === undefined) return;
    missed = told === "gone" ? missed + 1 : 0;
    if (typeof told === "object") {
      setState((shown) => ({
        ...toldByReceiver(shown, told, Date.now()),
        hasPlayed: true,
        ended: false,
        startFailure: undefined,
      }));
    } else if (startFailure) {
      cast.loseReceiver((name) => notStarted(name, failureReason(startFailure)));
    } else if (told === "idle") {
      if (getState().hasPlayed) setState({ playing: false, ended: true });
      // The server forgets a device that has stood still for long, though it is there.
    } else if (missed >= MISSED_POLLS && getState().playing) cast.loseReceiver(notReached);
  };

  void poll();
  const timer = setInterval(poll, POLL_MS);
  return () => {
    stopped = true;
    clearInterval(timer);
  };
};
