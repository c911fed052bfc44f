/*
 * Offers AirPlay for the video registered last, while Safari says that there is a screen for it.
 * Availability events mark a video, and listeners are then told to ask again. All methods share
 * the single place `registered`.
 */
import { createSignal } from "../../lib/createSignal";
import type { AirPlay } from "./types";

type AirPlayVideo = HTMLVideoElement & { webkitShowPlaybackTargetPicker?(): void };

const AVAILABILITY = "webkitplaybacktargetavailabilitychanged";

const changes = createSignal();
let registered: { video: AirPlayVideo; hasTargets: boolean } | undefined;

export const airPlay: AirPlay = {
  airPlayAvailable: () => registered?.hasTargets === true && "webkitShowPlaybackTargetPicker" in registered.video,
  showAirPlayPicker: () => registered?.video.webkitShowPlaybackTargetPicker?.(),
  onAirPlayChange: changes.listen,

  registerAirPlayVideo(element) {
    if (!element || !("WebKitPlaybackTargetAvailabilityEvent" in globalThis)) return () => {};
    const own = { video: element as AirPlayVideo, hasTargets: false };
    registered = own;
    const hear = (event: Event) => {
      // Goes to `own`, not to `registered`, so a late event of an earlier video can't change the
      // answer for the current one.
      own.hasTargets = (event as Event & { availability?: string }).availability === "available";
      changes.tell();
    };
    own.video.addEventListener(AVAILABILITY, hear);
    return () => {
      own.video.removeEventListener(AVAILABILITY, hear);
      // A later player may have taken the place already; clearing it would take away that player's
      // video.
      if (registered !== own) return;
      registered = undefined;
      changes.tell();
    };
  },
};
