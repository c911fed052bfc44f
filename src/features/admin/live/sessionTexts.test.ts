/*
 * Pins the wording of bit rates and of what the server does to a stream.
 */
import { expect, test } from "vitest";
import { deliveryText, formatBitrate } from "./sessionTexts";

// One bit below the limit still rounds to "1000 kbps", while 1,000,000 is already megabits. Zero
// and null give an empty text, which `deliveryText` leaves out.
test.each([
  [999_999, "1000 kbps"],
  [1_000_000, "1.0 Mbps"],
  [0, ""],
  [null, ""],
])("%s bits a second are %s", (bits, text) => expect(formatBitrate(bits)).toBe(text));

test("says what the server does beyond sending the file", () => {
  const playing = { title: "", type: "", progress: 0, paused: false, itemId: "", reasons: [], bitrate: null };
  expect(deliveryText({ ...playing, method: "DirectPlay" })).toBe("");
  expect(deliveryText({ ...playing, method: "Transcode" })).toBe("Transcoding");
  const reasons = ["VideoCodecNotSupported", "ContainerBitrateExceedsLimit"];
  expect(deliveryText({ ...playing, method: "Transcode", reasons, bitrate: 6_500_000 })).toBe(
    "Transcoding: video codec not supported, container bitrate exceeds limit · 6.5 Mbps",
  );
});
