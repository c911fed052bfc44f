/*
 * Checks where the app opens without a connection: at the downloads if the device keeps something
 * that can be played, otherwise at home. The tests set the connectivity, draw the start component
 * at the home route and read the route from the location's hash. They also check that the user can
 * go home afterwards without being led away again.
 */
import { act } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { connectivity } from "../../platform/connectivity";
import type { DownloadItem } from "../../source/contract/downloads";
import type { SavedMediaEntry } from "../../source/contract/savedMedia";
import { DownloadsProvider } from "../../source/deviceDownloads/DownloadsProvider";
import { OfflineStart } from "./OfflineStart";

// Connectivity is shared by the tests, and one of them changes the clock, so both are put back.
afterEach(() => {
  connectivity.setOnline(true);
  vi.useRealTimers();
});

/**
 * The event is dispatched by hand within act, so that its listeners have run and React has drawn
 * before the hash is read.
 */
const goHome = () =>
  act(async () => {
    location.hash = "#/";
    dispatchEvent(new HashChangeEvent("hashchange"));
  });

type Kept = { downloads?: DownloadItem["state"][]; media?: SavedMediaEntry["kind"][] };

const open = ({ downloads = ["done"], media = [] }: Kept = {}) =>
  drawInApp(
    <DownloadsProvider>
      <OfflineStart />
    </DownloadsProvider>,
    {
      at: "#/",
      features: { downloads: true },
      source: {
        // Only the state is filled in; the cast hides the missing fields from the compiler.
        getDownloads: async () => downloads.map((state) => ({ state }) as DownloadItem),
        savedOffline: () => media.map((kind) => ({ kind }) as SavedMediaEntry),
      },
    },
  );

test.each<[string, Kept, string]>([
  ["a film", { downloads: ["queued", "done"] }, "#/downloads"],
  ["an album", { downloads: [], media: ["album"] }, "#/downloads"],
  ["only half a film", { downloads: ["downloading"] }, "#/"],
])("without a connection, the app of a device that keeps %s opens where something plays", async (_, kept, at) => {
  connectivity.setOnline(false);
  await open(kept);
  expect(location.hash).toBe(at);
  await goHome();
  expect(location.hash).toBe("#/");
});

test("an app that learns of it from its first request opens there too", async () => {
  await open();
  expect(location.hash).toBe("#/");
  act(() => connectivity.setOnline(false));
  expect(location.hash).toBe("#/downloads");
  await goHome();
  expect(location.hash).toBe("#/");
});

test("a connection that is lost later leads nowhere", async () => {
  await open();
  // Moves the clock ten seconds on, so that the loss comes well after the start, unlike in the
  // test before.
  vi.setSystemTime(Date.now() + 10_000);
  act(() => connectivity.setOnline(false));
  expect(location.hash).toBe("#/");
});
