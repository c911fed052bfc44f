import { formatSize } from "../../../lib/formatSize";

const MINUTE_MS = 60_000;
const MB = 1024 ** 2;

/** How long ago something was saved, or the day. */
export const when = (time: number, now = Date.now()) => {
  const minutes = Math.round((now - time) / MINUTE_MS);
  if (minutes < 1) return "just now";
  if (minutes < 60) return `${minutes} min ago`;
  const hours = Math.round(minutes / 60);
  if (hours < 24) return `${hours} h ago`;
  const date = new Date(time);
  const isThisYear = date.getFullYear() === new Date(now).getFullYear();
  return date.toLocaleDateString(undefined, {
    day: "numeric",
    month: "short",
    ...(!isThisYear && { year: "numeric" }),
  });
};

/** Saves are often small: "8 KB". */
export const size = (bytes: number) => (bytes < MB ? `${Math.max(1, Math.round(bytes / 1024))} KB` : formatSize(bytes));

/** A game's name as part of a file's. */
export const fileBaseName = (name: string) => name.replace(/[\\/:*?"<>|]/g, "");

export const firstFreeSlot = (slots: number, states: readonly { slot: number }[]) =>
  Array.from({ length: slots }, (_, index) => index + 1).find((slot) => !states.some((state) => state.slot === slot));
