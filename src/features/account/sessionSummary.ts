import type { SessionServices } from "../../session/createSessionServices";
import { ownerOf } from "../../session/ownerKey";
import { withoutProtocol } from "../../session/serverAddress";
import type { SessionSummary } from "../../source/contract/session";

const AVATAR_WIDTH = 160;

/** Who is signed in; null while nobody is. */
export const sessionSummary = ({ sessionStore, profilesStore, imageUrls }: SessionServices): SessionSummary | null => {
  const { serverUrl, token, userId, userName, isAdmin } = sessionStore.getState();
  if (!token || !userId) return null;
  const profileId = ownerOf(serverUrl, userId);
  const hasPicture = profilesStore.getState().profiles.some(({ id, avatar }) => id === profileId && avatar);
  return {
    userId,
    userName: userName || "You",
    server: withoutProtocol(serverUrl),
    isAdmin,
    avatarColor: "#9d50bb",
    // Asking for a picture that isn't there leaves a failure in the server's log at each start.
    ...(hasPicture && { avatarUrl: imageUrls.buildUserPrimaryImageUrl(serverUrl, userId, AVATAR_WIDTH) }),
  };
};
