/*
 * Answers cast requests with devices that can be listed but have nothing behind them. The list is
 * the only answer that varies, and it is handed to `respond`; play and command calls resolve
 * without effect, and the state stays idle whatever was sent before.
 */
import type { CastDevice, CastOperations } from "../../source/contract/cast";
import type { DemoFrame } from "../frame/DemoFrame";
import { isFlagSet } from "../frame/storedValues";

const DEVICES: readonly CastDevice[] = [
  { id: "demo-living-room", name: "Living room", detail: "Velmoria · Android TV", protocol: "session", kind: "tv" },
  { id: "demo-bedroom", name: "Bedroom", detail: "Jellyfin · Android TV", protocol: "session", kind: "tv" },
  { id: "demo-kitchen", name: "Kitchen display", detail: "Google Cast", protocol: "googlecast", kind: "display" },
  { id: "demo-studio", name: "Studio", detail: "AirPlay", protocol: "airplay", kind: "tv" },
];

const nothing = () => {};

/** Devices that are only there to be seen: nothing plays on them, and nobody steers this one. */
export const createDemoCast = ({ showcase, respond }: DemoFrame): CastOperations => ({
  // The stored flag wins over both lists. A list from the showcase replaces DEVICES whole, even
  // when it is empty, since `??` gives way only to null and undefined.
  getCastDevices: async () =>
    respond(isFlagSet("velmoria:demo-no-cast-devices") ? [] : [...(showcase?.castDevices ?? DEVICES)]),
  async castPlay() {},
  async castCommand() {},
  getCastState: async () => "idle",
  remoteTarget: async () => ({ start: () => nothing, onCommand: () => nothing }),
});
