/*
 * Checks `remoteAction` row by row: a key, the circumstances and the action expected. Keys come up
 * more than once because their meaning depends on what is shown, playing or focused.
 */
import { expect, test } from "vitest";
import { type PlayerAction, remoteAction } from "./remoteAction";

const hidden = { controlsShown: false, playing: true };
const shown = { controlsShown: true, playing: true };
/**
 * Keeps the controls shown, to prove that the bar is asked first: `right` previews here, where
 * visible controls alone would make it wake.
 */
const onBar = { ...shown, onSeekBar: true };

test.each<[string, Parameters<typeof remoteAction>[1], PlayerAction]>([
  ["play", { ...hidden, playing: false }, { type: "togglePlay" }],
  ["play", hidden, { type: "wake" }], // it plays already
  ["pause", { ...hidden, playing: false }, { type: "wake" }],
  ["rewind", shown, { type: "seek", by: -10 }],
  ["left", hidden, { type: "seek", by: -10 }],
  ["left", shown, { type: "wake" }], // moves the focus
  ["right", onBar, { type: "preview", by: 10 }],
  ["longLeft", onBar, { type: "holdPreview", direction: -1 }],
  ["longLeft", { ...onBar, keyUp: true }, { type: "releasePreview" }],
  ["longLeft", hidden, { type: "wake" }],
  ["select", onBar, { type: "confirmPreview" }],
  ["down", onBar, { type: "wake" }],
])("%s with %o", (key, circumstances, action) => expect(remoteAction(key, circumstances)).toEqual(action));
