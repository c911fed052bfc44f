import type { FrameCapture } from "./types";

const WIDTH = 240;
const QUALITY = 0.7;
/** The very end has no picture. */
const END_MARGIN_SEC = 1;

/** Whoever looks along the seek bar wants the next picture by then. */
const REST_MS = 300;
/** Over a slow connection, the film matters more than a picture of it. */
const PATIENCE_MS = 4000;

/** Pages may look only at pictures that come from where they come from. */
const isOwn = (url: string) => {
  try {
    return url.startsWith("blob:") || new URL(url, location.href).origin === location.origin;
  } catch {
    return false;
  }
};

const once = (video: HTMLVideoElement, event: string) =>
  new Promise((done) => video.addEventListener(event, done, { once: true }));

const draw = (video: HTMLVideoElement) => {
  if (!video.videoWidth) return undefined;
  const canvas = document.createElement("canvas");
  canvas.width = WIDTH;
  canvas.height = Math.round((WIDTH * video.videoHeight) / video.videoWidth);
  canvas.getContext("2d")?.drawImage(video, 0, 0, canvas.width, canvas.height);
  try {
    return canvas.toDataURL("image/jpeg", QUALITY);
  } catch {
    return undefined; // The address led elsewhere after all.
  }
};

/** Takes pictures of a video from a second copy that nobody sees. None where the page may not look at them. */
export const createFrameCapture = (url: string): FrameCapture | undefined => {
  if (!isOwn(url)) return undefined;
  let copy: HTMLVideoElement | undefined;
  let asked = 0;
  let closing: ReturnType<typeof setTimeout> | undefined;

  const open = () => {
    const video = document.createElement("video");
    video.muted = true;
    video.crossOrigin = "anonymous";
    video.preload = "metadata";
    video.src = url;
    copy = video;
    return video;
  };

  const close = () => {
    clearTimeout(closing);
    copy?.removeAttribute("src");
    copy?.load();
    copy = undefined;
  };
  /** An open copy goes on loading from where it was, and takes the connection from the film itself. */
  const closeIn = (ms: number) => {
    clearTimeout(closing);
    closing = setTimeout(close, ms);
  };

  return {
    async pictureAt(sec) {
      asked += 1;
      const turn = asked;
      closeIn(PATIENCE_MS);
      const video = copy ?? open();
      if (video.readyState < video.HAVE_METADATA) await once(video, "loadedmetadata");
      const seeked = once(video, "seeked");
      video.currentTime = Math.max(0, Math.min(sec, video.duration - END_MARGIN_SEC));
      await seeked;
      if (turn === asked) closeIn(REST_MS);
      return draw(video);
    },
    close,
  };
};
