/*
 * Keeps a list of signed-in devices in memory, started from the showcase's devices or else from
 * the four built in here. Reading hands out a copy, and signing a device out replaces the list
 * without it, so a fresh call of the factory begins with the full list again.
 */
import type { SessionOperations, SignedInDevice } from "../../source/contract/session";
import type { DemoFrame } from "../frame/DemoFrame";

const device = (id: string, name: string, client: string, lastActive: string): SignedInDevice => ({
  id,
  key: id,
  name,
  client,
  lastActive,
  current: lastActive === "Now",
});

const DEVICES: readonly SignedInDevice[] = [
  device("d1", "This browser", "Velmoria Web", "Now"),
  device("d2", "Living room TV", "Velmoria · Android TV", "2 min ago"),
  device("d3", "Ada's phone", "Velmoria · Android", "Yesterday"),
  device("d4", "Bedroom TV", "Jellyfin Android TV", "3 days ago"),
];

/** Where else the demo's user is signed in. */
export const createMockDevices = ({
  showcase,
  respond,
  isAdmin,
}: DemoFrame): Pick<SessionOperations, "getSignedInDevices" | "signOutDevice"> => {
  let devices = [...(showcase?.signedInDevices ?? DEVICES)];
  return {
    getSignedInDevices: async () => respond([...devices]),
    async signOutDevice(deviceId) {
      if (!isAdmin()) throw new Error("Only an admin can sign out another device.");
      // An unknown id and the current device are refused alike: "d1" was last active "Now" and so
      // counts as current, while "d3" can go.
      if (!devices.some(({ id, current }) => id === deviceId && !current)) {
        throw new Error("That device can't be signed out here.");
      }
      devices = devices.filter(({ id }) => id !== deviceId);
      return respond(undefined);
    },
  };
};
