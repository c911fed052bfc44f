import type Hls from "hls.js";
import type { ErrorData } from "hls.js";
import type { VideoSource } from "./types";

const BUFFER_SEC = 30;
/** A refusal may come at once: asking again without a pause would never let the device rest. */
const RECOVERY_PAUSE_MS = 1000;
/** How long a stream may fail that the server still prepares. */
const START_PATIENCE_MS = 10_000;
/** So many tries at the same place show that the file is damaged there. */
const MOST_REPAIRS = 3;
const SAME_PLACE_SEC = 10;
/** So many refusals in a stream that has begun mean that its address is no longer good. */
const FINAL_REFUSALS = 3;

/** Feeds the element an HLS stream, in a browser that can't play one itself. Answers the function that ends it. */
export const openHlsStream = (video: HTMLVideoElement, { url, startSec }: VideoSource, onFailed: () => void) => {
  let engine: Hls | undefined;
  let ended = false;
  let refusals = 0;
  let recovery: ReturnType<typeof setTimeout> | undefined;
  let patience: ReturnType<typeof setTimeout> | undefined;
  const repairs = { count: 0, sec: 0 };

  const isDamagedHere = () => {
    const isElsewhere = Math.abs(video.currentTime - repairs.sec) > SAME_PLACE_SEC;
    Object.assign(repairs, isElsewhere ? { count: 1, sec: video.currentTime } : { count: repairs.count + 1 });
    return repairs.count > MOST_REPAIRS;
  };

  const hasStarted = () => video.readyState >= video.HAVE_METADATA;

  const end = () => {
    ended = true;
    clearTimeout(recovery);
    clearTimeout(patience);
    engine?.destroy();
  };

  const fail = () => {
    if (ended) return;
    end();
    onFailed();
  };

  const onError = (hls: Hls, { fatal, type, response }: ErrorData) => {
    if (hasStarted() && isRefusal(response?.code)) refusals += 1;
    if (refusals >= FINAL_REFUSALS) return fail();
    if (!fatal) return;
    if (!isRecoverable(type) || (type === "mediaError" && isDamagedHere())) return fail();
    patience ??= setTimeout(() => hasStarted() || fail(), START_PATIENCE_MS);
    clearTimeout(recovery);
    recovery = setTimeout(() => {
      if (type === "mediaError") hls.recoverMediaError();
      else if (hls.levels.length === 0) hls.loadSource(url);
      else hls.startLoad();
    }, RECOVERY_PAUSE_MS);
  };

  const open = async () => {
    const { default: Engine } = await import("hls.js");
    if (ended) return;
    if (!Engine.isSupported()) return fail();
    const hls = new Engine({
      maxBufferLength: BUFFER_SEC,
      maxMaxBufferLength: BUFFER_SEC,
      backBufferLength: BUFFER_SEC,
      startPosition: startSec ?? -1,
    });
    engine = hls;
    hls.on(Engine.Events.ERROR, (_event, error) => onError(hls, error));
    hls.loadSource(url);
    hls.attachMedia(video);
  };

  open().catch(fail);
  return end;
};

const isRecoverable = (type: string) => type === "networkError" || type === "mediaError";

/** The server answers, but doesn't give the stream any more: its address has run out, or the server has begun anew. */
const isRefusal = (status = 0) => status >= 400 && status < 500;
