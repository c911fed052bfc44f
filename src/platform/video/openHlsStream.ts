import type Hls from "hls.js";
import type { ErrorData, Fragment, FragmentLoaderContext, HlsConfig, LoaderContext } from "hls.js";
import { headLast } from "./headLast";
import { FINAL_REFUSALS, isRefusal, NOT_CONVERTED, RECOVERY_PAUSE_MS, recover } from "./hlsFaults";
import { SILENCE_MS } from "./openFile";
import { placeParts } from "./placeParts";
import { tileParts } from "./tileParts";
import type { OpenerEvents, VideoSource } from "./types";

const BUFFER_SEC = 30;
/** The engine leaps over gaps as small as this. */
const NEAR_SEC = 0.5;
/** How long a stream may fail that the server still prepares. */
const START_PATIENCE_MS = 5000;
/** So many tries at the same place show that the file is damaged there. */
const MOST_REPAIRS = 3;
const SAME_PLACE_SEC = 10;
/** A server whose disk is full sends each part cut short. The engine asks for it again at once, or goes on to others. */
const MOST_IN_VAIN = 5;
/** How often a part is asked for, ten seconds each time, that a small server is still converting. */
const PART_TRIES = 18;

/** Longer requests would outlive the tunnel that they were lost in. */
const patient = ({ default: policy }: HlsConfig["fragLoadPolicy"]): HlsConfig["fragLoadPolicy"] => ({
  default: { ...policy, timeoutRetry: { maxNumRetry: PART_TRIES - 1, retryDelayMs: 0, maxRetryDelayMs: 0 } },
});

/** The engine looks at the time for a whole part alone, which a slow connection may well need. */
const endInSilence = (request: XMLHttpRequest) => {
  let silence: ReturnType<typeof setTimeout>;
  request.addEventListener("progress", () => {
    clearTimeout(silence);
    silence = setTimeout(() => request.abort(), SILENCE_MS);
  });
  request.addEventListener("loadend", () => clearTimeout(silence));
};

/** Tells of a part's seconds as its bytes come in: over a slow connection, a whole one may take half a minute. */
const tellArrivals = (request: XMLHttpRequest, context: LoaderContext, onArrived: (sec: number) => void) => {
  const { frag } = context as Partial<FragmentLoaderContext>;
  if (!frag) return;
  let before = 0;
  request.addEventListener("progress", ({ loaded, total }) => {
    if (total > 0) onArrived((frag.duration * (loaded - before)) / total);
    before = loaded;
  });
};

/** The latest moments that are loaded without a gap. */
const lastStretch = ({ buffered }: HTMLVideoElement) => {
  const last = buffered.length - 1;
  return last < 0 ? { from: Infinity, to: Infinity } : { from: buffered.start(last), to: buffered.end(last) };
};

const secondsOf = (ranges: TimeRanges) => {
  let sec = 0;
  for (let range = 0; range < ranges.length; range += 1) sec += ranges.end(range) - ranges.start(range);
  return sec;
};

