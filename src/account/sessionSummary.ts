/*
 * Turns the session store's state into the summary that the source's contract describes.
 */
import type { SessionServices } from "../session/createSessionServices";
import type { SessionSummary } from "../source/contract/session";

const AVATAR_WIDTH = 160;

/** Who is signed in; null while nobody is. */
export const sessionSummary = ({ sessionStore, imageUrls }: SessionServices): SessionSummary | null => {
  const { serverUrl, token, userId, userName, isAdmin } = sessionStore.getState();
  // Both are needed: a token without a user counts as nobody.
  if (!token || !userId) return null;
  return {
    userId,
    userName: userName || "You",
    server: serverUrl.replace(/^https?:\/\//i, ""),
    isAdmin,
    avatarColor: "#9d50bb",
    avatarUrl: imageUrls.buildUserPrimaryImageUrl(serverUrl, userId, AVATAR_WIDTH),
  };
};
