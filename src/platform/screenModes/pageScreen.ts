import { floatSubtitles, landSubtitles } from "../video/floatingSubtitles";
import type { PageScreen } from "./types";

/** What Safari has in place of, or beside, the standard's ways. */
type WebKitVideo = HTMLVideoElement & {
  webkitEnterFullscreen?(): void;
  webkitPresentationMode?: "inline" | "picture-in-picture" | "fullscreen";
  webkitSetPresentationMode?(mode: "inline" | "picture-in-picture"): void;
};

const ignoreRefusal = () => {};

const isFullscreen = () => Boolean(document.fullscreenElement);

const leaveFullscreen = () => {
  if (document.fullscreenElement) document.exitFullscreen().catch(ignoreRefusal);
};

type TurningScreen = { orientation?: { lock?(orientation: "landscape"): Promise<void> } };

/**
 * A film fills a phone only sideways, also where the user keeps it from turning. Computers refuse, and leaving fullscreen
 * ends it.
 */
const turnSideways = () => (window.screen as TurningScreen).orientation?.lock?.("landscape").catch(ignoreRefusal);

const isFloatingInWebKit = (video: WebKitVideo) => video.webkitPresentationMode === "picture-in-picture";

const listenTo = (video: WebKitVideo, listeners: Record<string, () => void>) => {
  for (const [event, hear] of Object.entries(listeners)) video.addEventListener(event, hear);
  return () => {
    for (const [event, hear] of Object.entries(listeners)) video.removeEventListener(event, hear);
  };
};

/** Firefox has a key of its own over each video, which floats it without a word to the page. */
const keepFirefoxKeyAway = (video: WebKitVideo) => {
  if ("requestPictureInPicture" in video && /firefox\//i.test(navigator.userAgent))
    video.disablePictureInPicture = true;
};

const float = async (video: WebKitVideo) => {
  video.disablePictureInPicture = false;
  // Firefox looks for subtitles only as the window opens.
  floatSubtitles(video, []);
  try {
    await video.requestPictureInPicture();
  } catch (error) {
    landSubtitles(video);
    keepFirefoxKeyAway(video);
    throw error;
  }
};

export const pageScreen: PageScreen | undefined = {
  isFullscreen,

  toggleFullscreen(handle) {
    if (document.fullscreenElement) return leaveFullscreen();
    // iPhones let only a video fill the screen.
    const fillWithVideo = () => (handle as WebKitVideo | null)?.webkitEnterFullscreen?.();
    // The page itself, so that one player after another stays in fullscreen.
    const page = document.documentElement;
    if (page.requestFullscreen) page.requestFullscreen().then(turnSideways, fillWithVideo);
    else fillWithVideo();
  },
  leaveFullscreen,

  onFullscreen(listener) {
    const hear = () => listener(isFullscreen());
    document.addEventListener("fullscreenchange", hear);
    return () => document.removeEventListener("fullscreenchange", hear);
  },

  onFillingAlone: (handle, listener) =>
    listenTo(handle as WebKitVideo, {
      webkitbeginfullscreen: () => listener(true),
      webkitendfullscreen: () => listener(false),
    }),

  canFloat: () => document.pictureInPictureEnabled || "webkitSetPresentationMode" in HTMLVideoElement.prototype,

  async toggleFloating(handle) {
    const video = handle as WebKitVideo;
    if (document.pictureInPictureElement) await document.exitPictureInPicture();
    else if (typeof video.requestPictureInPicture === "function") await float(video);
    else video.webkitSetPresentationMode?.(isFloatingInWebKit(video) ? "inline" : "picture-in-picture");
  },

  onFloating(handle, listener) {
    const video = handle as WebKitVideo;
    keepFirefoxKeyAway(video);
    return listenTo(video, {
      enterpictureinpicture: () => listener(true),
      leavepictureinpicture() {
        keepFirefoxKeyAway(video);
        listener(false);
      },
      webkitpresentationmodechanged: () => listener(isFloatingInWebKit(video)),
    });
  },

  stopFloating(handle) {
    if (document.pictureInPictureElement !== (handle as WebKitVideo)) return;
    document.exitPictureInPicture().catch(ignoreRefusal);
  },
};
