/*
 * Builds the table of native modules, by name, that the app finds on this pretended device.
 * Platform, television and window size decide which modules exist and which constants they give.
 * Calls that matter outside are passed on: `tell` gets errors and opened addresses, `changeView`
 * gets player commands, and `emit` carries events. Callbacks into the app go through `run`, which
 * keeps account of what they throw.
 */
import type { Emit, Run, Tell } from "./AppCalls";
import { createCastModules } from "./createCastModules";
import { createFiles } from "./createFiles";
import { createLocalFiles } from "./createLocalFiles";
import { createNetwork } from "./createNetwork";
import { createStorage, type Memory } from "./createStorage";

export type DeviceTraits = { platform: "android" | "ios"; tv: boolean; window: { width: number; height: number } };

type Modules = Readonly<Record<string, Readonly<Record<string, unknown>>>>;

/**
 * What the modules share with the rest of the device: `memory` holds the stored data and files,
 * `refs` becomes the DOM module, and `changeView` alters the props of the view with that tag.
 */
type ModuleNeeds = DeviceTraits & {
  memory: Memory;
  refs: object;
  changeView(tag: number, props: object): void;
  emit: Emit;
  run: Run;
  tell: Tell;
};

/** Modules that take every call without an answer. One that is missing here doesn't exist for the app. */
const SILENT = [
  "AlertManager",
  "DeviceEventManager",
  "KeyboardObserver",
  "NativeReactNativeFeatureFlagsCxx",
  "RNCWebViewModule",
  "RNSVGRenderableModule",
  "RNSVGSvgViewModule",
  "SoundManager",
  "TVNavigationEventEmitter",
  "UIManager",
  "WebSocketModule",
];

const answering = (constants: object) => ({ getConstants: () => constants });

/**
 * React Native tells a television by `uiMode` on Android and by `interfaceIdiom` on Apple's
 * systems, so `tv` has to show in both.
 */
const systemOf = (android: boolean, tv: boolean) =>
  android
    ? { Version: 35, Release: "15", Model: "Host", Brand: "Host", Manufacturer: "Host", uiMode: tv ? "tv" : "normal" }
    : { osVersion: "18.0", systemName: "iOS", interfaceIdiom: tv ? "tv" : "phone", forceTouchAvailable: false };

/**
 * Android reports physical pixels, which React Native divides by the scale: a window of 400 by 800
 * is sent as 800 by 1600 at scale 2 and comes out as 400 by 800 again. Apple's side sends points
 * as they are.
 */
const dimensionsOf = (android: boolean, { width, height }: DeviceTraits["window"]) => {
  if (android)
    return { windowPhysicalPixels: { width: 2 * width, height: 2 * height, scale: 2, fontScale: 1, densityDpi: 320 } };
  const window = { width, height, scale: 2, fontScale: 1 };
  return { window, screen: window };
};

/** Animations end at once, and tell so. */
const createAnimated = (run: Run) => ({
  startAnimatingNode: (
    _id: number,
    _node: number,
    { iterations, toValue }: { iterations?: number; toValue?: number },
    ended: (result: object) => void,
  ) => {
    // An animation with -1 iterations repeats for ever, so it never reports an end. Others report
    // their target value on a later turn, without any steps between.
    if (iterations !== -1) setTimeout(() => run(() => ended({ finished: true, value: toValue })));
  },
  getValue: (_node: number, answer: (value: number) => void) => run(() => answer(0)),
});

type Exception = { message: string; isFatal: boolean; stack: { methodName: string; lineNumber: number | null }[] };

/** The native modules that React Native and the app's libraries ask for, with the answers that the app waits for. */
export const createModules = (needs: ModuleNeeds): Modules => {
  const { platform, window, tv, memory, refs, changeView, emit, run, tell } = needs;
  const android = platform === "android";
  const animated = createAnimated(run);
  // Answers within the call itself, unlike the timers used for animations and idle callbacks.
  const answerNo = (answer: (value: boolean) => void) => run(() => answer(false));
  // Opens nothing: the address is only reported, and the promise resolves as if another app had
  // taken it.
  const openURL = async (url: string) => tell("opened", url);

  // Later entries replace earlier ones of the same name, so the silent modules come first and any
  // fuller one wins. A television gets no cast modules, and only Android gets the folder picker.
  return {
    ...Object.fromEntries(SILENT.map((name) => [name, {}])),
    ...createStorage(memory),
    ...createFiles(memory.files, { android, emit, run }),
    ...createNetwork({ android, emit, run }),
    ...(tv ? {} : createCastModules(emit)),
    ...(android ? createLocalFiles() : {}),
    PlatformConstants: answering({ isTesting: false, reactNativeVersion: {}, ...systemOf(android, tv) }),
    DeviceInfo: answering({ Dimensions: dimensionsOf(android, window) }),
    I18nManager: answering({ isRTL: false }),
    SourceCode: answering({ scriptURL: "" }),
    StatusBarManager: { ...answering({ HEIGHT: 24 }), setHidden: () => {} },
    RNCSafeAreaContext: answering({}),
    AppState: {
      getConstants: () => ({ initialAppState: "active" }),
      getCurrentAppState: (answer: (state: object) => void) => run(() => answer({ app_state: "active" })),
    },
    AccessibilityInfo: { isReduceMotionEnabled: answerNo, isTouchExplorationEnabled: answerNo },
    AccessibilityManager: { getCurrentReduceMotionState: answerNo, getCurrentVoiceOverState: answerNo },
    ExceptionsManager: {
      reportException: ({ message, isFatal, stack }: Exception) => {
        const places = stack
          .slice(0, 5)
          .map(({ methodName, lineNumber }) => `\n  at ${methodName}, line ${lineNumber}`);
        tell(isFatal ? "fatal" : "error", message + places.join(""));
      },
    },
    ImageLoader: { prefetchImage: async () => true },
    IntentAndroid: { openURL },
    LinkingManager: { openURL },
    NativeAnimatedModule: animated,
    NativeAnimatedTurboModule: animated,
    NativeDOMCxx: { ...refs },
    NativeMicrotasksCxx: { queueMicrotask: (callback: () => void) => queueMicrotask(() => run(callback)) },
    NativeIdleCallbacksCxx: {
      // Runs on a later turn and always claims 50 ms to spare, so work that checks the time left
      // isn't put off. It returns the timer's handle, which is why `clearTimeout` can serve as the
      // cancel.
      requestIdleCallback: (callback: (deadline: object) => void) =>
        setTimeout(() => run(() => callback({ timeRemaining: () => 50 }))),
      cancelIdleCallback: clearTimeout,
    },
    VideoManager: {
      // Commands to the player become props of its view, so a pause by command shows there just
      // like one that React rendered.
      setSourceCmd: (tag: number, src: object) => changeView(tag, { src }),
      setPlayerPauseStateCmd: (tag: number, paused: boolean) => changeView(tag, { paused }),
    },
    NativePerformanceCxx: { now: () => performance.now() },
  };
};
