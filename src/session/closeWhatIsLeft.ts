import type { SessionStores } from "./openSession";
import { ownerOf } from "./ownerKey";
import type { Profile } from "./profiles/Profile";

/** Closes the session once somebody has left its locked profile or signed out of it, in this tab or another. */
export const closeWhatIsLeft = ({ sessionStore, profilesStore }: SessionStores) =>
  profilesStore.subscribe(({ profiles }, before) => {
    const { serverUrl, userId, signOut } = sessionStore.getState();
    if (!before.loaded || !userId) return;
    const id = ownerOf(serverUrl, userId);
    const find = (list: readonly Profile[]) => list.find((profile) => profile.id === id);
    const [now, then] = [find(profiles), find(before.profiles)];
    if (then && (!now || (now.leftAt && now.leftAt !== then.leftAt))) signOut();
  });
