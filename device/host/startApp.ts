/*
 * Runs the app's bundle in a separate engine and returns the controls by which a test drives it.
 * Calls into the app pass through one guard, which turns what they throw into a report and falls
 * silent after the stop. The order matters: timers, renderer and modules are built first, then
 * placed on the engine's global object, then the bundle runs, and last the app is started. From
 * there events go in through the renderer or the emitter, and tests look at the views that were
 * drawn.
 */
import { readFileSync } from "node:fs";
import { setTimeout as pause } from "node:timers/promises";
import { createContext, runInContext } from "node:vm";
import type { Emit, Report, Run, Tell } from "./AppCalls";
import { createModules, type DeviceTraits } from "./createModules";
import { createRenderer } from "./createRenderer";
import { createMemory } from "./createStorage";
import { createTimers } from "./createTimers";
import type { NativeView } from "./NativeView";

/** What the phones' engine lacks of Node's goes, so that its use fails here, too. */
const FORGET = `
  delete Array.prototype.toSorted;
  for (const name of ["PluralRules", "RelativeTimeFormat", "ListFormat", "Locale", "DisplayNames", "Segmenter"])
    delete Intl[name];
  for (const name of ["FinalizationRegistry", "SharedArrayBuffer", "Atomics", "WebAssembly", "console"])
    delete globalThis[name];
`;

/**
 * The place in the list is the level's number: 3 is "error", which counts among the failures.
 */
const LOG_LEVELS = ["log", "info", "warn", "error"] as const;

/**
 * Split at single spaces; "Load" below becomes the event `topVideoLoad` with the property
 * `onVideoLoad`.
 */
const VIDEO_PROPS = "src paused muted volume rate resizeMode playInBackground showNotificationControls";
const VIDEO_EVENTS = "Load Progress End PlaybackStateChanged AudioBecomingNoisy";

/** Of the video view React learns the properties and events from the native side. */
const nativeViews = {
  RCTVideo: {
    NativeProps: Object.fromEntries(VIDEO_PROPS.split(" ").map((name) => [name, "any"])),
    directEventTypes: Object.fromEntries(
      VIDEO_EVENTS.split(" ").map((name) => [`topVideo${name}`, { registrationName: `onVideo${name}` }]),
    ),
  },
};

const WINDOWS = { phone: { width: 390, height: 844 }, tv: { width: 960, height: 540 } };

/**
 * Ends at the lower edge of the phone's window, 500 + 344 = 844, so both must change together.
 */
const KEYBOARD = { screenX: 0, screenY: 500, width: 390, height: 344 };

type Callable = Record<string, (...args: unknown[]) => unknown>;

type Start = {
  platform: DeviceTraits["platform"];
  kind: keyof typeof WINDOWS;
  memory?: ReturnType<typeof createMemory>;
};

