/*
 * Builds the state that the demo's operations share, and hands out the means to subscribe to it
 * and to end it. Session and settings are read from storage once, then live in this closure and
 * are written back at each change. Titles live in memory alone. A change replaces the value first
 * and emits afterwards, without topics, so that listeners who ask at once get the new state.
 */
import { createSignal } from "../../lib/createSignal";
import { wait } from "../../lib/wait";
import type { Settings } from "../../source/contract/settings";
import type { Topic } from "../../source/contract/topics";
import { defaultSettings } from "../../source/defaultSettings";
import { buildCatalog } from "../catalog/buildCatalog";
import type { DemoFrame, DemoOptions } from "./DemoFrame";
import type { DemoSession } from "./DemoSession";
import { known } from "./known";
import { readStored, writeStored } from "./storedValues";

const SESSION_KEY = "velmoria-demo-session";

/**
 * Without `media`, films and texts are found next to the pictures: `lantern.html` becomes
 * `art("../media/lantern.html")`.
 */
export const createDemoFrame = ({
  latencyMs = 180,
  showcase,
  art,
  media = (fileName) => art(`../media/${fileName}`),
  simulateDownloads = false,
}: DemoOptions) => {
  const changes = createSignal<readonly Topic[]>();
  const ends: (() => void)[] = [];
  let listening: (() => void)[] = [];

  // A showcase has settings of its own, while the session below is shared with the plain demo.
  const settingsKey = showcase ? "velmoria-showcase-settings" : "velmoria-demo-settings";
  // The later spread wins: defaults, then the showcase's rows, then what was stored. Spreading
  // null or undefined adds nothing.
  let settings: Settings = {
    ...defaultSettings,
    ...(showcase?.homeRows && { homeRows: showcase.homeRows }),
    ...readStored<Partial<Settings>>(settingsKey),
  };
  let session = readStored<DemoSession>(SESSION_KEY);

  const frame: DemoFrame = {
    showcase,
    simulates: simulateDownloads,
    art,
    media,

    async respond(value) {
      if (latencyMs > 0) await wait(latencyMs);
      return value;
    },
    emit: (...topics) => changes.tell(topics),
    onDispose: (end) => void ends.push(end),

    session: () => session,
    open(next) {
      session = next;
      writeStored(SESSION_KEY, next);
      frame.emit();
    },
    isAdmin: () => session?.isAdmin ?? false,
    user: () => ({ id: session?.userId ?? "demo-user", name: session?.userName ?? "Demo" }),

    settings: () => settings,
    changeSettings(wanted) {
      settings = { ...settings, ...wanted };
      writeStored(settingsKey, settings);
      frame.emit();
      return settings;
    },

    titles: (showcase?.catalog ?? buildCatalog)(art),
    title: (id) => known(frame.titles, id, "title"),
    update(id, wanted) {
      // An unknown id throws in `frame.title`, before anything is written.
      frame.titles[id] = { ...frame.title(id), ...wanted };
      frame.emit();
    },
  };

  return {
    frame,
    subscribe(listener: (topics: readonly Topic[]) => void) {
      const stop = changes.listen(listener);
      listening.push(stop);
      return stop;
    },
    /** Answers that are on their way still arrive; nobody hears of changes any more. */
    dispose() {
      // The ends run first, in the order in which they were registered, while listeners are still
      // subscribed.
      for (const end of [...ends, ...listening]) end();
      listening = [];
    },
  };
};
