import { failureReason } from "../../lib/failureReason";
import type { CastAnswer } from "../../source/contract/cast";
import type { Source } from "../../source/contract/Source";
import type { CastState } from "./CastState";
import { notStarted } from "./castTexts";
import type { CastStore } from "./createCastStore";
import { toldByReceiver } from "./toldByReceiver";

const POLL_MS = 3000;
/** After the server's restart, a device may take half a minute to come back. */
const MISSED_POLLS = 12;

/** Until then, a receiver may still load what was sent there, and tell of what it played before. */
const START_MS = 12_000;

const hasBegun = ({ hasPlayed, sentAt }: CastState) => hasPlayed || Date.now() - sentAt > START_MS;

/** Others use the receiver, too. */
const isWhatWasSent = (state: CastState, { itemId, seriesId }: CastAnswer) => {
  const { title, episodeId } = state;
  if (title?.kind !== "series") return !title || itemId === title.id;
  return seriesId === title.id && (!episodeId || itemId === episodeId || hasBegun(state));
};

/** Keeps the state in step with another app of the user's that plays. Answers how to end it. */
export const followSession = (source: Source, cast: CastStore, sessionId: string) => {
  const { getState, setState } = cast.useCast;
  let stopped = false;
  let missed = 0;

  const poll = async () => {
    const { startFailure } = getState();
    const told = await source.getCastState(sessionId).catch(() => undefined);
    if (stopped) return;
    if (told === undefined) return setState({ outOfSight: true });
    missed = told === "gone" ? missed + 1 : 0;
    setState({ outOfSight: missed > 0 });
    if (typeof told === "object" && isWhatWasSent(getState(), told)) {
      const episodeId = told.seriesId && told.itemId;
      setState((shown) => ({
        ...toldByReceiver(episodeId === shown.episodeId ? shown : { ...shown, askedAt: {} }, told, Date.now()),
        episodeId,
        hasPlayed: true,
        ended: false,
        startFailure: undefined,
      }));
    } else if (startFailure) {
      cast.loseReceiver((name) => notStarted(name, failureReason(startFailure)));
    } else if (told === "gone") {
      // The server forgets a device that has stood still for long, though it is there.
      if (missed >= MISSED_POLLS && getState().playing) cast.missReceiver();
    } else if (hasBegun(getState())) setState({ playing: false, ended: true });
  };

  void poll();
  const timer = setInterval(poll, POLL_MS);
  return () => {
    stopped = true;
    clearInterval(timer);
  };
};
