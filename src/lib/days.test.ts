import { describe, expect, test } from "vitest";
import { addDays, daysBetween, localDay } from "./days";
import { inTimeZone } from "./testing/inTimeZone";

// Clocks go forward in the night to 30 March 2025 in Europe and on 9 March in New York.
describe.each(["Europe/Vienna", "America/New_York", "Pacific/Auckland"])("in %s", (zone) => {
  inTimeZone(zone);

  test("days are counted across a change of clocks", () => {
    expect(addDays("2025-03-29", 3)).toBe("2025-04-01");
    expect(addDays("2025-01-01", -1)).toBe("2024-12-31");
    expect(daysBetween("2025-03-08", "2025-03-31")).toBe(23);
    expect(daysBetween("2025-03-31", "2025-03-08")).toBe(-23);
  });

  test("today is the date on the device", () => {
    expect(localDay(new Date(2025, 0, 5, 0, 30))).toBe("2025-01-05");
    expect(localDay(new Date(2025, 0, 5, 23, 30).getTime())).toBe("2025-01-05");
  });
});