/** Starts the phones' own bundle in Node: above, an engine without pages; below, what the native side would answer. */
export const startApp = ({ platform, kind, memory = createMemory() }: Start) => {
  const traits = { platform, tv: kind === "tv", window: WINDOWS[kind] };
  const reports: Report[] = [];
  let stopped = false;
  const tell: Tell = (kind, message) => void reports.push({ kind, message });

  /** On a device, an app that throws into the native side ends. */
  const run: Run = (call) => {
    // Timers and replies may still arrive after the stop; they no longer reach the app.
    if (stopped) return;
    try {
      return call();
    } catch (error) {
      // Thrown values need not be errors, and those from the engine have its own Error class, so
      // this looks for a stack instead of a type.
      tell("fatal", String((error as Error)?.stack ?? error));
    }
  };

  // Holds functions that return a module, called anew for each call.
  const callables = new Map<string, () => Callable>();
  // An unknown module or method is passed over in silence and gives undefined.
  const call = (module: string, method: string, ...args: unknown[]) =>
    run(() =>
      callables
        .get(module)?.()
        [method]?.(...args),
    );
  const emit: Emit = (event, body) => call("RCTDeviceEventEmitter", "emit", event, body);

  const timers = createTimers(run);
  const renderer = createRenderer({ ...traits, run });
  const modules = createModules({
    ...traits,
    memory,
    refs: renderer.refs,
    changeView: renderer.change,
    emit,
    run,
    tell,
  });
  // A method that a module lacks becomes one that does nothing, so the app can call it without
  // harm to the run.
  const silent = { get: (module: object, method: string) => Reflect.get(module, method) ?? (() => {}) };

  const engine = createContext();
  // Has to come before the bundle, which might otherwise pick up what is about to go.
  runInContext(FORGET, engine);
  // A fresh context holds only the language's own globals, so timers, `TextEncoder` and the base64
  // functions must be handed in.
  Object.assign(runInContext("globalThis", engine), timers.functions, {
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, module: () => Callable) => callables.set(name, module),
    RN$LegacyInterop_UIManager_getConstants: () => nativeViews,
    HermesInternal: { hasPromise: () => true },
    nativeFabricUIManager: renderer.manager,
    nativeLoggingHook: (message: string, level: number) => tell(LOG_LEVELS[level] ?? "log", message),
    nativeModuleProxy: new Proxy(modules, {
      // Unknown modules are null, so the app can tell a missing module from a missing method.
      get: (known, name: string) => (known[name] ? new Proxy(known[name], silent) : null),
    }),
    TextEncoder,
    atob,
    btoa,
  });

  const bundle = `dist/native/${platform}/bundle.js`;
  // Reading inside the guard makes a missing bundle a fatal report, which `find` later adds to its
  // error.
  run(() => runInContext(readFileSync(bundle, "utf8"), engine, { filename: bundle }));
  call("AppRegistry", "runApplication", "VelmoriaApp", { rootTag: 1 });

  const { send } = renderer;

  /** What no app should tell. */
  const failures = () =>
    reports.filter(({ kind }) => kind === "fatal" || kind === "error").map(({ message }) => message);

  const touch = (view: NativeView) => {
    const finger = { identifier: 1, target: view.tag, pageX: 0, pageY: 0, timestamp: performance.now() };
    send(view, "topTouchStart", { ...finger, touches: [finger], changedTouches: [finger] });
    // `touches` lists the fingers still down, so it is empty once the finger lifts, while
    // `changedTouches` names the one that did.
    send(view, "topTouchEnd", { ...finger, touches: [], changedTouches: [finger] });
  };

  const select = (view: NativeView) => {
    // The focus comes first, as a view is focused before it can be pressed.
    for (const event of ["topFocus", "topPressIn", "topPressOut"]) send(view, event);
  };

  const look = (looks: boolean) => {
    // Sent before the rest begins or ends, so the app hears of the change first.
    emit("appStateDidChange", { app_state: looks ? "active" : "background" });
    if (platform === "ios") return;
    // Timers wake before the renderer: what they draw at once joins the waiting tree, and only the
    // latest is shown.
    timers.rest(!looks);
    renderer.rest(!looks);
  };

  return {
    send,

    /** Locks the phone, or opens another app. */
    leave: () => look(false),
    comeBack: () => look(true),

    /** The first view that the test accepts, once there is one. */
    find: async (accepts: (view: NativeView) => boolean) => {
      // Looks at once, then every 10 ms for up to 30 seconds.
      for (const late = Date.now() + 30_000; Date.now() < late; await pause(10)) {
        const found = [...renderer.views()].find(accepts);
        if (found) return found;
      }
      // Prints the source of the test's condition along with the app's failures, which often
      // explain why nothing came.
      throw new Error([`Nothing was drawn that fits ${accepts}`, ...failures()].join("\n"));
    },

    press: traits.tv ? select : touch,

    /** On a phone, the keyboard covers the lower half from then on. */
    type: (view: NativeView, text: string) => {
      send(view, "topFocus");
      if (!traits.tv) emit("keyboardDidShow", { endCoordinates: KEYBOARD });
      // The text stands for the field's whole content, not for an addition to it.
      send(view, "topChange", { text, eventCount: 1 });
    },

    failures,

    stop: () => {
      // Set before the timers go, so nothing can enter the app in between. Intervals left running
      // would keep Node from ending.
      stopped = true;
      timers.stopAll();
    },
  };
};
