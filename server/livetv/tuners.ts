import type { MediaSourceInfo, PlaybackInfoResponse } from "@jellyfin/sdk/lib/generated-client/models";
import { createMemory } from "../createMemory";
import { idOf, randomId } from "../formats";
import type { LibraryItem } from "../library/Library";
import { innerError } from "../request/failures";
import type { State } from "../state";
import { receptionOf } from "./stations";

/** More channels than this can't be received at the same time. */
const TUNERS = 4;
/** How long nobody asks for a stream until the server ends it. It then never comes back under its address. */
const UNUSED_MS = 60_000;

type LiveStream = { channel: string; viewers: number };

/** A channel's stream as one viewer gets it. */
type Conversion = {
  channel: string;
  deviceId?: string;
  liveStreamId: string;
  startedAt: number;
  askedAt: number;
  ended: boolean;
};

export const tuners = createMemory(() => ({
  /** By its id, which all viewers of a channel share. */
  open: new Map<string, LiveStream>(),
  /** By play session. */
  conversions: new Map<string, Conversion>(),
}));

export const isChannel = ({ Type }: LibraryItem) => Type === "TvChannel";

/** Only what was watched is closed by itself: a channel that was opened and never played stays open. */
const closeForgotten = (state: State) => {
  for (const conversion of tuners(state).conversions.values()) {
    if (conversion.ended || Date.now() - conversion.askedAt < UNUSED_MS) continue;
    conversion.ended = true;
    closeStream(state, conversion.liveStreamId);
  }
};

const PROVIDER = idOf("television");
/** The same on every server: an app can tell a stream's id before it is open. */
const OWN_SERVICE = "af999c25a00715699361240d4c6c7a53";
const sourceIdOf = (channel: string) => idOf(`${channel} source`);

/** A channel that is off the air is answered like one more than can be received. */
const openStream = (state: State, channel: string) => {
  closeForgotten(state);
  if (receptionOf(state, channel) === "dead") throw innerError(500);
  const { open } = tuners(state);
  const id = [PROVIDER, OWN_SERVICE, sourceIdOf(channel)].join("_");
  const stream = open.get(id);
  if (!stream && open.size >= TUNERS) throw innerError(500);
  open.set(id, { channel, viewers: (stream?.viewers ?? 0) + 1 });
  return id;
};

export const closeStream = (state: State, id: string) => {
  const { open } = tuners(state);
  const stream = open.get(id);
  if (!stream) return;
  if (stream.viewers > 1) open.set(id, { ...stream, viewers: stream.viewers - 1 });
  else open.delete(id);
};

export const conversionOf = (
  state: State,
  playSession: string,
  asked: Pick<Conversion, "channel" | "deviceId" | "liveStreamId">,
) => {
  closeForgotten(state);
  const { conversions } = tuners(state);
  const now = Date.now();
  const conversion = conversions.get(playSession) ?? {
    ...asked,
    startedAt: now,
    askedAt: now,
    ended: false,
  };
  conversion.askedAt = now;
  conversions.set(playSession, conversion);
  return conversion;
};

export const isReceiving = (state: State, deviceId: string) =>
  [...tuners(state).conversions.values()].some((conversion) => !conversion.ended && conversion.deviceId === deviceId);

export const endConversion = (state: State, playSession: string) => {
  const conversion = tuners(state).conversions.get(playSession);
  if (conversion) conversion.ended = true;
};

/** Asking how to play a channel opens it. */
export const channelPlayback = (state: State, { Id, Name }: LibraryItem, opens: boolean): PlaybackInfoResponse => {
  const source: MediaSourceInfo = {
    Protocol: "Http",
    Id: sourceIdOf(Id),
    Type: "Default",
    Name,
    Container: "ts",
    IsRemote: false,
    IsInfiniteStream: true,
    RequiresOpening: true,
    RequiresClosing: true,
    SupportsDirectPlay: false,
    SupportsDirectStream: false,
    SupportsTranscoding: true,
    // A broadcast is only measured, so that its tracks have no numbers yet.
    MediaStreams: [
      { Type: "Video", Codec: "h264", Index: -1, Width: 480, Height: 270, BitDepth: 8, PixelFormat: "yuv420p" },
      { Type: "Audio", Codec: "aac", Index: -1, Channels: 2 },
    ],
    ...(opens
      ? { LiveStreamId: openStream(state, Id) }
      : { OpenToken: [PROVIDER, "LiveTvChannel", Id, sourceIdOf(Id)].join("_") }),
  };
  return { MediaSources: [source], PlaySessionId: randomId() };
};
