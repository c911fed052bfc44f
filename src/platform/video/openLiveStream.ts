import type Hls from "hls.js";
import type { HlsConfig, LoaderConfig } from "hls.js";
import { FINAL_REFUSALS, isRefusal, RECOVERY_PAUSE_MS, recover } from "./hlsFaults";

/** How far behind the newest part it begins, in parts. */
const BEHIND = 6;
const BUFFER_SEC = 30;
/** The server's list names every part since the channel was opened, and is read anew with each of them. */
const MOST_PARTS = 3000;

/** A channel that is being tuned in has its lists and parts a little later than they are asked for. */
const patient = (policy: HlsConfig["manifestLoadPolicy"], retryDelayMs: number, maxRetryDelayMs: number) => {
  const retry: LoaderConfig["errorRetry"] = { maxNumRetry: 10, retryDelayMs, maxRetryDelayMs, backoff: "exponential" };
  return { default: { ...policy.default, errorRetry: retry, timeoutRetry: retry } };
};

/** No cache on the way may answer with an old list. */
const askAnew = (request: XMLHttpRequest, url: string) => {
  if (/\.m3u8|jellyfin\/media/.test(url)) request.setRequestHeader("Cache-Control", "no-cache");
};

/**
 * Feeds the element a stream that is sent while it plays. `onFailed` hears that another address is needed; everything
 * else is tried again for as long as somebody waits. Answers the function that ends it.
 */
export const openLiveStream = (video: HTMLVideoElement, url: string, onFailed: () => void) => {
  let engine: Hls | undefined;
  let ended = false;
  let refusals = 0;
  let recovery: ReturnType<typeof setTimeout> | undefined;

  const end = () => {
    ended = true;
    clearTimeout(recovery);
    engine?.destroy();
  };
  const fail = () => {
    if (ended) return;
    end();
    onFailed();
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
      const refused = isRefusal(error);
      if (refused) refusals += 1;
      if (refusals >= FINAL_REFUSALS || (refused && error.fatal)) return fail();
      if (!error.fatal) return;
      clearTimeout(recovery);
      recovery = setTimeout(() => recover(hls, url, error), RECOVERY_PAUSE_MS);
    });
    hls.on(Engine.Events.LEVEL_LOADED, (_event, { details }) => {
      refusals = 0;
      // Whoever has paused would lose their place.
      const isLive = !video.paused && details.edge - video.currentTime < 2 * BEHIND * details.targetduration;
      if (details.fragments.length <= MOST_PARTS || !isLive) return;
      // What is loaded plays on meanwhile.
      hls.stopLoad();
      onFailed();
    });
    hls.loadSource(url);
    hls.attachMedia(video);
  };

  open().catch(fail);
  return end;
};
