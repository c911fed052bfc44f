import { createQueue } from "../../lib/createQueue";
import { createSharedReads } from "../../lib/createSharedReads";
import { type OwnerKey, ownerOf } from "../../session/ownerKey";
import { type DataOwner, ownedKey } from "../../source/ownedDocuments";
import { PREFS_CLIENT, PREFS_UNAVAILABLE } from "../../source/preferenceDocuments";
import type { SourceContext } from "../../source/SourceContext";
import { besideOthers, choicesOver, type Merges, valuesOf } from "./choices";
import { createSharedDocument, type KeptDocument, type SharedDocument } from "./createSharedDocument";

type Texts = Record<string, string>;

type OwnDocumentParts<Entries extends object> = {
  /** Its name on the server, and on the device. */
  id: string;
  /** What its texts mean, and how they are written. Without these, they stand for themselves. */
  parse?: (texts: Texts, userId: string) => Entries | Promise<Entries>;
  print?: (entries: Entries) => Texts;
  merges?: Merges<Entries>;
  /** What the device keeps of it, to answer at once and without a connection. */
  kept?: (entries: Entries) => Partial<Entries>;
  /** Whether a change shows at once, and waits on the device until the server takes it. Otherwise it can fail. */
  waits?: boolean;
  /** For how long it counts as read. Without an end, only a refresh has it read again. */
  freshMs?: number;
  /** Hears of what has changed since it was asked for. */
  onChange?: (now: Entries, before: Entries | undefined) => void;
};

const textsIn = (prefs: Record<string, string | null> = {}): Texts =>
  Object.fromEntries(Object.entries(prefs).filter((entry): entry is [string, string] => entry[1] !== null));

/** A document that the server keeps for each user, and that all devices of a user read and write. */
export const createOwnDocument = <Entries extends object = Texts>(
  context: SourceContext,
  parts: OwnDocumentParts<Entries>,
) => {
  const { id, merges, kept, waits = false, freshMs = Number.POSITIVE_INFINITY, onChange } = parts;
  const { parse = (texts) => texts as Entries, print = (entries) => entries as Texts } = parts;
  const { storage } = context;
  const documents = context.keep(new Map<string, Promise<SharedDocument<Entries>>>());
  const reads = context.keep(createSharedReads<void>({ keepMs: freshMs }), "refresh", "signIn");

  const readKept = async (owner: OwnerKey): Promise<KeptDocument<Entries>> => {
    try {
      return Object(JSON.parse((await storage.getItem(ownedKey(id, owner))) ?? "{}"));
    } catch {
      return {};
    }
  };

  /** Other tabs of the browser write in the same place. */
  const createKeep = (owner: OwnerKey, { choices: last = {} }: KeptDocument<Entries>) => {
    const inTurn = createQueue();
    return ({ entries, choices = {} }: KeptDocument<Entries>) =>
      inTurn(async () => {
        const found = waits ? (await readKept(owner)).choices : {};
        const document = {
          entries: entries && kept?.(entries),
          ...(waits && { choices: besideOthers(choices, { found, kept: last }) }),
        };
        try {
          await storage.setItem(ownedKey(id, owner), JSON.stringify(document));
          last = choices;
        } catch {} // it lasts until the app ends
      });
  };

  const open = async (userId: string) => {
    const started = context.startRead();
    const isOpen = () => context.isCurrent(started);
    const firstClient = context.client();
    const client = () => (isOpen() ? context.client() : firstClient);
    const address = { id, userId, client: PREFS_CLIENT };

    const read = async () => {
      const found = await client().getDisplayPreferences(address);
      const write = (entries: Entries) => {
        const preferences = { ...found, Id: id, Client: PREFS_CLIENT, CustomPrefs: print(entries) };
        return client().updateDisplayPreferences({ ...address, preferences });
      };
      return { entries: await parse(textsIn(found.CustomPrefs), userId), write };
    };
    const unavailable = () => {
      throw new Error(PREFS_UNAVAILABLE);
    };

    const owner = context.owner();
    const isOwn = userId === context.session().userId;
    const onDevice = isOwn && (kept || waits) ? await readKept(owner) : undefined;
    return createSharedDocument<Entries>({
      read: () => read().catch(unavailable),
      merges,
      waits,
      isOpen,
      ...(isOwn && { onChange }),
      ...(onDevice && { kept: onDevice, keep: createKeep(owner, onDevice) }),
    });
  };

  const of = (userId: string) => {
    const document = documents.get(userId) ?? open(userId);
    documents.set(userId, document);
    return document;
  };

  const begin = async (userId = context.session().userId) => {
    const document = await of(userId);
    return { document, reading: reads.join(userId, document.sync) };
  };

  return {
    /** Answers at once if anything is known. The server is asked all the same. */
    async get() {
      const { document, reading } = await begin();
      if (!document.shown()) await reading;
      reading.catch(() => {});
      return document.shown()!;
    },
    /** As the server has had it lately, with what was changed since. */
    async read(userId?: string) {
      const { document, reading } = await begin(userId);
      await reading;
      return document.shown()!;
    },
    /** As the server has it now. */
    async readAnew() {
      const document = await of(context.session().userId);
      await document.sync();
      return document.shown()!;
    },
    async change(changes: Partial<Entries>, userId = context.session().userId) {
      const document = await of(userId);
      await document.change(changes);
      return document.shown()!;
    },
    /** Sends what waits on the device. Never fails. */
    async flush() {
      try {
        const document = await of(context.session().userId);
        if (!document.isSettled()) await document.sync();
      } catch {}
    },
    /** The server was set up anew: what the device keeps holds wherever the new document says no more than `defaults`. */
    async outlast(owner: OwnerKey, defaults: Entries) {
      const { entries, choices = {} } = await readKept(owner);
      const kept = choicesOver(defaults, { ...entries, ...valuesOf<Entries>(choices) });
      await storage.setItem(ownedKey(id, owner), JSON.stringify({ choices: kept }));
    },
    /** Removes what the device keeps of it for somebody. */
    forget: async ({ serverUrl, userId }: DataOwner) => storage.removeItem(ownedKey(id, ownerOf(serverUrl, userId))),
  };
};
