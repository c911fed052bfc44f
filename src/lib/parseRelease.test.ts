import { describe, expect, test } from "vitest";
import { releaseDay } from "./parseRelease";
import { inTimeZone } from "./testing/inTimeZone";

describe.each([
  // What servers there make of 5 January.
  ["Europe/Berlin", "2027-01-04T23:00:00.0000000Z"],
  ["Asia/Tokyo", "2027-01-04T15:00:00.0000000Z"],
  ["America/Los_Angeles", "2027-01-05T08:00:00.0000000Z"],
])("in %s", (zone, midnight) => {
  inTimeZone(zone);

  test.each([midnight, "2027-01-05T00:00:00.0000000Z", "2027-01-05T00:00:00", "2027-01-05"])(
    "%s is 5 January",
    (text) => {
      expect(releaseDay(text)).toBe("2027-01-05");
    },
  );
});

test.each(["soon", "0001-01-01T00:00:00.0000000Z", "", undefined])("%s is no day", (text) => {
  expect(releaseDay(text)).toBeUndefined();
});
