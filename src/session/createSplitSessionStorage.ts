import { createQueue } from "../lib/createQueue";
import { errorName } from "../lib/errorName";
import { asText } from "../lib/valueReaders";
import type { KeyValueStorage } from "../platform/storage/types";
import type { SessionStorage } from "./createSessionStore";
import type { TokenStore } from "./createTokenStore";
import { type OwnerKey, ownerOf } from "./ownerKey";
import type { ProfilesStore } from "./profiles/createProfilesStore";

/** Where releases without profiles kept the one token they had. */
const SESSION_TOKEN_KEY = "session";

type SplitSessionStorageOptions = {
  plain: KeyValueStorage;
  tokens: TokenStore;
  profiles: ProfilesStore;
  /** Who is inside already, in a tab that was reloaded or opened by a link. */
  returning?: OwnerKey | null;
  log?: (text: string) => void;
};

type SessionDocument = { state: Record<string, unknown> };

const parseDocument = (text: string | null): SessionDocument | null => {
  try {
    const document = JSON.parse(text ?? "null");
    return document?.state && typeof document.state === "object" ? document : null;
  } catch {
    return null;
  }
};

const withToken = (document: SessionDocument, token: string | null) =>
  JSON.stringify({ ...document, state: { ...document.state, token } });

/** For a run that begins with a PIN or a sign-in. What is stored stays as it is: other tabs may be reloaded. */
const withNobody = ({ state: { serverUrl }, ...document }: SessionDocument) =>
  withToken({ ...document, state: { serverUrl } }, null);

const withoutToken = ({ state: { token: _token, ...state }, ...document }: SessionDocument) =>
  JSON.stringify({ ...document, state });

/** Stores the session without its token, and adds the token of the session's profile on reading. */
export const createSplitSessionStorage = ({
  plain,
  tokens,
  profiles,
  returning = null,
  log = console.warn,
}: SplitSessionStorageOptions): SessionStorage => {
  const inTurn = createQueue();

  const warn = (action: string, error: unknown) =>
    log(`Session token: couldn't ${action} encrypted storage (${errorName(error)}).`);
  const readToken = async (read: () => Promise<string | null>) => {
    try {
      return await read();
    } catch (error) {
      warn("read from", error);
      return null;
    }
  };

  /** Releases without profiles kept their token in the document, or alone in the credential store. */
  const moveIntoProfile = async (key: string, document: SessionDocument) => {
    const { state } = document;
    const inDocument = asText(state.token);
    const token = inDocument || (await readToken(() => tokens.get(SESSION_TOKEN_KEY)));
    if (!token) return withToken(document, null);

    const profile = await profiles.getState().upgrade({
      serverUrl: asText(state.serverUrl),
      userId: asText(state.userId),
      userName: asText(state.userName),
      isAdmin: Boolean(state.isAdmin),
      token,
    });
    if (!profile) return withToken(document, token); // good for this run; the next start tries again

    const moved = { ...document, state: { ...state, deviceId: profile.deviceId } };
    try {
      await plain.setItem(key, withoutToken(moved));
      if (!inDocument)
        await tokens.remove(SESSION_TOKEN_KEY).catch((error) => warn("remove the old entry from", error));
    } catch {
      log("Session: couldn't save the session after moving its token.");
    }
    return withToken(moved, token);
  };

  /** Whose session this run has last read or stored. */
  let ours: unknown;

  /** A tab may hear late that its user has signed out, and somebody else has signed in since. */
  const isOthersNow = async (key: string) => {
    const stored = parseDocument(await plain.getItem(key))?.state.userId;
    return Boolean(stored) && stored !== ours;
  };

  const write = async (key: string, text: string) => {
    const document = parseDocument(text);
    if (document && !document.state.userId && (await isOthersNow(key))) return;
    if (document) ours = document.state.userId;
    await plain.setItem(key, document ? withoutToken(document) : text);
  };

  const read = async (key: string) => {
    const text = await plain.getItem(key);
    const document = parseDocument(text);
    ours = document?.state.userId;
    if (!document) return text;
    const { serverUrl, userId, deviceId } = document.state;
    if (typeof serverUrl !== "string" || typeof userId !== "string" || !userId) return withToken(document, null);
    if (!deviceId) return moveIntoProfile(key, document);
    // Only they tell whose the session is, once a server has moved.
    await profiles.getState().whenLoaded();
    const owner = ownerOf(serverUrl, userId);
    const profile = profiles.getState().profiles.find(({ id }) => id === owner);
    if (owner !== returning && (profile?.locked || profile?.state === "signed-out")) return withNobody(document);
    return withToken(document, await readToken(() => profiles.getState().tokenOf(owner)));
  };

  return {
    getItem: (key) => inTurn(() => read(key)),
    setItem: (key, text) => inTurn(() => write(key, text)),
    removeItem: (key) => inTurn(() => plain.removeItem(key)),
  };
};
