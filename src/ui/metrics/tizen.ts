import { isTizenBuild } from "./platform";

/** What the app uses of the platform object that Samsung's televisions put into the page. */
export type TizenApi = {
  tvinputdevice: {
    registerKeyBatch: (names: string[]) => void;
    getKey: (name: string) => { code: number } | null | undefined;
  };
  application: { getCurrentApplication: () => { exit: () => void } };
};

/** Key codes of the remote's Back key and of the on-screen keyboard's Done and Cancel. */
export const TIZEN_BACK_KEY = 10009;
export const TIZEN_KEYBOARD_DONE = 65376;
export const TIZEN_KEYBOARD_CANCEL = 65385;

const tizenApi = () => (isTizenBuild() ? (globalThis as { tizen?: TizenApi }).tizen : undefined);

/** Asks for remote keys that the television otherwise keeps to itself. */
export const registerTvKeys = (names: string[]) => {
  try {
    tizenApi()?.tvinputdevice.registerKeyBatch(names);
  } catch {
    // An older model doesn't know a key: the player's controls on screen still do all of it.
  }
};

export const tvKeyCode = (name: string) => {
  try {
    return tizenApi()?.tvinputdevice.getKey(name)?.code;
  } catch {
    return undefined;
  }
};

/** Ends the app; false where that isn't the app's to do. */
export const leaveTvApp = () => {
  const tizen = tizenApi();
  if (!tizen) return false;
  tizen.application.getCurrentApplication().exit();
  return true;
};