/** Feeds the element an HLS stream through the app's own engine. Answers the function that ends it. */
export const openHlsStream = (video: HTMLVideoElement, { url, startSec }: VideoSource, events: OpenerEvents) => {
  let engine: Hls | undefined;
  let ended = false;
  /** Up to where the film is loaded once its last part has come. */
  let endSec = Infinity;
  let refusals = 0;
  let resets = 0;
  let recovery: ReturnType<typeof setTimeout> | undefined;
  let patience: ReturnType<typeof setTimeout> | undefined;
  const repairs = { count: 0, sec: 0 };
  const loads: { part?: Fragment["sn"]; sec?: number; loadedSec?: number; count: number } = { count: 0 };

  const isDamagedHere = () => {
    const isElsewhere = Math.abs(video.currentTime - repairs.sec) > SAME_PLACE_SEC;
    Object.assign(repairs, isElsewhere ? { count: 1, sec: video.currentTime } : { count: repairs.count + 1 });
    return repairs.count > MOST_REPAIRS;
  };

  const hasStarted = () => video.readyState >= video.HAVE_METADATA;

  const goOn = () => engine?.resumeBuffering();

  const end = () => {
    ended = true;
    video.removeEventListener("seeking", goOn);
    video.removeEventListener("waiting", failNow);
    clearTimeout(recovery);
    clearTimeout(patience);
    engine?.destroy();
  };

  const fail = (undecodable = false) => {
    if (ended) return;
    end();
    events.onFailed(undecodable);
  };
  const failNow = () => fail();

  /** The film is shorter than its list, and whoever has gone behind its end would be led back to anywhere. */
  const hasGoneBehind = ({ endList, elementaryStreams, start }: Fragment) => {
    const isOver = endList && !Object.values(elementaryStreams).some(Boolean);
    return isOver && start < video.currentTime + NEAR_SEC && video.readyState < video.HAVE_CURRENT_DATA;
  };
  const endBehind = () => {
    end();
    events.onOver?.();
  };

  /** After a seek, a recording's sound may begin seconds before its picture, for which some browsers wait forever. */
  const goToPicture = ({ start, end }: Fragment) => {
    const { buffered, currentTime, readyState } = video;
    if (readyState >= video.HAVE_CURRENT_DATA || currentTime < start) return;
    const starts = Array.from({ length: buffered.length }, (_, stretch) => buffered.start(stretch));
    const pictureSec = starts.find((sec) => sec > currentTime && sec < end);
    if (pictureSec) video.currentTime = pictureSec;
  };

  /** After a seek, the engine may come upon the last part while it still looks for the one that is to be shown. */
  const isLoadedTo = (sec: number) => {
    const { from, to } = lastStretch(video);
    return to >= sec && from < video.currentTime + NEAR_SEC;
  };

  /** What is loaded plays on, and by its end the server may be back. */
  const failOnceWatched = (hls: Hls) => {
    if (video.readyState < video.HAVE_FUTURE_DATA) return fail();
    clearTimeout(recovery);
    hls.stopLoad();
    video.addEventListener("waiting", failNow);
  };

  const countLoads = ({ sn }: Fragment) => {
    const sec = video.currentTime;
    // The part before is in its place by now. How soon its picture shows is up to the device.
    const loadedSec = secondsOf(video.buffered);
    const hasBroughtNothing = sec === loads.sec && loadedSec === loads.loadedSec;
    const isInVain = sn === loads.part || hasBroughtNothing;
    Object.assign(loads, { part: sn, sec, loadedSec, count: isInVain ? loads.count + 1 : 1 });
    if (loads.count >= MOST_IN_VAIN) fail();
  };

  const onError = (hls: Hls, error: ErrorData) => {
    const { fatal, type, response } = error;
    if (response?.code === NOT_CONVERTED) return failOnceWatched(hls);
    // One that the server still prepares may be refused at first.
    if (hasStarted() && isRefusal(error)) refusals += 1;
    if (refusals >= FINAL_REFUSALS) return failOnceWatched(hls);
    // The engine begins anew by itself, but the second time at the film's beginning.
    if (error.details === "mediaSourceRequiresReset") resets += 1;
    if (resets > 1) return fail(true);
    if (!fatal) return;
    if (!isRecoverable(type)) return fail();
    if (type === "mediaError" && isDamagedHere()) return fail(true);
    patience ??= setTimeout(() => hasStarted() || fail(), START_PATIENCE_MS);
    clearTimeout(recovery);
    recovery = setTimeout(() => recover(hls, url, error), RECOVERY_PAUSE_MS);
  };

  const open = async () => {
    const { default: Engine } = await import("hls.js");
    if (ended) return;
    if (!Engine.isSupported()) return fail();
    const holdBack = headLast();
    const hls = new Engine({
      loader: placeParts(Engine.DefaultConfig.loader),
      maxBufferLength: BUFFER_SEC,
      maxMaxBufferLength: BUFFER_SEC,
      backBufferLength: BUFFER_SEC,
      startPosition: startSec ?? -1,
      // Otherwise the first part is asked for at a tenth of a second's beat, once the element is there.
      startFragPrefetch: true,
      fragLoadPolicy: patient(Engine.DefaultConfig.fragLoadPolicy),
      xhrSetup(request, _url, context) {
        endInSilence(request);
        tellArrivals(request, context, (sec) => events.onArrived?.(sec));
        return holdBack(request, context);
      },
    });
    engine = hls;
    hls.on(Engine.Events.ERROR, (_event, error) => onError(hls, error));
    hls.on(Engine.Events.FRAG_LOADED, (_event, { frag }) => countLoads(frag));
    hls.on(Engine.Events.LEVEL_PTS_UPDATED, (_event, { details }) => tileParts(details.fragments));
    hls.on(Engine.Events.FRAG_BUFFERED, (_event, { frag }) => {
      resets = 0;
      if (hasGoneBehind(frag)) return endBehind();
      goToPicture(frag);
      if (frag.endList) endSec = lastStretch(video).to;
      if (!isLoadedTo(endSec)) return;
      hls.pauseBuffering();
      hls.trigger(Engine.Events.BUFFER_EOS, { type: null });
    });
    video.addEventListener("seeking", goOn);
    hls.loadSource(url);
    hls.attachMedia(video);
  };

  open().catch(failNow);
  return end;
};

const isRecoverable = (type: string) => type === "networkError" || type === "mediaError";
