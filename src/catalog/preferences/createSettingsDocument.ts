import { createQueue } from "../../lib/createQueue";
import { createSlot } from "../../lib/createSlot";
import type { Settings } from "../../source/contract/settings";
import { defaultSettings } from "../../source/defaultSettings";
import { NEXT_PREFS_ID, PREFS_CLIENT, PREFS_UNAVAILABLE } from "../../source/preferenceDocuments";
import { keepEqual } from "../../source/query/keepEqual";
import type { SourceContext } from "../../source/SourceContext";
import type { Account } from "./appPrefsDocument";
import type { AppPrefsDocument } from "./createAppPrefs";
import { createLaterCheck } from "./createLaterCheck";
import { importLegacyPrefs } from "./importLegacyPrefs";
import { undoneChanges } from "./undoneChanges";
import { withNewHomeRows } from "./withNewHomeRows";

/** The pauses after settings that couldn't be read, such as while the server is busy saving them. */
const READ_AGAIN_MS = [5000, 15_000, 45_000];

type Changes = Partial<Settings>;

/** One user's reads and writes of the document, one after another. */
type Work = {
  queue: ReturnType<typeof createQueue>;
  reading?: Promise<Settings>;
  /** Changes that are on screen and not yet on the server. */
  unsaved: Changes;
  /** Looks whether another device undid what was saved. */
  checkLater: ReturnType<typeof createLaterCheck>;
  /** Screens show the defaults, because the user's own settings couldn't be read. */
  showsDefaults: boolean;
};

const startWork = (): Work => {
  const queue = createQueue();
  return { queue, unsaved: {}, checkLater: createLaterCheck(queue), showsDefaults: false };
};

/** Changes that carry something of what was on screen along. */
const buildsOnShown = (changes: Changes) => "homeRows" in changes || "customAccent" in changes;

/** What is still to be saved once `saved` has been. */
const withoutSaved = (changes: Changes, saved: Changes): Changes =>
  Object.fromEntries(Object.entries(changes).filter(([name, value]) => value !== saved[name as keyof Changes]));

const unavailable = (): never => {
  throw new Error(PREFS_UNAVAILABLE);
};

/** The user's settings on the server. A change is on screen before the server has it. */
export const createSettingsDocument = (context: SourceContext, { readPrefsOf, readAppPrefs }: AppPrefsDocument) => {
  let work = startWork();
  context.keep({
    clear: () => {
      work = startWork();
    },
  });
  const held = context.keep(createSlot<Settings>(), "refresh", "signIn");

  const documentOf = (userId: string) => ({ id: NEXT_PREFS_ID, userId, client: PREFS_CLIENT });

  const load = async (account: Account, readPrefs = () => readPrefsOf(account)): Promise<Settings> => {
    const { CustomPrefs } = await account.client.getDisplayPreferences(documentOf(account.userId));
    if (!CustomPrefs?.settings) return { ...defaultSettings, ...importLegacyPrefs(await readPrefs()) };
    const settings: Settings = { ...defaultSettings, ...JSON.parse(CustomPrefs.settings) };
    return { ...settings, homeRows: withNewHomeRows(settings.homeRows) };
  };

  const write = ({ client, userId }: Account, settings: Settings) => {
    const CustomPrefs = { settings: JSON.stringify(settings) };
    const preferences = { Id: NEXT_PREFS_ID, Client: PREFS_CLIENT, CustomPrefs };
    return client.updateDisplayPreferences({ ...documentOf(userId), preferences });
  };

  const account = (): Account => ({ userId: context.session().userId, client: context.client() });

  const read = async (): Promise<Settings> => {
    const known = held.get();
    if (known) return known;
    const current = work;
    const started = context.startRead();
    const reader = account();
    const readOnce = async () => {
      // Home reads the same preferences when the app starts.
      const readPrefs = () => (context.isCurrent(started) ? readAppPrefs() : readPrefsOf(reader));
      const settings = await load(reader, readPrefs);
      if (!context.isCurrent(started)) return settings;
      held.set(settings);
      current.unsaved = {};
      if (current.showsDefaults) {
        current.showsDefaults = false;
        context.emit();
      }
      return settings;
    };
    current.reading ??= current.queue(readOnce).finally(() => {
      current.reading = undefined;
    });
    return current.reading;
  };

  const adopt = (settings: Settings) => {
    const adopted = keepEqual(held.get(), settings);
    if (adopted === held.get()) return;
    held.set(adopted);
    context.emit();
  };

  /** Nobody else asks again for settings that look like the defaults. */
  const readAgainLater = (current: Work, [delay, ...delays] = READ_AGAIN_MS) => {
    if (delay === undefined) return;
    setTimeout(() => {
      if (current === work && current.showsDefaults) read().catch(() => readAgainLater(current, delays));
    }, delay);
  };

  return {
    async getSettings(): Promise<Settings> {
      const current = work;
      try {
        return await read();
      } catch {
        if (!current.showsDefaults) readAgainLater(current);
        current.showsDefaults = true;
        return { ...defaultSettings };
      }
    },

    async saveSettings(changes: Changes): Promise<Settings> {
      const writer = account();
      const started = context.startRead();
      const current = work;
      const madeOnDefaults = current.showsDefaults && buildsOnShown(changes);
      const shown = await read().catch(unavailable);
      if (madeOnDefaults) unavailable();
      if (!context.isCurrent(started)) throw new Error("The account changed; nothing was saved.");

      const unsaved = { ...current.unsaved, ...changes };
      current.unsaved = unsaved;
      held.set({ ...(held.get() ?? shown), ...changes });
      context.emit();

      return current.queue(async () => {
        // Another device may have changed other settings meanwhile.
        const before = await load(writer).catch(unavailable);
        const settings = { ...before, ...unsaved };
        await write(writer, settings);
        current.checkLater(before, unsaved, async (saved) => {
          if (!context.isCurrent(started)) return;
          const now = await load(writer);
          const undone = undoneChanges(saved, now);
          const mended = { ...now, ...undone };
          if (Object.keys(undone).length > 0) await write(writer, mended);
          if (context.isCurrent(started)) adopt({ ...mended, ...current.unsaved });
        });
        current.unsaved = withoutSaved(current.unsaved, unsaved);
        if (context.isCurrent(started)) adopt({ ...settings, ...current.unsaved });
        return settings;
      });
    },
  };
};
