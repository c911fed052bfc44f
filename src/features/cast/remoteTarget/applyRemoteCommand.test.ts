/*
 * Checks what each remote command makes of a player, by writing down the calls it causes. `done`
 * builds a player that plays "film" with its sound on, lets a row change parts of it, and returns
 * the calls as text. An empty list means that the command was rightly left alone.
 */
import { expect, test } from "vitest";
import type { RemoteCommand } from "../../../source/contract/cast";
import { applyRemoteCommand, type RemoteControls } from "./applyRemoteCommand";

/** What the command made a player do, that plays the film with its sound on. */
const done = (command: RemoteCommand, changes: Partial<RemoteControls> = {}) => {
  const acts: unknown[] = [];
  // Joins the name and its values, so a seek to the start reads "seek 0".
  const act =
    (name: string) =>
    (...values: unknown[]) =>
      void acts.push([name, ...values].join(" "));
  applyRemoteCommand(command, {
    itemId: "film",
    playing: true,
    muted: false,
    togglePlay: act("togglePlay"),
    seek: act("seek"),
    setVolume: act("volume"),
    toggleMute: act("toggleMute"),
    audioTrackIds: ["1", "2"],
    chooseAudio: act("audio"),
    subtitles: [
      { id: "side:film.srt", index: null },
      { id: "saved:e3", index: 3 },
    ],
    chooseSubtitle: act("subtitle"),
    stop: act("stop"),
    ...changes,
  });
  return acts;
};

/**
 * Has no position, so that a row which adds 0 shows that the start is a place to seek to, not a
 * missing value.
 */
const sent: RemoteCommand = { kind: "play", itemId: "film", itemIds: ["film"], chosen: true };

// The subtitle rows turn on the number: -1 is off, 3 finds "saved:e3", and 0 matches nothing, so
// it must neither switch subtitles off nor pick the file whose index is null.
test.each<[string, RemoteCommand, Partial<RemoteControls>, string[]]>([
  [
    "the title that plays goes on where it is wanted",
    { ...sent, positionSec: 0 },
    { playing: false },
    ["seek 0", "togglePlay"],
  ],
  ["another title is none of the player's business", { ...sent, itemId: "another" }, {}, []],
  ["a trailer is no title", sent, { itemId: undefined, playing: false }, []],
  ["pause", { kind: "pause" }, {}, ["togglePlay"]],
  ["pause, when it stands", { kind: "pause" }, { playing: false }, []],
  ["unmute, with the sound on", { kind: "unmute" }, {}, []],
  ["nothing follows", { kind: "next" }, {}, []],
  ["a sound track", { kind: "audioTrack", index: 2 }, {}, ["audio 2"]],
  ["one that there isn't", { kind: "audioTrack", index: 9 }, {}, []],
  ["subtitles by the server's number", { kind: "subtitleTrack", index: 3 }, {}, ["subtitle saved:e3"]],
  ["subtitles off", { kind: "subtitleTrack", index: -1 }, {}, ["subtitle off"]],
  ["subtitles that there aren't", { kind: "subtitleTrack", index: 0 }, {}, []],
])("%s", (_name, command, changes, acts) => expect(done(command, changes)).toEqual(acts));
