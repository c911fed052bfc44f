/*
 * Takes the idle screen through one evening inside the drawn app, on a mocked television with fake
 * timers. First nothing has played, then a playback ends, the idle screen comes, its hold on the
 * display runs out, and a key sends it away.
 */
import { act, screen } from "@testing-library/react";
import { NativeModules } from "react-native";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { tellRemote } from "../../../device/tv";
import { reportPlayback } from "../../platform/playbackNotices";
import { title } from "../../source/testing/titles";
import { addRemoteListener } from "../../ui/press/remoteKeys";
import { drawInApp } from "../testing/drawInApp";
import { IDLE_AFTER_MS, IDLE_HOLD_CAP_MS } from "./createIdleTimer";
import { IdleScreen } from "./IdleScreen";
import { idleScreenUp } from "./idleScreenUp";

vi.mock("../../ui/metrics/platform", async (original) => ({ ...(await original<object>()), nativeTV: () => true }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The async form lets promises settle between timers, and `act` has React draw what they changed.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

test("the idle screen comes after a playback, and the key that ends it does nothing else", async () => {
  const setKeepScreenOn = vi.spyOn(NativeModules.VelmoriaKeepScreenOn, "setKeepScreenOn");
  const film = title("film", { name: "Northlight", backdrop: "wide.jpg", poster: "tall.jpg" });
  await drawInApp(<IdleScreen />, {
    source: {
      getHome: async () => ({
        heroIds: [],
        rows: [{ id: "trending", title: "", kind: "posters", items: [{ titleId: film.id }] }],
      }),
      getTitles: async () => [film],
    },
  });
  // The wait is as long as the one below, but no playback has ended yet, so no timer runs.
  await pass(IDLE_AFTER_MS);
  expect(screen.queryByTestId("idle-screen")).toBeNull();

  act(() => reportPlayback("ended"));
  await pass(IDLE_AFTER_MS);
  expect(screen.getByTestId("idle-screen")).toBeTruthy();
  expect(screen.getByTestId("idle-art")).toBeTruthy();
  expect(setKeepScreenOn).toHaveBeenLastCalledWith(true);
  // This time counts from when the idle screen came up, not from the end of the playback.
  await pass(IDLE_HOLD_CAP_MS);
  expect(setKeepScreenOn).toHaveBeenLastCalledWith(false);

  const heard: boolean[] = [];
  // Listens beside the idle timer, as a player would, and notes at each key whether the idle
  // screen still counted as up.
  const player = addRemoteListener(() => heard.push(idleScreenUp()));
  for (const action of [0, 1] as const) act(() => tellRemote("Enter", action));
  player.remove();
  // The key ends the idle screen from a timeout, so time must pass before it is gone.
  await pass(1000);
  expect(heard).not.toContain(false);
  expect(idleScreenUp()).toBe(false);
  expect(screen.queryByTestId("idle-screen")).toBeNull();
});
