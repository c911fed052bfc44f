/*
 * Sends remote events to the native listener, with 0 for a press and 1 for a release, and checks
 * that media keys count at their release and arrows don't.
 */
import { Platform } from "react-native";
import { expect, test, vi } from "vitest";
import { tellRemote } from "../../../device/tv";
import { listenToRemoteMediaKeys } from "./listenToRemoteMediaKeys";

test("a media key counts once, whether or not the television tells that it was pressed", () => {
  Object.assign(Platform, { isTV: true });
  const press = vi.fn();
  const stop = listenToRemoteMediaKeys(press);
  tellRemote("MediaPlayPause", 1);
  tellRemote("MediaRewind", 0);
  tellRemote("MediaRewind", 1);
  tellRemote("ArrowUp", 1);
  expect(press.mock.calls).toEqual([["playPause"], ["rewind"]]);
  stop();
});
