import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { createSharedReads } from "../../lib/createSharedReads";
import { isRecent } from "../../lib/isRecent";
import type { SessionServices } from "../../session/createSessionServices";
import type { Features } from "../../source/contract/features";
import { FEATURES_KEY, featuresOwner } from "../../source/features";
import { KEPT_FORM } from "../../source/keptForm";
import { ANIME_CHECK_KEY } from "../../source/ownedDocuments";
import type { ReadStart, SourceContext } from "../../source/SourceContext";
import { featureFlags } from "./featureFlags";
import { type AnimeMemory, hasAnime } from "./hasAnime";

/** New titles may bring the first anime. */
const TRUE_FOR_MS = 24 * 3_600_000;

type Check = { owner: string; found: boolean; at: number };

/** Remembers across starts whether a user's libraries hold anime. */
export const createAnimeMemory = (
  { readJson, writeJson }: Pick<SourceContext, "readJson" | "writeJson">,
  owner: string,
): AnimeMemory => ({
  get() {
    const check = readJson(ANIME_CHECK_KEY) as Partial<Check> | null;
    const isKnown = check?.owner === owner && isRecent(check.at ?? 0, TRUE_FOR_MS);
    return isKnown ? check.found === true : undefined;
  },
  set: (found) => writeJson(ANIME_CHECK_KEY, { owner, found, at: Date.now() } satisfies Check),
});

const ASK_AGAIN_MS = 30_000;

/** Null from a server that doesn't answer. */
const isQuickConnectOn = (client: JellyfinClient) => client.getQuickConnectEnabled().catch(() => null);

const readViews = (client: JellyfinClient, userId: string) => client.getViews(userId).then(itemsOf, () => null);

export type FeatureProbeOptions = {
  /** The features that the app has; the others stay off, whatever the server offers. */
  built: readonly (keyof Features)[];
  /** Whether this device has a place for downloads. Never fails. */
  downloadsSupported?: () => Promise<boolean>;
  /** What the device keeps of the user's music and books. Never fails. */
  savedMedia?: () => Promise<readonly { kind: string }[]>;
};

/** Finds out what the session's server, its plugin and this device offer to whoever is signed in. Never fails. */
export const createFeatureProbe = (
  context: SourceContext,
  { sessionStore, capabilities }: SessionServices,
  { built, downloadsSupported, savedMedia }: FeatureProbeOptions,
) => {
  const isBuilt = (name: keyof Features) => built.includes(name);
  const needsViews = (["music", "books", "liveTv", "anime"] as const).some(isBuilt);
  /** By user and libraries: where there is none, it takes long to be sure. */
  const anime = createSharedReads<boolean>({ keepMs: Number.POSITIVE_INFINITY });
  let askAgainTimer: ReturnType<typeof setTimeout> | undefined;
  /** Whose libraries the features tell of. */
  let librariesOf = featuresOwner(sessionStore.getState());

  const findAnime = (client: JellyfinClient, owner: string, userId: string, views: readonly JellyfinItem[]) =>
    anime.join(JSON.stringify([owner, views.map(({ Id }) => Id)]), () =>
      hasAnime(client, userId, views, createAnimeMemory(context, owner)),
    );

  /** Only a server that doesn't answer leaves it to the device. */
  const readSaved = async (answered: boolean) => {
    const kinds = answered ? [] : ((await savedMedia?.()) ?? []);
    return { music: kinds.some(({ kind }) => kind !== "book"), books: kinds.some(({ kind }) => kind === "book") };
  };

  /** Where a lost connection goes unnoticed, nothing else would bring back what a missing answer has hidden. */
  const probeOnceAnswered = (read: ReadStart) => {
    clearTimeout(askAgainTimer);
    askAgainTimer = setTimeout(async () => {
      if (!context.isCurrent(read) || !context.isOnline()) return;
      const answer = await isQuickConnectOn(context.client());
      if (!context.isCurrent(read)) return;
      if (answer === null) probeOnceAnswered(read);
      else probe();
    }, ASK_AGAIN_MS);
  };

  const probe = async (): Promise<void> => {
    const session = sessionStore.getState();
    if (!session.serverUrl) return;
    const read = context.startRead();
    const client = context.client();
    const owner = featuresOwner(session);
    const userId = owner ? session.userId : null;

    const settle = (found: Partial<Features>, answered = false) => {
      if (!context.isCurrent(read)) return;
      const known = Object.entries(found).filter(([name]) => isBuilt(name as keyof Features));
      Object.assign(context.features, Object.fromEntries(known));
      if (owner && answered && context.isOnline()) {
        context.writeJson(FEATURES_KEY, { form: KEPT_FORM, owner, features: context.features });
      }
      context.emit("features");
    };

    // An unreachable server is no reason to hide what lies on the device.
    const downloads = userId ? downloadsSupported?.() : undefined;
    downloads?.then((downloads) => settle({ downloads }));

    const [quickConnect, views] = await Promise.all([
      isQuickConnectOn(client),
      userId && needsViews ? readViews(client, userId) : null,
      capabilities.capabilitiesReady(session.serverUrl),
    ]);
    const answered = quickConnect !== null;
    const saved = await readSaved(answered);
    if (!context.isCurrent(read)) return;
    // Libraries that can't be read stay as they were, unless they were somebody else's.
    const isAnother = userId !== null && owner !== librariesOf;
    const known = answered ? (views ?? (isAnother ? [] : null)) : [];
    settle(
      {
        ...(answered && { quickConnect }),
        ...(isAnother && { anime: false }),
        ...(userId && featureFlags({ answered, views: known, gates: context.gates(), saved })),
      },
      answered,
    );
    if (userId) librariesOf = owner;
    // What the device finds out later than the server is to be remembered, too.
    if (answered) downloads?.then((downloads) => settle({ downloads }, answered));

    if (!answered || (userId && needsViews && !views)) probeOnceAnswered(read);
    if (userId && views && isBuilt("anime")) {
      findAnime(client, owner, userId, views).then(
        (anime) => settle({ anime }, answered),
        () => {}, // it stays as it was
      );
    }
  };

  return probe;
};
