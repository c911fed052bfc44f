/*
 * Turns stored profiles into the picker's tiles: byLastUse sets the order, and the colour comes
 * from the user id.
 */
import { byLastUse, type Profile } from "../../session/profiles/Profile";
import type { ProfileTile } from "../contract/profiles";
import { avatarColor } from "./avatarColor";

/** The profiles as the picker shows them, most recently used first. */
export const profileTiles = (
  profiles: readonly Profile[],
  activeId: string | null,
  avatarUrlOf: (profile: Profile) => string | undefined = () => undefined,
): ProfileTile[] =>
  byLastUse(profiles).map((profile) => {
    // Asked once per profile; without an address the tile has no avatarUrl key at all, rather than
    // one that is undefined.
    const avatarUrl = avatarUrlOf(profile);
    return {
      id: profile.id,
      userName: profile.userName,
      serverUrl: profile.serverUrl,
      avatarColor: avatarColor(profile.userId),
      ...(avatarUrl && { avatarUrl }),
      signedOut: profile.state === "signed-out",
      locked: profile.locked === true,
      active: profile.id === activeId,
    };
  });
