/*
 * Lists the Google Cast targets and AirPlay as cast devices, and draws the caller again when
 * either platform reports a change.
 */
import { useEffect, useReducer } from "react";
import { airPlay } from "../../platform/receivers/airPlay";
import { googleCast } from "../../platform/receivers/googleCast";
import type { CastDevice } from "../../source/contract/cast";
import { AIRPLAY } from "./fixedDevices";

const receivers = (): CastDevice[] => [
  ...googleCast.googleCastTargets().map((one) => ({ ...one, protocol: "googlecast", kind: "tv" }) as const),
  ...(airPlay.airPlayAvailable() ? [AIRPLAY] : []),
];

/** What this device finds by itself, without the server. */
export const usePlatformCast = () => {
  // The count itself is never read. Raising it forces a render, and that render asks the platforms
  // afresh.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const stopListening = [googleCast.onCastChange(redraw), airPlay.onAirPlayChange(redraw)];
    return () => {
      for (const stop of stopListening) stop();
    };
  }, []);
  return receivers();
};
