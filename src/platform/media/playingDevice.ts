/*
 * Tells what plays videos in a page: a Tizen build gets a table of formats probed on the spot,
 * other browsers are handed on with their own answers.
 */
import { browserMedia } from "./browserMedia";
import { probeTvFormats } from "./probeTvFormats";
import type { PlayingDevice } from "./types";

const APPLE_AGENT = /mac os x|iphone|ipad|ipod/i;

export const playingDevice = (): PlayingDevice => {
  // `typeof` keeps this from throwing where the name was never defined.
  if (typeof __VELMORIA_TIZEN__ !== "undefined" && __VELMORIA_TIZEN__ === true) {
    return { kind: "formats", formats: probeTvFormats() };
  }
  return { kind: "browser", media: browserMedia(), distrustsAudio: APPLE_AGENT.test(navigator.userAgent) };
};
