import { afterEach, beforeEach, vi } from "vitest";

/** The tests of this block run as on a device in this time zone. */
export const inTimeZone = (zone: string) => {
  beforeEach(() => {
    vi.stubEnv("TZ", zone);
  });
  afterEach(() => {
    vi.unstubAllEnvs();
  });
};
