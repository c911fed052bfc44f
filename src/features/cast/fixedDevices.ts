import type { CastDevice } from "../../source/contract/cast";
import { thisDeviceName } from "./castTexts";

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
