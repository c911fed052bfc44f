/*
 * Signs anybody in to the demo by making a session out of the name and address typed, with no look
 * at a password. The session goes through saved, which stores and opens it, and signing out
 * removes that profile together with its PIN.
 */
import type { SessionOperations } from "../../source/contract/session";
import type { SignInStartOperations } from "../../source/contract/signIn";
import type { DemoFrame } from "../frame/DemoFrame";
import type { DemoSession } from "../frame/DemoSession";
import { DEMO_SERVER, DEMO_USER } from "../frame/demoUser";
import type { MockProfiles } from "./createMockProfiles";
import { profileId } from "./storedProfiles";

const MEMBER = "member";

/**
 * Expects a name in lower case. Each run of other characters becomes one hyphen, so "ann lee"
 * gives "demo-ann-lee", and the same name always finds the same profile.
 */
const userIdOf = (name: string) => {
  if (name === MEMBER) return "demo-member";
  if (name === DEMO_USER.toLowerCase()) return "demo-user";
  return `demo-${name.replace(/[^a-z0-9]+/g, "-")}`;
};

/** Any name and any password sign in; only a "member" isn't an administrator. */
const sessionFor = (address: string, userName: string): DemoSession => {
  // " ben " becomes "Ben" with the id "demo-ben"; a blank name becomes the demo's user.
  const name = userName.trim() || DEMO_USER;
  return {
    userId: userIdOf(name.toLowerCase()),
    userName: name.charAt(0).toUpperCase() + name.slice(1),
    server: address.trim() || DEMO_SERVER,
    isAdmin: name.toLowerCase() !== MEMBER,
    avatarColor: "#9d50bb",
  };
};

export const createMockSession = (
  { session, respond }: DemoFrame,
  { saved, api }: MockProfiles,
): Pick<SessionOperations, "getSession" | "checkServer" | "signIn" | "signOut"> & SignInStartOperations => ({
  getSession: session,
  getSignInStart: () => ({
    lastServer: session()?.server ?? DEMO_SERVER,
    defaultServer: DEMO_SERVER,
    notice: null,
    guest: { userName: DEMO_USER, welcome: "Any name lets you in, without a password." },
  }),

  async checkServer(address) {
    const typed = address.trim();
    // A typed scheme is kept, otherwise https is put in front, and a blank address means the
    // demo's server.
    const url = /^https?:\/\//.test(typed) ? typed : `https://${typed || DEMO_SERVER}`;
    return { url, name: "Demo server", version: "12.1.0", velmoria: true };
  },

  async signIn(address, userName) {
    const opened = sessionFor(address, userName);
    saved(opened);
    return respond(opened);
  },

  async signOut() {
    const open = session();
    if (open) await api.removeProfile(profileId(open));
  },
});
