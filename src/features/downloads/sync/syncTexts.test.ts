/*
 * Pins the exact texts and codes that three small functions give: the fingerprint of a published
 * device, the wording of when it was last seen, and the name and platform read from a user agent.
 */
import { expect, test } from "vitest";
import { describeBrowser } from "../../../platform/device/describeBrowser";
import { formatLastSeen } from "./formatLastSeen";
import { publishFingerprint } from "./publishFingerprint";

// A stored fingerprint matches only while the same input gives the same text.
test("the fingerprint is the one that earlier releases have stored", () => {
  const device = { id: "d1", name: "TV", platform: "tv", lastSeen: 0, acceptsRequests: true } as const;
  expect(publishFingerprint(device, [])).toBe("hw6weq.o");
});

const MINUTE = 60_000;

// The values sit around rounding points: 89 seconds round to one minute and count as active, 91
// round to two.
test.each([
  [89_000, "ACTIVE NOW"],
  [91_000, "SEEN 2 MIN AGO"],
  [90 * MINUTE, "SEEN 2 H AGO"],
  [23.5 * 60 * MINUTE, "SEEN 1 DAY AGO"],
  [36 * 60 * MINUTE, "SEEN 2 DAYS AGO"],
])("%i ms ago reads %s", (ago, text) => expect(formatLastSeen(0, ago)).toBe(text));

// The same Mac user agent appears twice, since only touch tells an iPad from a Mac.
test.each([
  ["Mozilla/5.0 (Windows NT 10.0) Chrome/120 Safari/537 Edg/120", false, "Edge on Windows", "web"],
  ["Mozilla/5.0 (Macintosh; Intel Mac OS X) Version/17 Safari/605", true, "Safari on iPad", "ios"],
  ["Mozilla/5.0 (Macintosh; Intel Mac OS X) Version/17 Safari/605", false, "Safari on Mac", "web"],
  // It names a Mac, too.
  ["Mozilla/5.0 (iPhone; CPU iPhone OS 17 like Mac OS X) CriOS/120 Safari/604", true, "Chrome on iPhone", "ios"],
  ["curl/8", false, "Browser", "web"],
])("%s", (userAgent, touch, name, platform) => expect(describeBrowser(userAgent, touch)).toEqual({ name, platform }));
