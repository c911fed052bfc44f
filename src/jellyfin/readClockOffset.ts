import { parseInstant } from "../lib/instant";
import type { JellyfinClient } from "./createJellyfinClient";

/** What to add to this device's time to have the server's. */
export const readClockOffset = async (client: Pick<JellyfinClient, "request">) => {
  const askedAt = Date.now();
  const { RequestReceptionTime } = await client.request<{ RequestReceptionTime?: string }>("/GetUtcTime");
  // It took the question about halfway to its answer.
  const asked = (askedAt + Date.now()) / 2;
  return (parseInstant(RequestReceptionTime) ?? asked) - asked;
};
