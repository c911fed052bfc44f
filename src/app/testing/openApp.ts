import { expect } from "vitest";
import type { SampleServer } from "../../../server/createSampleServer";
import { createTestServices } from "../../session/testing/createTestServices";
import { createJellyfinSource } from "../createJellyfinSource";

/** The app on a device of its own, with this user signed in. */
export const openApp = async (server: SampleServer, user = "Ada") => {
  const source = createJellyfinSource(await createTestServices());
  await source.signIn(server.url, user, user.toLowerCase());
  // The last thing that it finds out about a server. From here on it sends only what a test has it do.
  await expect.poll(() => source.features.anime, { timeout: 15_000 }).toBe(true);
  return source;
};
