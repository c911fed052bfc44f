/*
 * Words labels and notices for casting from the names and flags that callers pass in; nothing here
 * reads or changes the cast state.
 */
import type { CastDevice } from "../../source/contract/cast";
import { isTizenBuild, isWeb, onTV } from "../../ui/metrics/platform";

/**
 * Takes null too, so a button has its label before anything is connected.
 */
export const castingTo = (device: Pick<CastDevice, "name"> | null) => (device ? `Casting to ${device.name}` : "Cast");

/**
 * Televisions are asked about first, so a Tizen build is "This TV" even where `isWeb` holds.
 */
export const thisDeviceName = () => {
  if (onTV() || isTizenBuild()) return "This TV";
  return isWeb ? "This browser" : "This phone";
};

/** `googleCast` tells whether this device could find any. */
export const emptyCastText = (googleCast: boolean) =>
  "No devices found. Velmoria on a TV or another browser shows up here when it's open and signed in as you." +
  (googleCast ? " Chromecasts and Google TVs show up on the same Wi-Fi." : "");

export const castFooterText = (googleCast: boolean) =>
  googleCast
    ? "Velmoria and Jellyfin video apps signed in as you show up anywhere. Google Cast works from Chrome and Android, AirPlay from Apple devices."
    : "Velmoria and Jellyfin video apps signed in as you show up anywhere. AirPlay works from Apple devices.";

/**
 * Needs the name alone, so `loseReceiver` can take the function itself and fill in the device it
 * drops.
 */
export const notReached = (name: string) => `${name} can't be reached any more.`;
export const notStarted = (name: string, reason: string) => `Couldn't play on ${name}: ${reason}`;
/** Another profile was opened, whose history that isn't. */
export const goesOnFor = (name: string, user: string) => `${name} plays on for ${user}.`;
