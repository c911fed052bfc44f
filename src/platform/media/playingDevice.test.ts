/*
 * Checks how browsers are told apart by their user agent, and how a TV's formats follow from two
 * questions, with fakes giving the answers.
 */
import { expect, test, vi } from "vitest";
import { playingDevice } from "./playingDevice";
import { probeTvFormats } from "./probeTvFormats";

test.each([
  ["Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) Safari/605.1.15", true],
  ["Mozilla/5.0 (X11; Linux x86_64) Chrome/140.0.0.0", false],
])("the browser %s has its audio distrusted: %s", (userAgent, distrustsAudio) => {
  vi.stubGlobal("navigator", { userAgent });
  expect(playingDevice()).toMatchObject({ kind: "browser", distrustsAudio });
});

test("a TV has a format only if its element and its media source extension both know it", () => {
  const formats = probeTvFormats({
    canPlayType: (type) => (type.includes("ec-3") ? "" : "probably"),
    isTypeSupported: (type) => {
      // A throw counts as a no, so ac3 ends false although the element said "probably". For ec-3
      // the element's empty answer settles it.
      if (type.includes("ac-3")) throw new Error("unheard of");
      // Plain HEVC is asked as "hvc1.1", so this takes away hevcMain10 alone.
      return !type.includes("hvc1.2");
    },
  });
  expect(formats).toEqual({
    mp4: true,
    mkv: true,
    ts: true,
    h264: true,
    hevc: true,
    hevcMain10: false,
    ac3: false,
    eac3: false,
  });
});
