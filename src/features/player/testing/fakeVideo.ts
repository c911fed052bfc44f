import { vi } from "vitest";

/** A video that does what it is told, and starts nothing that `play` doesn't allow. */
export const fakeVideo = () => {
  const video = {
    currentTime: 0,
    duration: Number.NaN,
    paused: true,
    videoWidth: 0,
    videoHeight: 0,
    playbackRate: 1,
    volume: 1,
    muted: false,
    play: vi.fn(async () => {
      video.paused = false;
    }),
    pause: vi.fn(() => {
      video.paused = true;
    }),
  };
  return video;
};
