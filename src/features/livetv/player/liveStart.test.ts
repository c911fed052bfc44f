/*
 * Checks the pure step function that decides when a channel is held or plays. Each call gets a
 * state and a probe of the element, and returns the next state, which the second test feeds back
 * in.
 */
import { expect, test } from "vitest";
import { initialLiveStart, stepLiveStart } from "./liveStart";

const playing = { holding: false, bufferedEnd: 20 };

test.each([
  ["a start waits for eight seconds", initialLiveStart, { currentTime: 0, bufferedEnd: 7.9 }, true, undefined],
  ["and then plays", initialLiveStart, { currentTime: 0, bufferedEnd: 8 }, false, "play"],
  ["six are enough to go on", initialLiveStart, { currentTime: 30, bufferedEnd: 36 }, false, "play"],
  ["what plays too early is held", initialLiveStart, { currentTime: 0, paused: false }, true, "pause"],
  ["a stall holds it", playing, { currentTime: 19.6, bufferedEnd: 20, readyState: 2 }, true, undefined],
  [
    "but not while there is a picture",
    playing,
    { currentTime: 19.6, bufferedEnd: 20, readyState: 3 },
    false,
    undefined,
  ],
] as const)("%s", (_name, state, probe, holding, action) => {
  const step = stepLiveStart(state, { readyState: 4, paused: true, ...probe });
  expect([step.state.holding, step.action]).toEqual([holding, action]);
});

test("new data is what reaches further than ever before", () => {
  const probe = { currentTime: 0, readyState: 4, paused: true };
  const first = stepLiveStart(initialLiveStart, { ...probe, bufferedEnd: 4 });
  expect(first.arrived).toBe(true);
  expect(stepLiveStart(first.state, { ...probe, bufferedEnd: 4 }).arrived).toBe(false);
  // A probe without bufferedEnd counts as 0, yet the furthest end stays 4, so loading the same
  // part again isn't new data.
  expect(stepLiveStart(first.state, probe)).toMatchObject({ arrived: false, state: { bufferedEnd: 4 } });
});
