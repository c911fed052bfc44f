/*
 * Checks that the answer follows the platform at the time of each call, so one test can switch
 * systems midway.
 */
import { Platform } from "react-native";
import { expect, test, vi } from "vitest";
import { playingDevice } from "./playingDevice";

test("Android opens any file, Apple's player no MKV", () => {
  expect(playingDevice()).toEqual({ kind: "native" });
  vi.spyOn(Platform, "OS", "get").mockReturnValue("ios");
  expect(playingDevice()).toMatchObject({ kind: "formats", formats: { mp4: true, mkv: false } });
});
