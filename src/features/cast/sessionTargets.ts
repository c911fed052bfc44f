/*
 * Decides which server sessions can be cast to and turns a session into the device shown, reading
 * its kind from its descriptive texts.
 */
import type { JellyfinSession } from "../../jellyfin/replies";
import { appName } from "../../lib/appName";
import type { CastDevice } from "../../source/contract/cast";

type Named = Pick<JellyfinSession, "Client" | "DeviceName" | "DeviceType">;

/**
 * Uses || after trimming, so a name of spaces alone gives way to the next.
 */
const jellyfinTargetName = ({ DeviceName, Client }: Named) => DeviceName?.trim() || Client?.trim() || "Device";

/**
 * The lookahead lets "fire tv" match but keeps "firefox" for the computers.
 */
const TV = /tv|roku|kodi|shield|fire(?!fox)/;
const COMPUTER = /web|chrome|firefox|safari|edge/;

const targetKind = ({ Client = "", DeviceName = "", DeviceType = "" }: Named): CastDevice["kind"] => {
  const description = [Client, DeviceName, DeviceType].join(" ").toLowerCase();
  // Tested first, since a text can match both: "chrome" on a "living room tv" is a tv.
  if (TV.test(description)) return "tv";
  return COMPUTER.test(description) ? "computer" : "display";
};

/** Whether the user can send a video there from this device. */
export const isTarget = (session: JellyfinSession, self: { userId: string; deviceId: string }) =>
  session.UserId === self.userId &&
  session.SupportsRemoteControl === true &&
  session.DeviceId !== self.deviceId &&
  session.PlayableMediaTypes?.includes("Video") === true;

export const toCastDevice = (session: JellyfinSession): CastDevice => ({
  id: session.Id,
  name: jellyfinTargetName(session),
  detail: session.Client ? appName(session.Client) : "Jellyfin",
  protocol: "session",
  kind: targetKind(session),
});
