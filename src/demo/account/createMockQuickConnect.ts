/*
 * Plays a sign-in by code with no second device: starting notes the time and whom it is for, and
 * checking signs that person in once four seconds have passed. After expire, checking throws until
 * a new start.
 */
import { ExpiredQuickConnectError } from "../../jellyfin/errors";
import type { ProfileTile } from "../../source/contract/profiles";
import type { SessionOperations } from "../../source/contract/session";
import type { DemoFrame } from "../frame/DemoFrame";

const CODE = "482 915";
/** How long it takes until somebody has approved the code. */
const APPROVAL_MS = 4000;

type Means = Pick<SessionOperations, "signIn"> & { getProfiles(): ProfileTile[] };

/** A code that approves itself. */
export const createMockQuickConnect = ({ respond }: DemoFrame, { signIn, getProfiles }: Means) => {
  let started: { at: number; address: string; userName: string } | undefined;
  let expired = false;

  const operations: Pick<SessionOperations, "startQuickConnect" | "checkQuickConnect" | "authorizeQuickConnect"> = {
    async startQuickConnect(profileId, address = "") {
      const profile = getProfiles().find(({ id }) => id === profileId);
      // A known profile's server wins over the address that was passed in.
      started = { at: Date.now(), address: profile?.serverUrl ?? address, userName: profile?.userName ?? "" };
      expired = false;
      return respond({ code: CODE });
    },

    async checkQuickConnect() {
      if (expired) throw new ExpiredQuickConnectError();
      // Started at 10000, a check at 13999 still gives null and one at 14000 signs in.
      if (!started || Date.now() - started.at < APPROVAL_MS) return null;
      const { address, userName } = started;
      // Cleared before signing in, so that a further check can't sign in a second time.
      started = undefined;
      return signIn(address, userName, "");
    },

    authorizeQuickConnect: async (code) => respond(/^\d{3} ?\d{3}$/.test(code.trim())),
  };

  return {
    operations,
    expire() {
      started = undefined;
      expired = true;
    },
  };
};
