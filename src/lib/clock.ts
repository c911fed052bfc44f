import { twoDigits } from "./twoDigits";

/** "02:05", and "1:02:05" as "01:02:05" once there are hours. */
export const formatClock = (seconds: number) => {
  const whole = Math.floor(Math.max(0, seconds));
  const hours = Math.floor(whole / 3600);
  const rest = [twoDigits(Math.floor((whole % 3600) / 60)), twoDigits(whole % 60)];
  return (hours > 0 ? [twoDigits(hours), ...rest] : rest).join(":");
};

/** "2H 5M"; nothing for a running time that isn't known. */
export const formatRuntime = (minutes?: number) => {
  if (!minutes) return "";
  const hours = Math.floor(minutes / 60);
  return hours > 0 ? `${hours}H ${minutes % 60}M` : `${minutes}M`;
};
