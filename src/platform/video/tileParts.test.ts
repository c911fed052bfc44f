import type { MediaFragment } from "hls.js";
import { expect, test } from "vitest";
import { tileParts } from "./tileParts";

const part = (playlistOffset: number, start: number, duration: number, startPTS?: number) => {
  const made = { playlistOffset, start, duration, startPTS, setStart, setDuration };
  function setStart(sec: number) {
    made.start = sec;
  }
  function setDuration(sec: number) {
    made.duration = sec;
  }
  return made;
};

test("a part that lies elsewhere moves its neighbours alone", () => {
  // The fourth was listed from 36 on, and the engine has moved all others along with it.
  const parts = [
    part(0, -8, 12),
    part(12, 4, 12),
    part(24, 16, 12),
    part(36, 28, 3, 28),
    part(48, 31, 12),
    part(60, 43, 12),
  ];
  tileParts(parts as unknown as MediaFragment[]);
  expect(parts.map(({ start, duration }) => [start, start + duration])).toEqual([
    ...[
      [0, 12],
      [12, 24],
      [24, 28],
    ], // what stood before it ends there
    [28, 31],
    ...[
      [31, 60],
      [60, 72],
    ],
  ]);
});
