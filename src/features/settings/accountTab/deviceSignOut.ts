import type { Source } from "../../../source/contract/Source";
import type { SignedInDevice } from "../../../source/contract/session";

const DEVICE_SIGN_OUT_FAILED = "Couldn't sign that device out. Try again.";

/** The button behind a device, if this user may sign it out. `armed` is the device that a second press signs out. */
export const deviceSignOutKey = ({ id, current }: SignedInDevice, isAdmin: boolean, armed?: string) => {
  if (current || !isAdmin || !id) return undefined;
  return id === armed
    ? ({ label: "Sign out?", variant: "danger" } as const)
    : ({ label: "Sign out", variant: "default" } as const);
};

export type SignOutPress = { armed?: string; problem?: string; signedOut?: true };

/** What a press on that button comes to. Never fails. */
export const pressDeviceSignOut = async (
  device: SignedInDevice,
  isAdmin: boolean,
  armed: string | undefined,
  source: Pick<Source, "signOutDevice">,
): Promise<SignOutPress> => {
  if (!deviceSignOutKey(device, isAdmin, armed)) return {};
  if (device.id !== armed) return { armed: device.id };
  try {
    await source.signOutDevice(device.id);
    return { signedOut: true };
  } catch {
    return { problem: DEVICE_SIGN_OUT_FAILED };
  }
};
