import { savedAtOf } from "../../catalog/mapping/userData";
import type { JellyfinClient } from "../../jellyfin/JellyfinClient";
import { parseInstant } from "../../lib/instant";

type CheckClient = Pick<JellyfinClient, "request" | "getItemUserData">;

/** What to add to this device's time to have the server's. */
const readClockOffset = async (client: CheckClient) => {
  const { RequestReceptionTime } = await client.request<{ RequestReceptionTime?: string }>("/GetUtcTime");
  return (parseInstant(RequestReceptionTime) ?? Date.now()) - Date.now();
};

/** Tells whether an item was played elsewhere since this device noted its place. What can't be read counts as no. */
export const createPlaceCheck = (client: CheckClient, userId: string) => {
  let offset: Promise<number> | undefined;
  return async (itemId: string, notedAt: number): Promise<boolean> => {
    try {
      const playedAt = savedAtOf({ Id: itemId, UserData: await client.getItemUserData(userId, itemId) });
      if (!playedAt) return false;
      offset ??= readClockOffset(client);
      return playedAt > notedAt + (await offset);
    } catch {
      return false;
    }
  };
};
