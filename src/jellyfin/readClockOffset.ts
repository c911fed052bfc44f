import { parseInstant } from "../lib/instant";
import type { JellyfinClient } from "./createJellyfinClient";

/** What to add to this device's time to have the server's. */
export const readClockOffset = async (client: Pick<JellyfinClient, "request">) => {
  const { RequestReceptionTime } = await client.request<{ RequestReceptionTime?: string }>("/GetUtcTime");
  return (parseInstant(RequestReceptionTime) ?? Date.now()) - Date.now();
};
