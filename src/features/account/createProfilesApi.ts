import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import { serverPath, withQuery } from "../../jellyfin/request/serverPath";
import { within } from "../../lib/within";
import type { SessionServices } from "../../session/createSessionServices";
import { openProfile } from "../../session/openSession";
import type { Profile } from "../../session/profiles/Profile";
import { isPin } from "../../session/profiles/pinRules";
import type { ProfileOperations } from "../../source/contract/profiles";
import type { DataOwner } from "../../source/ownedDocuments";
import { pickerAtStart } from "../../source/profiles/pickerRules";
import { profileTiles } from "../../source/profiles/profileTiles";
import type { SourceContext } from "../../source/SourceContext";
import type { PinGate } from "./createPinGate";

/** How long a removal waits for what it would otherwise lose. */
const LAST_SENDING_MS = 3000;
/** How long a profile waits for its server before it opens. */
const TOKEN_CHECK_MS = 3000;

type ProfilesApiOptions = {
  pinGate: PinGate;
  probe: () => Promise<void>;
  /** Sends what was done without a connection. */
  sendUnsent: () => Promise<unknown>;
  /** Removes what the device keeps of a user. */
  forgetProfileData: (owner: DataOwner) => Promise<void>;
};

/** The server shows a user's picture to everybody: its address needs no token. */
const avatarUrlOf = ({ serverUrl, userId, avatar }: Profile) =>
  avatar
    ? serverUrl.replace(/\/+$/, "") +
      withQuery(serverPath`/Users/${userId}/Images/Primary`, { tag: avatar, maxWidth: 160 })
    : undefined;

/** The people of this device: who is here, their PINs, and changing between them. */
export const createProfilesApi = (
  context: SourceContext,
  services: SessionServices,
  { pinGate, probe, sendUnsent, forgetProfileData }: ProfilesApiOptions,
): ProfileOperations => {
  const { sessionStore, profilesStore, profileLock, sessionEnder, clientForOwner, sendPendingRevokes } = services;
  const { createProfileClient, returningProfile, noteProfile } = services;
  const { activeId, isLocked } = pinGate;
  let asksAtStart: boolean | null = null;

  const stored = () => profilesStore.getState();
  const profileOf = (id: string) => stored().profiles.find((profile) => profile.id === id);

  profilesStore.subscribe(({ profiles }, before) => {
    if (profiles !== before.profiles) context.emit("profiles");
  });

  // Whoever signs in is inside. The session that a start finds isn't, until the picker has had its say.
  let openId = activeId();
  sessionStore.subscribe(() => {
    if (activeId() === openId) return;
    openId = activeId();
    noteProfile(openId);
  });

  /** Undefined where the server doesn't say soon: it will end the session later, if it has to. */
  const checkToken = (client: JellyfinClient) => within(TOKEN_CHECK_MS, client.checkToken());

  /** Without their server, people get to what lies on the device by their PIN, though the server has ended their session. */
  const opensOffline = async ({ id, serverUrl, deviceId }: Profile) => {
    if (!(await isLocked(id)) || !(await pinGate.mayEnter(id))) return false;
    const token = await stored().tokenOf(id);
    const answer = await checkToken(createProfileClient(serverUrl, deviceId, token));
    return answer === undefined || answer === "unknown";
  };

  /** Whether the profile can be opened, as far as its PIN and its server are concerned. */
  const maySwitchTo = async (profile: Profile) => {
    const { id } = profile;
    if (profile.state === "signed-out") return opensOffline(profile);
    if (!(await pinGate.mayEnter(id))) return false;
    if (id === activeId()) return true;
    const client = await clientForOwner(id);
    if (client && (await checkToken(client)) !== "rejected") return true;
    // Also where the device has lost the token: the picker then leads to signing in again.
    await stored().markSignedOut(id, client?.token ?? "");
    return false;
  };

  const sendLast = async () => {
    if (context.isOnline()) await within(LAST_SENDING_MS, sendUnsent());
  };

  const remove = async (id: string) => {
    const profile = profileOf(id);
    const isActive = id === activeId();
    if (!profile && !isActive) return;
    pinGate.forget(id);
    const { serverUrl, userId } = profile ?? sessionStore.getState();

    if (isActive) {
      sessionEnder.markEnding();
      // A token that the device doesn't hold can't be set aside for later.
      const held = await stored()
        .tokenOf(id)
        .catch(() => null);
      if (!held)
        context
          .client()
          .logout()
          .catch(() => {});
    }
    if (profile) await stored().retire(id);
    if (isActive) sessionStore.getState().signOut();
    await forgetProfileData({ serverUrl, userId: userId ?? "" });
    context.emit();
  };

  return {
    getProfiles: () => profileTiles(stored().profiles, activeId(), avatarUrlOf),

    pickerAtStart() {
      const { loaded, profiles } = stored();
      if (loaded && asksAtStart === null) {
        asksAtStart = pickerAtStart({
          profiles: profiles.length,
          locked: profiles.some(({ locked }) => locked),
          resumedTab: returningProfile !== null && returningProfile === activeId(),
        });
        if (!asksAtStart) noteProfile(activeId());
      }
      return asksAtStart;
    },

    async switchProfile(id) {
      const profile = profileOf(id);
      if (!profile || !(await maySwitchTo(profile))) return false;
      if (!(await openProfile(services, id))) return false;
      context.expire("signIn");
      noteProfile(id);
      probe();
      return true;
    },

    async leaveProfile() {
      const id = activeId();
      if (id && (await isLocked(id))) await stored().leave(id);
    },

    async checkProfilePin(id, pin) {
      const check = await profileLock.check(id, pin);
      if (check.ok) pinGate.unlock(id);
      return check;
    },

    profilePinWait: (id) => profileLock.waitUntil(id),

    async setProfilePin(pin, currentPin) {
      const id = activeId();
      if (!id) throw new Error("No profile is open.");
      if (pin !== null && !isPin(pin)) throw new Error("A PIN is 4 digits.");
      if (await isLocked(id)) {
        if (!currentPin) throw new Error("The current PIN is needed.");
        const check = await profileLock.check(id, currentPin);
        if (!check.ok) return check;
      }
      await (pin === null ? profileLock.forget(id) : profileLock.set(id, pin));
      await stored().setLocked(id, pin !== null);
      return { ok: true };
    },

    async removeProfile(id) {
      await sendLast();
      await remove(id);
      sendPendingRevokes(); // goes on without the user: a server that is away can take minutes
    },

    async removeAllProfiles() {
      await sendLast();
      const active = activeId();
      const ids = stored().profiles.map(({ id }) => id);
      for (const id of ids) if (id !== active) await remove(id);
      if (active) await remove(active);
      sendPendingRevokes();
    },
  };
};
