import { savedAtOf } from "../../catalog/mapping/userData";
import type { JellyfinClient } from "../../jellyfin/JellyfinClient";
import { readClockOffset } from "../../jellyfin/readClockOffset";

type CheckClient = Pick<JellyfinClient, "request" | "getItemUserData">;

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
