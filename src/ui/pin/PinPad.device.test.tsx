/*
 * Plays a TV remote for the PIN pad by catching the listeners that it adds and calling them
 * directly. It checks that each digit counts once, that four make a PIN and that unmounting leaves
 * no listener behind.
 */
import { act, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { TVEventHandler } from "../../../device/tv";
import type { RemoteKeyListener } from "../press/remoteKeyEvent";
import { AppearanceProvider } from "../theme/appearance";
import { PinPad } from "./PinPad";

test("a remote's digits count once each, as they are let go", () => {
  const listeners = new Set<RemoteKeyListener>();
  vi.spyOn(TVEventHandler, "addListener").mockImplementation((listener) => {
    listeners.add(listener as RemoteKeyListener);
    return { remove: () => listeners.delete(listener as RemoteKeyListener) };
  });
  const onPin = vi.fn();
  const { unmount } = render(<PinPad title="PIN" onPin={onPin} onClose={() => {}} />, { wrapper: AppearanceProvider });
  const tell = (eventType: string) => {
    // Each key is told twice, with action 0 and then 1. A pad that counted both would be full
    // after two digits.
    for (const eventKeyAction of [0, 1])
      act(() => listeners.forEach((listener) => void listener({ eventType, eventKeyAction })));
  };
  // `select` is no digit, so these four keys make three.
  for (const key of ["1", "select", "2", "3"]) tell(key);
  expect(screen.getByLabelText("3 of 4 digits entered")).toBeTruthy();
  tell("4");
  expect(onPin.mock.calls).toEqual([["1234"]]);
  unmount();
  expect(listeners.size).toBe(0);
});
