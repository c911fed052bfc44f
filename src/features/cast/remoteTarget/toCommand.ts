/*
 * Turns a socket message into the one command it stands for, in two steps: the message type picks
 * a reader, and the reader checks the loosely typed data and builds the command. Data is never
 * trusted to have a shape, so missing or odd fields end in null or a default instead of an
 * exception.
 */
import type { SocketMessage } from "../../../jellyfin/socket/messages";
import { clamp } from "../../../lib/clamp";
import { TICKS_PER_SECOND } from "../../../lib/ticks";
import { readEach, textOf } from "../../../lib/valueReaders";
import type { RemoteCommand, SimpleRemoteCommand } from "../../../source/contract/cast";

type Fields = Readonly<Record<string, unknown>>;

/**
 * The null test is needed because typeof null is "object" too. Anything without fields becomes an
 * empty object, so the readers can destructure it without throwing.
 */
const fieldsOf = (value: unknown): Fields => (typeof value === "object" && value !== null ? (value as Fields) : {});
const asString = (value: unknown) => (value === undefined || value === null ? "" : String(value));

/** Arguments of general commands arrive as texts. */
const indexOf = (value: unknown) => {
  // Number("") is 0, so a blank or missing value is made NaN first; otherwise it would pass as
  // index 0.
  const index = asString(value).trim() === "" ? Number.NaN : Number(value);
  return Number.isInteger(index) ? index : undefined;
};

/**
 * Being a Map, it finds nothing for "constructor", which a plain object would answer with an
 * inherited function.
 */
const PLAYSTATES = new Map<string, SimpleRemoteCommand>([
  ["Pause", "pause"],
  ["Unpause", "unpause"],
  ["PlayPause", "playPause"],
  ["Stop", "stop"],
  ["NextTrack", "next"],
]);

const SOUND = new Map<string, SimpleRemoteCommand>([
  ["Mute", "mute"],
  ["Unmute", "unmute"],
  ["ToggleMute", "toggleMute"],
]);

/**
 * The result has chosen set when an integer StartIndex came along, even one out of range, or when
 * there is a single id. Several ids without an index leave it false.
 */
const play = (data: Fields): RemoteCommand | null => {
  if (data.PlayCommand !== "PlayNow") return null;
  const itemIds = readEach(data.ItemIds, textOf);
  const start = indexOf(data.StartIndex);
  // With ["a", "b"] and StartIndex 5 nothing is at 5, so "a" is taken. An empty list gives
  // undefined, and the next line ends it.
  const itemId = itemIds[start ?? 0] ?? itemIds[0];
  if (!itemId) return null;
  const ticks = data.StartPositionTicks;
  return {
    kind: "play",
    itemId,
    itemIds,
    chosen: start !== undefined || itemIds.length === 1,
    ...(typeof ticks === "number" && ticks >= 0 && { positionSec: ticks / TICKS_PER_SECOND }),
  };
};

const playstate = ({ Command, SeekPositionTicks }: Fields): RemoteCommand | null => {
  if (Command === "Seek") {
    return typeof SeekPositionTicks === "number"
      ? { kind: "seek", positionSec: SeekPositionTicks / TICKS_PER_SECOND }
      : null;
  }
  const kind = PLAYSTATES.get(asString(Command));
  return kind ? { kind } : null;
};

const general = ({ Name, Arguments }: Fields): RemoteCommand | null => {
  const name = asString(Name);
  const given = fieldsOf(Arguments);
  const kind = SOUND.get(name);
  if (kind) return { kind };
  switch (name) {
    case "SetVolume": {
      const volume = asString(given.Volume).trim() === "" ? Number.NaN : Number(given.Volume);
      // "35" becomes 0.35, and "150" is clamped to 100 and becomes 1.
      return Number.isFinite(volume) ? { kind: "volume", level: clamp(volume, 0, 100) / 100 } : null;
    }
    case "SetAudioStreamIndex":
    case "SetSubtitleStreamIndex": {
      const index = indexOf(given.Index);
      if (index === undefined) return null;
      return { kind: name === "SetAudioStreamIndex" ? "audioTrack" : "subtitleTrack", index };
    }
    case "DisplayMessage": {
      // A missing, blank or fractional timeout counts as 0, and the message then carries no
      // timeoutMs at all.
      const timeoutMs = indexOf(given.TimeoutMs) ?? 0;
      const words = { header: asString(given.Header), text: asString(given.Text) };
      return { kind: "message", ...words, ...(timeoutMs > 0 && { timeoutMs }) };
    }
    default:
      return null;
  }
};

const READERS = new Map([
  ["Play", play],
  ["Playstate", playstate],
  ["GeneralCommand", general],
]);

/**
 * Taken from the readers' keys, so the types subscribed to and the types understood stay the same.
 */
export const COMMAND_MESSAGES = [...READERS.keys()];

/** What a message of the server asks of the player; null for what it can't do. */
export const toCommand = ({ MessageType, Data }: SocketMessage): RemoteCommand | null =>
  READERS.get(MessageType)?.(fieldsOf(Data)) ?? null;
