import type { AirPlay } from "./types";

/** Devices have their own way to it, outside of the app. */
export const airPlay: AirPlay = {
  airPlayAvailable: () => false,
  showAirPlayPicker: () => {},
  registerAirPlayVideo: () => () => {},
  onAirPlayChange: () => () => {},
};
