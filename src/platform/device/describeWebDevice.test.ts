/*
 * Checks the names made from user agents, mostly where several patterns fit and their order
 * decides: the iPad's also says Mac OS X, the second television's also Android. An empty agent
 * gets the bare name.
 */
import { expect, test } from "vitest";
import { describeWebDevice } from "./describeWebDevice";

test.each([
  ["Mozilla/5.0 (SMART-TV; LINUX; Tizen 6.5) Chrome/85.0", "Velmoria Web (TV)"],
  ["Mozilla/5.0 (Linux; Android 9; AFTMM) Chrome/120.0", "Velmoria Web (TV)"],
  ["Mozilla/5.0 (iPad; CPU OS 17_0 like Mac OS X) Safari/604.1", "Velmoria Web (iPad)"],
  ["Mozilla/5.0 (Linux; Android 14; Pixel 8) Chrome/120.0 Mobile", "Velmoria Web (Android)"],
  ["Mozilla/5.0 (X11; CrOS x86_64 14541.0.0) Chrome/120.0", "Velmoria Web (ChromeOS)"],
  ["", "Velmoria Web"],
])("%j is %s", (userAgent, name) => {
  expect(describeWebDevice(userAgent)).toBe(name);
});
