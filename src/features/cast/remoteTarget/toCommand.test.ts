/*
 * Feeds raw server messages to toCommand and compares the answer with the command expected, or
 * with null where a message asks for nothing the player can do. Three small builders fill in what
 * the rows share, and one table holds valid and malformed messages of each type side by side.
 */
import { expect, test } from "vitest";
import { toCommand } from "./toCommand";

/**
 * The row's own data is spread last, so a row can replace PlayNow, as the one with PlayNext does.
 */
const play = (data: object) => ({ MessageType: "Play", Data: { PlayCommand: "PlayNow", ...data } });
const general = (Name: string, Arguments?: object) => ({ MessageType: "GeneralCommand", Data: { Name, Arguments } });
const sent = (itemId: string, itemIds: string[], chosen = true) => ({ kind: "play", itemId, itemIds, chosen });

// Where ItemIds holds a 7, the number is dropped before StartIndex 1 is applied, so "b" is picked
// from what remains. The "constructor" row guards against names that plain objects inherit being
// taken for commands.
test.each([
  [play({ ItemIds: ["a"], StartPositionTicks: 0 }), { ...sent("a", ["a"]), positionSec: 0 }],
  [play({ ItemIds: ["a"], StartPositionTicks: -1 }), sent("a", ["a"])],
  [play({ ItemIds: ["a", "b"] }), sent("a", ["a", "b"], false)],
  [play({ ItemIds: [7, "a", "b"], StartIndex: 1 }), sent("b", ["a", "b"])],
  [play({ ItemIds: ["a", "b"], StartIndex: 5 }), sent("a", ["a", "b"])],
  [play({ ItemIds: [] }), null],
  [play({ ItemIds: ["a"], PlayCommand: "PlayNext" }), null],
  [
    { MessageType: "Playstate", Data: { Command: "Seek", SeekPositionTicks: 905_000_000 } },
    { kind: "seek", positionSec: 90.5 },
  ],
  [{ MessageType: "Playstate", Data: { Command: "Seek" } }, null],
  [{ MessageType: "Playstate", Data: { Command: "NextTrack" } }, { kind: "next" }],
  [{ MessageType: "Playstate", Data: { Command: "constructor" } }, null],
  [{ MessageType: "Playstate" }, null],
  // The server passes arguments on as texts.
  [general("SetVolume", { Volume: "35" }), { kind: "volume", level: 0.35 }],
  [general("SetVolume", { Volume: "150" }), { kind: "volume", level: 1 }],
  [general("SetVolume", { Volume: "loud" }), null],
  [general("SetVolume", {}), null],
  [general("SetSubtitleStreamIndex", { Index: "-1" }), { kind: "subtitleTrack", index: -1 }],
  [general("SetAudioStreamIndex", { Index: "" }), null],
  [
    general("DisplayMessage", { Text: "Dinner", TimeoutMs: "8000" }),
    { kind: "message", header: "", text: "Dinner", timeoutMs: 8000 },
  ],
  [general("DisplayMessage", { Header: "Hi", TimeoutMs: "0" }), { kind: "message", header: "Hi", text: "" }],
  [general("GoHome"), null],
])("%j asks for %j", (message, command) => expect(toCommand(message)).toEqual(command));
