/*
 * Turns the server's session records into rows for a list of signed-in devices, with a wording of
 * how long ago each was last active. A row counts as the current device when its device id equals
 * the one handed in.
 */
import type { JellyfinSession } from "../../jellyfin/replies";
import { appName } from "../../lib/appName";
import { counted } from "../../lib/counted";
import { parseInstant } from "../../lib/instant";
import type { SignedInDevice } from "../../source/contract/session";

/** Stands for this device when the server can't list it. */
export const THIS_DEVICE: SignedInDevice = {
  id: "this",
  key: "this",
  name: "This browser",
  client: appName("Velmoria"),
  lastActive: "Now",
  current: true,
};

const MINUTE_MS = 60_000;

/**
 * An instant that can't be parsed gives an empty text, and one in the future counts as "Now". The
 * minutes are rounded first and then rounded again to hours or days, so 90 minutes reads "2 h
 * ago".
 */
export const ageText = (instant: string | undefined, now = Date.now()) => {
  const at = parseInstant(instant);
  if (at === undefined) return "";
  const minutes = Math.round((now - at) / MINUTE_MS);
  if (minutes < 2) return "Now";
  if (minutes < 60) return `${minutes} min ago`;
  if (minutes < 1440) return `${Math.round(minutes / 60)} h ago`;
  return `${counted(Math.round(minutes / 1440), "day")} ago`;
};

/**
 * An empty Id falls through to DeviceId for the key, because `||` skips empty texts too.
 */
export const toSignedInDevice = (
  { Id, DeviceId, DeviceName, Client, LastActivityDate }: JellyfinSession,
  ownDeviceId: string,
): SignedInDevice => ({
  id: DeviceId ?? "",
  key: Id || DeviceId || "",
  name: DeviceName || "Device",
  client: appName(Client ?? ""),
  lastActive: ageText(LastActivityDate),
  current: DeviceId === ownDeviceId,
});
