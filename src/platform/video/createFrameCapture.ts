import type { FrameCapture } from "./types";

const WIDTH = 240;
const QUALITY = 0.7;
/** The very end has no picture. */
const END_MARGIN_SEC = 1;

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

  const open = () => {
    const video = document.createElement("video");
    video.muted = true;
    video.crossOrigin = "anonymous";
    // The film itself is on its way already: this one loads no more than the moments that it is asked for.
    video.preload = "metadata";
    video.src = url;
    copy = video;
    return video;
  };

  return {
    async pictureAt(sec) {
      const video = copy ?? open();
      if (video.readyState < video.HAVE_METADATA) await once(video, "loadedmetadata");
      const seeked = once(video, "seeked");
      video.currentTime = Math.max(0, Math.min(sec, video.duration - END_MARGIN_SEC));
      await seeked;
      return draw(video);
    },
    close() {
      copy?.removeAttribute("src");
      copy?.load();
      copy = undefined;
    },
  };
};
