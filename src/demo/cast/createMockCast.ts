import type { CastDevice, CastOperations } from "../../source/contract/cast";
import type { DemoFrame } from "../frame/DemoFrame";
import { isFlagSet } from "../frame/storedValues";
import { createReceiver, type Receiver } from "./createReceiver";

const television = (id: string, name: string, detail: string): CastDevice => ({
  id,
  name,
  detail,
  protocol: "session",
  kind: "tv",
});

const DEVICES: readonly CastDevice[] = [
  television("demo-living-room", "Living room TV", "Velmoria · Android TV"),
  television("demo-bedroom", "Bedroom TV", "Jellyfin · Android TV"),
];

const nothing = () => {};

/** Televisions that play without a picture. Nobody steers this device. */
export const createMockCast = ({ showcase, respond, title }: DemoFrame): CastOperations => {
  const receivers = new Map<string, Receiver>();

  return {
    getCastDevices: async () =>
      respond(isFlagSet("velmoria:demo-no-cast-devices") ? [] : [...(showcase?.castDevices ?? DEVICES)]),
    async castPlay(sessionId, { titleId, episodeId, positionSec }) {
      receivers.set(sessionId, createReceiver(title(titleId), episodeId, positionSec));
    },
    async castCommand(sessionId, command, value) {
      if (command === "stop") receivers.delete(sessionId);
      else receivers.get(sessionId)?.obey(command, value);
    },
    getCastState: async (sessionId) => receivers.get(sessionId)?.state() ?? "idle",
    remoteTarget: async () => ({ start: () => nothing, onCommand: () => nothing }),
  };
};
