import type { UserItemDataDto } from "@jellyfin/sdk/lib/generated-client/models";
import type { LibraryItem } from "../library/Library";
import type { Watched } from "../library/watchState";
import type { Server } from "../Server";

/** Changes what is known of a user and an item, and tells the user's devices. */
export const changeMarks = (
  { state, push }: Pick<Server, "state" | "push">,
  userId: string,
  item: LibraryItem,
  what: Partial<Watched>,
  change = state.watchState.change,
): UserItemDataDto => {
  change(userId, item, what);
  const changed = state.watchState.describe(userId, item);
  push.userData(userId, changed);
  return changed;
};
