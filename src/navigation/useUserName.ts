/*
 * Gives the session's user name, or "Guest" without one.
 */
import { useSession } from "../source/hooks/useSession";

export const useUserName = () => useSession()?.userName || "Guest";
