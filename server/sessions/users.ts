/*
 * Holds the fixed list of users and the server's own identity, and turns a user into what clients
 * are told. Lookups hand out the very objects of the list, which `openSession` relies on when it
 * compares users.
 */
import type { UserDto } from "@jellyfin/sdk/lib/generated-client/models";
import { idOf } from "../formats";

export const SERVER_ID = idOf("velmoria-sample-server");
export const SERVER_NAME = "Velmoria Sample";
export const SERVER_VERSION = "12.0.0";

export type User = {
  id: string;
  name: string;
  password: string;
  isAdministrator: boolean;
  /** Administrators may without it. */
  recordsTv?: boolean;
  /** Files of the library; streams are open to everybody. */
  downloads?: boolean;
  picture?: string;
};

/**
 * `details` come last and can replace any default. The id is made from the name, so two users of
 * one name would share it.
 */
const user = (name: string, details?: Partial<User>): User => ({
  id: idOf(`user-${name}`),
  name,
  password: name.toLowerCase(),
  isAdministrator: false,
  ...details,
});

export const users: readonly User[] = [
  user("Ada", { isAdministrator: true, picture: "cast-fairweather.jpg" }),
  user("Ben"),
  user("Cleo", { recordsTv: true, downloads: false }),
];

/**
 * An id must match exactly, a name in any case. The result is undefined if nobody matches.
 */
export const findUser = (idOrName: string) =>
  users.find(({ id, name }) => id === idOrName || name.toLowerCase() === idOrName.toLowerCase());

/** For tests, which name users that exist. */
export const userNamed = (name: string) => {
  const user = findUser(name);
  if (!user) throw new Error(`There is no user "${name}".`);
  return user;
};

/**
 * The password isn't picked out, so it can't slip into the reply. Rights left open fall back to
 * the defaults here: Ben may download and not manage recordings, and for Cleo it is the other way
 * round.
 */
export const toUserDto = ({
  id,
  name,
  isAdministrator,
  recordsTv = false,
  downloads = true,
  picture,
}: User): UserDto => ({
  Name: name,
  ServerId: SERVER_ID,
  Id: id,
  ...(picture && { PrimaryImageTag: idOf(picture) }),
  HasPassword: true,
  HasConfiguredPassword: true,
  HasConfiguredEasyPassword: false,
  EnableAutoLogin: false,
  Policy: {
    IsAdministrator: isAdministrator,
    IsHidden: false,
    IsDisabled: false,
    EnableMediaPlayback: true,
    EnableVideoPlaybackTranscoding: true,
    EnablePlaybackRemuxing: true,
    EnableContentDownloading: downloads,
    EnableRemoteControlOfOtherUsers: isAdministrator,
    EnableLiveTvAccess: true,
    EnableLiveTvManagement: recordsTv,
    EnableAllFolders: true,
    EnableAllDevices: true,
    AuthenticationProviderId: "Jellyfin.Server.Implementations.Users.DefaultAuthenticationProvider",
    PasswordResetProviderId: "Jellyfin.Server.Implementations.Users.DefaultPasswordResetProvider",
  },
});
