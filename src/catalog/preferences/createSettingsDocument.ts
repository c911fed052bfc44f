import { createSlot } from "../../lib/createSlot";
import { isRecord } from "../../lib/isRecord";
import { listOf } from "../../lib/valueReaders";
import type { OwnerKey } from "../../session/ownerKey";
import type { HomeRowSetting, Settings } from "../../source/contract/settings";
import { defaultSettings } from "../../source/defaultSettings";
import { type AppPrefs, NEXT_PREFS_ID, PREFS_UNAVAILABLE } from "../../source/preferenceDocuments";
import type { SourceContext } from "../../source/SourceContext";
import { settingsFromPolicy } from "./adminPolicy";
import { createOwnDocument } from "./createOwnDocument";
import { importLegacyPrefs } from "./importLegacyPrefs";
import { mergeHomeRows } from "./mergeHomeRows";
import { withNewHomeRows } from "./withNewHomeRows";

/** None where the text can't be read, such as one that was cut short: else nothing could ever be saved again. */
const savedSettings = (text = ""): Partial<Settings> | undefined => {
  try {
    const saved = JSON.parse(text);
    return isRecord(saved) ? saved : undefined;
  } catch {
    return undefined;
  }
};

/** The user's settings on the server. A change is on screen before the server has it. */
export const createSettingsDocument = (context: SourceContext, appPrefsOf: (userId: string) => Promise<AppPrefs>) => {
  /** Screens show the defaults, because the user's own settings couldn't be read. */
  const showsDefaults = context.keep(createSlot<true>());

  const document = createOwnDocument<Settings>(context, {
    id: NEXT_PREFS_ID,
    async parse(texts, userId) {
      const saved = savedSettings(texts.settings);
      if (!saved) {
        const prefs = await appPrefsOf(userId);
        return { ...defaultSettings, ...settingsFromPolicy(prefs), ...importLegacyPrefs(prefs) };
      }
      const homeRows = listOf(saved.homeRows ?? defaultSettings.homeRows).filter(isRecord) as HomeRowSetting[];
      return { ...defaultSettings, ...saved, homeRows: withNewHomeRows(homeRows) };
    },
    print: (settings) => ({ settings: JSON.stringify(settings) }),
    merges: { homeRows: mergeHomeRows },
    kept: (settings) => settings,
    waits: true,
    onChange(_now, before) {
      if (!before && !showsDefaults.get()) return;
      showsDefaults.clear();
      context.emit();
    },
  });
  /** An earlier release may have kept them, which knew fewer. */
  const read = async (): Promise<Settings> => ({ ...defaultSettings, ...(await document.get()) });

  return {
    flush: document.flush,
    forget: document.forget,
    outlast: (owner: OwnerKey) => document.outlast(owner, defaultSettings),

    getSettings: () =>
      read().catch(() => {
        showsDefaults.set(true);
        return { ...defaultSettings };
      }),

    async saveSettings(changes: Partial<Settings>) {
      const started = context.startRead();
      // Some changes carry along what was on screen.
      const isMadeOnDefaults = showsDefaults.get();
      await read();
      if (isMadeOnDefaults) throw new Error(PREFS_UNAVAILABLE);
      if (!context.isCurrent(started)) throw new Error("The account changed; nothing was saved.");
      return document.change(changes);
    },
  };
};
