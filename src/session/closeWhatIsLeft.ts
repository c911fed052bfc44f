import type { SessionStores } from "./openSession";
import { ownerOf } from "./ownerKey";
import type { Profile } from "./profiles/Profile";

/** Closes the session once somebody has left its locked profile, in this tab or another. */
export const closeWhatIsLeft = ({ sessionStore, profilesStore }: SessionStores) =>
  profilesStore.subscribe(({ profiles }, before) => {
    const { serverUrl, userId, signOut } = sessionStore.getState();
    if (!before.loaded || !userId) return;
    const id = ownerOf(serverUrl, userId);
    const leftAt = (list: readonly Profile[]) => list.find((profile) => profile.id === id)?.leftAt;
    if (leftAt(profiles) && leftAt(profiles) !== leftAt(before.profiles)) signOut();
  });
