/*
 * Checks that a release keeps its calendar day wherever the device stands.
 */
import { describe, expect, test } from "vitest";
import { releaseDay } from "./parseRelease";
import { inTimeZone } from "./testing/inTimeZone";

describe.each(["Europe/Berlin", "Asia/Tokyo", "America/Los_Angeles", "America/Sao_Paulo"])("in %s", (zone) => {
  inTimeZone(zone);

  // With 13 hours added, 11:00 on the 4th becomes 00:00 on the 5th and 08:00 on the 5th becomes
  // 21:00, so both fall on 5 January in UTC.
  test.each([
    // What servers make of 5 January in Auckland, Tokyo, Berlin and Los Angeles.
    "2027-01-04T11:00:00.0000000Z",
    "2027-01-04T15:00:00.0000000Z",
    "2027-01-04T23:00:00.0000000Z",
    "2027-01-05T08:00:00.0000000Z",
    "2027-01-05T00:00:00.0000000Z",
    "2027-01-05T00:00:00",
    "2027-01-05",
  ])("%s is 5 January", (text) => {
    expect(releaseDay(text)).toBe("2027-01-05");
  });
});

test.each(["soon", "0001-01-01T00:00:00.0000000Z", "", undefined])("%s is no day", (text) => {
  expect(releaseDay(text)).toBeUndefined();
});
