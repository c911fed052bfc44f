/*
 * Plays Safari's part by sending availability events to video elements, and checks that the picker
 * belongs to the player registered last, also while two players overlap.
 */
import { expect, test, vi } from "vitest";
import { airPlay } from "./airPlay";

const tellTargets = (video: HTMLVideoElement, availability: string) =>
  video.dispatchEvent(Object.assign(new Event("webkitplaybacktargetavailabilitychanged"), { availability }));

test("a player's video can be sent while Safari finds a screen for it", () => {
  // Registering looks for this name and does nothing where it is missing.
  vi.stubGlobal("WebKitPlaybackTargetAvailabilityEvent", Event);
  const webkitShowPlaybackTargetPicker = vi.fn();
  const video = Object.assign(document.createElement("video"), { webkitShowPlaybackTargetPicker });
  const heard = vi.fn();
  airPlay.onAirPlayChange(heard);
  const end = airPlay.registerAirPlayVideo(video);
  expect(airPlay.airPlayAvailable()).toBe(false);
  tellTargets(video, "available");
  expect(airPlay.airPlayAvailable()).toBe(true);
  airPlay.showAirPlayPicker();
  expect(webkitShowPlaybackTargetPicker).toHaveBeenCalledTimes(1);

  // The next player is there before the last one goes.
  const next = Object.assign(document.createElement("video"), { webkitShowPlaybackTargetPicker });
  const endNext = airPlay.registerAirPlayVideo(next);
  tellTargets(next, "available");
  // The second video holds the place by now, so ending the first must leave it alone.
  end();
  expect(airPlay.airPlayAvailable()).toBe(true);
  endNext();
  // Three notices: one for each of the two availability events and one for `endNext`. `end` told
  // nothing, as its video was no longer the registered one.
  expect([airPlay.airPlayAvailable(), heard.mock.calls.length]).toEqual([false, 3]);
});
