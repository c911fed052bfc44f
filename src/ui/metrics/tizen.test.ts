import { expect, test, vi } from "vitest";
import { leaveTvApp, registerTvKeys, type TizenApi, tvKeyCode } from "./tizen";

const television = (): TizenApi & { exit: () => void } => {
  // One mock is reachable both directly and through `getCurrentApplication`, so the test can see
  // that the app was ended.
  const exit = vi.fn();
  return {
    exit,
    tvinputdevice: {
      registerKeyBatch: vi.fn(),
      getKey: (name) => {
        // Throws for an unknown name, so `tvKeyCode` has to catch to answer undefined for
        // "Teletext".
        if (name !== "MediaPlay") throw new Error("unknown key");
        return { code: 415 };
      },
    },
    application: { getCurrentApplication: () => ({ exit }) },
  };
};

test("on a television its keys are asked for and the app can end itself", () => {
  const tizen = television();
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  vi.stubGlobal("tizen", tizen);
  registerTvKeys(["MediaPlay"]);
  expect(tizen.tvinputdevice.registerKeyBatch).toHaveBeenCalledWith(["MediaPlay"]);
  expect(tvKeyCode("MediaPlay")).toBe(415);
  expect(tvKeyCode("Teletext")).toBeUndefined();
  expect(leaveTvApp()).toBe(true);
  expect(tizen.exit).toHaveBeenCalled();
});

test("elsewhere nothing of it happens, whatever the page holds", () => {
  const tizen = television();
  vi.stubGlobal("tizen", tizen);
  registerTvKeys(["MediaPlay"]);
  expect(tizen.tvinputdevice.registerKeyBatch).not.toHaveBeenCalled();
  expect(leaveTvApp()).toBe(false);
});
