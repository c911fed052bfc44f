import { failureSentence } from "../../../../lib/failureReason";
import {
  type CueWindow,
  createCueBuffer,
  type SubtitleCueBuffer,
} from "../../../../source/playbackRules/cues/createCueBuffer";
import { BurnedInError, loadCueWindow } from "./loadCueWindow";

const TICK_MS = 400;
/** The waits after one failure, two in a row and so on. One more ends the stream. */
const RETRY_MS = [1000, 3000, 8000, 15_000];
/** The wait for a server that answers at once, but has read nothing new yet. */
const UNREAD_MS = 1000;

export type CueStreamState = {
  buffer: SubtitleCueBuffer;
  /** "ready" while nothing is missing at the playhead. */
  status: "loading" | "ready" | "error";
  error: string | null;
};

type CueStreamOptions = {
  streamUrl: string;
  trackId: string;
  /** 0 when it isn't known. */
  durationSec: number;
  getTime(): number;
  onChange(state: CueStreamState): void;
};

/** Loads a track's cues in windows around the playhead. Answers the function that ends it. */
export const openCueStream = ({ streamUrl, trackId, durationSec, getTime, onChange }: CueStreamOptions) => {
  const address = `${streamUrl}&track=${encodeURIComponent(trackId)}`;
  let state: CueStreamState = { buffer: createCueBuffer(), status: "loading", error: null };
  const { buffer } = state;
  let request: { window: CueWindow; abort: AbortController } | undefined;
  let failures = 0;
  let unreadReplies = 0;
  let askFrom = 0;

  const show = (changes: Partial<CueStreamState>) => {
    const { status, error } = state;
    state = { ...state, ...changes };
    if (state.status !== status || state.error !== error) onChange(state);
  };

  const cancelRequest = () => {
    request?.abort.abort();
    request = undefined;
  };

  /** The film may run a little longer than the server says, and has no subtitles there. */
  const playhead = () => {
    const sec = Math.max(0, getTime() || 0);
    return durationSec > 0 ? Math.min(sec, durationSec) : sec;
  };

  const close = () => {
    clearInterval(timer);
    cancelRequest();
  };

  const noteLoaded = ({ from }: CueWindow, loadedTo: number) => {
    buffer.markLoaded(from, loadedTo);
    failures = 0;
    unreadReplies = loadedTo > from ? 0 : unreadReplies + 1;
    if (unreadReplies > 1) askFrom = Date.now() + UNREAD_MS;
    show({ error: null });
  };

  const noteFailure = (error: Error) => {
    const wait = error instanceof BurnedInError ? undefined : RETRY_MS[failures];
    failures += 1;
    if (wait === undefined) close();
    else askFrom = Date.now() + wait;
    show({ error: failureSentence(error), ...(wait === undefined && { status: "error" }) });
  };

  const load = async (window: CueWindow) => {
    const abort = new AbortController();
    request = { window, abort };
    try {
      const loadedTo = await loadCueWindow(address, window, buffer, abort.signal);
      if (!abort.signal.aborted) noteLoaded(window, loadedTo);
    } catch (error) {
      if (!abort.signal.aborted) noteFailure(error as Error);
    }
    if (abort.signal.aborted) return;
    request = undefined;
    tick();
  };

  const tick = () => {
    const sec = playhead();
    const due = buffer.nextWindow(sec, durationSec);
    const isMissing = due !== null && !buffer.isLoaded(sec);
    if (request && isMissing && (sec < request.window.from - 1 || sec > request.window.to)) cancelRequest();
    show({ status: isMissing ? "loading" : "ready" });
    if (due && !request && Date.now() >= askFrom) void load(due);
  };

  onChange(state);
  const timer = setInterval(tick, TICK_MS);
  tick();
  return close;
};
