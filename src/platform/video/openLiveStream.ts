import type Hls from "hls.js";
import type { HlsConfig, LevelDetails, LoaderConfig } from "hls.js";
import { FINAL_REFUSALS, isRefusal, NOT_CONVERTED, RECOVERY_PAUSE_MS, recover } from "./hlsFaults";
import { isUndecodable } from "./isUndecodable";
import type { OpenerEvents } from "./types";

/** How far behind the newest part it begins, in parts. */
const BEHIND = 6;
const BUFFER_SEC = 30;
/** The server's list names every part since the channel was opened, and is read anew with each of them. */
const MOST_PARTS = 3000;
/** As far behind its end, somebody watches what is on now. */
const LIVE_SEC = 60;
/** Parts last a few seconds. Where a broadcast's clock leaps, the server lists one of an hour, and nothing plays past it. */
const LONGEST_PART_SEC = 60;
/** So many parts in a row don't come late: the provider has cut the connection, which the server tells only after half a minute. */
const MISSING_PARTS = 3;
/** A fault in the picture lasts until the next that stands for itself. */
const FAULT_SEC = 2;
/** More faults than this are the server's to smooth out. */
const FAULT_EVERY_MS = 60_000;

/** A channel that is being tuned in has its lists and parts a little later than they are asked for. */
const patient = (policy: HlsConfig["manifestLoadPolicy"], retryDelayMs: number, maxRetryDelayMs: number) => {
  const retry: LoaderConfig["errorRetry"] = {
    ...{ maxNumRetry: 10, retryDelayMs, maxRetryDelayMs, backoff: "exponential" },
    shouldRetry: (_policy, count, _timedOut, response, hasMore) =>
      hasMore && (response?.code !== NOT_CONVERTED || count < FINAL_REFUSALS - 1),
  };
  return { default: { ...policy.default, errorRetry: retry, timeoutRetry: retry } };
};

/** No cache on the way may answer with an old list. */
const askAnew = (request: XMLHttpRequest, url: string) => {
  if (/\.m3u8|jellyfin\/media/.test(url)) request.setRequestHeader("Cache-Control", "no-cache");
};

/** Whether nothing more can be played from this address than has come already. */
const isLast = ({ fragments, live }: LevelDetails) =>
  !live || fragments.some(({ duration }) => duration > LONGEST_PART_SEC);

/** Ends what an element still plays whose channel is about to come from another address. */
const leftovers = new WeakMap<HTMLVideoElement, () => void>();

/**
 * Feeds the element a stream that is sent while it plays. `onFailed` hears that another address is needed; everything
 * else is tried again for as long as somebody waits. Answers the function that ends it.
 */
export const openLiveStream = (video: HTMLVideoElement, url: string, onFailed: OpenerEvents["onFailed"]) => {
  let engine: Hls | undefined;
  let ended = false;
  let hasFailed = false;
  let isOver = false;
  let newest = { edge: 0, at: 0 };
  let refusals = 0;
  let faultAt = Number.NEGATIVE_INFINITY;
  let recovery: ReturnType<typeof setTimeout> | undefined;
  let endLeftover = leftovers.get(video);
  leftovers.delete(video);

  const end = () => {
    if (ended) return;
    ended = true;
    clearTimeout(recovery);
    video.removeEventListener("error", onFault);
    video.removeEventListener("waiting", goOn);
    endLeftover?.();
    const destroy = () => engine?.destroy();
    const playsOn = hasFailed && !video.paused && video.readyState >= video.HAVE_FUTURE_DATA;
    if (!playsOn) return destroy();
    leftovers.set(video, destroy);
    // Unless the next address takes it over at once, the whole element is left.
    setTimeout(() => leftovers.get(video) === destroy && destroy());
  };
  const askForAnother = (undecodable?: boolean) => {
    if (!hasFailed) onFailed(undecodable);
    hasFailed = true;
  };
  const fail = (undecodable?: boolean) => {
    if (ended) return;
    end();
    askForAnother(undecodable);
  };

  const attach = () => {
    endLeftover?.();
    endLeftover = undefined;
    engine?.attachMedia(video);
  };

  /** What has come plays to its end. */
  const goOn = () => {
    if (endLeftover) return attach();
    if (isOver && video.readyState < video.HAVE_FUTURE_DATA) askForAnother();
  };

  /** The engine begins anew where the element has given up, and would come to the same fault. */
  const onFault = () => {
    if (endLeftover) return attach();
    const isFirst = Date.now() - faultAt > FAULT_EVERY_MS;
    faultAt = Date.now();
    if (isOver) return fail();
    const canSkip = isUndecodable(video) && isFirst && video.currentTime > 0;
    if (!canSkip) return fail(isUndecodable(video));
    const sec = video.currentTime + FAULT_SEC;
    const leaveOut = () => {
      if (!ended) video.currentTime = sec;
    };
    video.addEventListener("loadedmetadata", leaveOut, { once: true });
  };

  const open = async () => {
    const { default: Engine } = await import("hls.js");
    if (ended) return;
    if (!Engine.isSupported()) return fail();
    const { manifestLoadPolicy, playlistLoadPolicy, fragLoadPolicy } = Engine.DefaultConfig;
    const hls = new Engine({
      liveSyncDurationCount: BEHIND,
      maxBufferLength: BUFFER_SEC,
      // A channel may run for hours, and nobody goes back in it.
      backBufferLength: BUFFER_SEC,
      manifestLoadPolicy: patient(manifestLoadPolicy, 800, 3000),
      playlistLoadPolicy: patient(playlistLoadPolicy, 800, 3000),
      fragLoadPolicy: patient(fragLoadPolicy, 500, 2000),
      xhrSetup: askAnew,
    });
    engine = hls;
    hls.on(Engine.Events.ERROR, (_event, error) => {
      if (video.error) return;
      const refused = isRefusal(error) || error.response?.code === NOT_CONVERTED;
      if (refused) refusals += 1;
      if (refusals >= FINAL_REFUSALS || (refused && error.fatal)) return fail();
      if (!error.fatal) return;
      clearTimeout(recovery);
      recovery = setTimeout(() => recover(hls, url, error), RECOVERY_PAUSE_MS);
    });
    hls.on(Engine.Events.LEVEL_LOADED, (_event, { details }) => {
      refusals = 0;
      if (endLeftover) return;
      if (details.edge !== newest.edge) newest = { edge: details.edge, at: Date.now() };
      const isCut = Date.now() - newest.at > MISSING_PARTS * details.targetduration * 1000;
      isOver = isLast(details) || (isCut && video.currentTime > 0);
      goOn();
      // Whoever has paused would lose their place.
      const isLive = !video.paused && details.edge - video.currentTime < LIVE_SEC;
      if (details.fragments.length <= MOST_PARTS || !isLive) return;
      // What is loaded plays on meanwhile.
      hls.stopLoad();
      askForAnother();
    });
    hls.loadSource(url);
    // Meanwhile the server makes its first parts.
    if (!endLeftover) attach();
  };

  video.addEventListener("error", onFault);
  video.addEventListener("waiting", goOn);
  open().catch(() => fail());
  return end;
};
