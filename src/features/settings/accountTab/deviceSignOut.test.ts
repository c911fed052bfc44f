/*
 * Checks who is offered a sign-out key, and that only a second press on the same device signs it
 * out. Devices are plain objects and the source is a mock, so no server is needed.
 */
import { expect, test, vi } from "vitest";
import { deviceSignOutKey, pressDeviceSignOut } from "./deviceSignOut";

/**
 * The id serves as key and name too, and `device("")` stands for a device without an id.
 */
const device = (id: string, current = false) => ({ id, key: id, name: id, client: "", lastActive: "", current });
const tv = device("tv");
const desk = device("desk");

test("only administrators sign others out, and never this device", () => {
  expect(deviceSignOutKey(tv, true)?.label).toBe("Sign out");
  for (const [one, isAdmin] of [
    [tv, false],
    [device("own", true), true],
    [device(""), true],
  ] as const) {
    // Passing the device's own id as armed shows that arming doesn't bring the key back.
    expect(deviceSignOutKey(one, isAdmin, one.id)).toBeUndefined();
  }
});

test("a second press on the same device signs it out", async () => {
  const signOutDevice = vi.fn(async () => {});
  const press = (on: typeof tv, armed?: string) => pressDeviceSignOut(on, true, armed, { signOutDevice });
  expect(await press(tv)).toEqual({ armed: "tv" });
  expect(await press(desk, "tv")).toEqual({ armed: "desk" });
  expect(signOutDevice).not.toHaveBeenCalled();
  expect(await press(desk, "desk")).toEqual({ signedOut: true });
  expect(signOutDevice).toHaveBeenCalledWith("desk");
  // Fails the next call only. The outcome carries no armed device, so another try begins with a
  // first press.
  signOutDevice.mockRejectedValueOnce(new Error());
  expect(await press(desk, "desk")).toEqual({ problem: "Couldn't sign that device out. Try again." });
});
