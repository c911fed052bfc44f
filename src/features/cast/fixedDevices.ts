import type { CastDevice } from "../../source/contract/cast";
import { thisDeviceName } from "./castTexts";

/** Whether a receiver that is listed is the one that is connected: a browser lists all of Google's as one. */
export const isSameReceiver = ({ id }: CastDevice, connected: CastDevice | null) =>
  id === connected?.id || (id === "googlecast" && connected?.protocol === "googlecast");

export const playHere = (): CastDevice => ({
  id: "local",
  name: "Play here",
  detail: thisDeviceName(),
  protocol: "local",
  kind: "computer",
});

export const AIRPLAY: CastDevice = {
  id: "airplay",
  name: "Apple TV or AirPlay screen",
  detail: "Choose it in the AirPlay menu",
  protocol: "airplay",
  kind: "tv",
};
