import { serverKey } from "../../jellyfin/capabilities/serverKey";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { AuthenticationResult, JellyfinUser } from "../../jellyfin/replies";
import type { SessionServices } from "../../session/createSessionServices";
import { saveSignIn } from "../../session/openSession";
import { keepOwner, type OwnerKey, ownerOf } from "../../session/ownerKey";
import type { Profile } from "../../session/profiles/Profile";
import type { SessionSummary } from "../../source/contract/session";
import type { SourceContext } from "../../source/SourceContext";
import type { PinGate } from "./createPinGate";
import { readServer } from "./readServer";
import { sessionSummary } from "./sessionSummary";

export const ANOTHER_ACCOUNT = "That's another account. Add it as a new profile instead.";
export const HAS_PROFILE = "That account has a profile of its own on this device. Remove that one first.";
export const PIN_FIRST = "Enter this profile's PIN first.";
export const LOCKED_HERE = "That account already has a profile here. Go back, and open it with its PIN.";

/** A client on its way to being signed in; `profile` is the one that it signs in again. */
export type SignInAttempt = { client: JellyfinClient; profile?: Profile };

export type SignInOptions = {
  pinGate: PinGate;
  probe: () => Promise<void>;
  /** The server of this profile was set up anew: it knows nothing of what the user has chosen. */
  onNewAccount: (profileId: OwnerKey) => Promise<unknown>;
};

/** What both ways to sign in share. */
export const createSignIn = (
  context: SourceContext,
  services: SessionServices,
  { pinGate, probe, onNewAccount }: SignInOptions,
) => {
  const { profilesStore, createProfileClient } = services;
  /** Kept until a sign-in succeeds with it: a failed try uses up no id. */
  let newDeviceId: Promise<string> | undefined;

  const deviceIdForNewProfile = () => {
    newDeviceId ??= profilesStore
      .getState()
      .newDeviceId()
      .catch((error) => {
        newDeviceId = undefined;
        throw error;
      });
    return newDeviceId;
  };

  /**
   * Whether nothing is left at the old address. Anybody can set up a server with a name: only who may open the profile
   * counts.
   */
  const hasMoved = async ({ id, serverUrl }: Profile) => {
    if (id !== pinGate.activeId() && !(await pinGate.isLocked(id))) return false;
    return readServer(serverUrl).then(
      () => false,
      () => true,
    );
  };

  /** Why a profile can't go to an account that has another address or id. It can after its server's move or new set-up. */
  const refusalOf = async (profile: Profile, serverUrl: string, { Id, Name = "" }: JellyfinUser) => {
    if (Id !== profile.userId) {
      const isSameServer = serverKey(serverUrl) === serverKey(profile.serverUrl);
      const isSameName = Name.toLowerCase() === profile.userName.toLowerCase();
      if (!isSameName || !(isSameServer || (await hasMoved(profile)))) return ANOTHER_ACCOUNT;
    }
    if (profilesStore.getState().profiles.some(({ id }) => id === ownerOf(serverUrl, Id))) return HAS_PROFILE;
    return (await pinGate.mayEnter(profile.id)) ? undefined : PIN_FIRST;
  };

  /** One server may have several addresses: a profile keeps its account locked at all of them. */
  const mayEnterAs = async (userId: string) => {
    const ids = profilesStore.getState().profiles.flatMap((profile) => (profile.userId === userId ? profile.id : []));
    const answers = await Promise.all(ids.map(pinGate.mayEnter));
    return answers.length === 0 || answers.includes(true);
  };

  return {
    profileNamed: (profileId?: string) => profilesStore.getState().profiles.find(({ id }) => id === profileId),

    begin: async (serverUrl: string, profile?: Profile): Promise<SignInAttempt> => ({
      client: createProfileClient(serverUrl, profile?.deviceId ?? (await deviceIdForNewProfile())),
      profile,
    }),

    /** Reads who the server has signed in. Can be tried again with the same reply. */
    identify: async ({ client }: SignInAttempt, { AccessToken, User }: AuthenticationResult): Promise<JellyfinUser> => {
      client.setAccessToken(AccessToken);
      const user = await client.getCurrentUser();
      return { ...user, Id: user.Id || User.Id, Name: user.Name || User.Name };
    },

    /** Opens the session of an identified user. */
    enter: async (
      { client, profile }: SignInAttempt,
      user: JellyfinUser,
      typed?: { userName: string; password: string },
    ): Promise<SessionSummary> => {
      const { serverUrl, deviceId } = client.options;
      const id = ownerOf(serverUrl, user.Id);
      const turnAway = async (refusal: string) => {
        await client.logout().catch(() => {});
        throw new Error(refusal);
      };
      if (profile && id !== profile.id) {
        const refusal = await refusalOf(profile, serverUrl, user);
        if (refusal) await turnAway(refusal);
        if (user.Id !== profile.userId) await onNewAccount(profile.id);
        keepOwner(profile.id, serverUrl, user.Id);
        // Pictures in what was kept have the old address.
        await context.queryStore.clear(profile.id).catch(() => {});
      } else if (typed?.password === "" && !(await mayEnterAs(user.Id))) {
        // Whoever knows the name of an account without a password can sign in to it.
        await turnAway(profile ? PIN_FIRST : LOCKED_HERE);
      }
      await saveSignIn(services, {
        serverUrl,
        userId: user.Id,
        userName: user.Name || typed?.userName || "",
        isAdmin: user.Policy?.IsAdministrator === true,
        deviceId,
        token: client.token!,
        avatar: user.PrimaryImageTag ?? null,
      });
      if (!profile) newDeviceId = undefined;
      const session = sessionSummary(services)!;
      context.expire("signIn");
      await probe();
      return session;
    },
  };
};

export type SignIn = ReturnType<typeof createSignIn>;
