/*
 * Draws the time of day, read anew every second, in the locale's own format until the device has
 * told whether it uses 24 hours.
 */
import { useEffect, useState } from "react";
import { uses24Hours } from "../../platform/clock/uses24Hours";
import { T } from "../../ui/primitives/T";

/**
 * Undefined leaves the choice to the locale; `h23` counts hours from 0 to 23, `h12` from 1 to 12.
 */
const timeNow = (in24Hours?: boolean) =>
  new Date().toLocaleTimeString([], {
    hour: "numeric",
    minute: "2-digit",
    hourCycle: in24Hours === undefined ? undefined : in24Hours ? "h23" : "h12",
  });

export const IdleClock = () => {
  const [in24Hours, setIn24Hours] = useState<boolean>();
  const [time, setTime] = useState(timeNow);

  useEffect(() => {
    uses24Hours().then(setIn24Hours, () => {});
  }, []);
  useEffect(() => {
    const tick = () => setTime(timeNow(in24Hours));
    // Without this first call the former format would stand for another second.
    tick();
    const timer = setInterval(tick, 1000);
    return () => clearInterval(timer);
  }, [in24Hours]);

  return (
    <T size={120} weight="300" lines={1} testID="idle-clock" style={{ fontVariant: ["tabular-nums"] }}>
      {time}
    </T>
  );
};
