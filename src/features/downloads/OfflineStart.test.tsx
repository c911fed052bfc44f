import { act } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import { connectivity } from "../../platform/connectivity";
import { OfflineStart } from "./OfflineStart";

afterEach(() => {
  connectivity.setOnline(true);
  vi.useRealTimers();
});

const goHome = () =>
  act(async () => {
    location.hash = "#/";
    dispatchEvent(new HashChangeEvent("hashchange"));
  });

test("without a connection the app opens on the downloads, and lets its user go home after", async () => {
  connectivity.setOnline(false);
  await drawInApp(<OfflineStart />, { at: "#/", features: { downloads: true } });
  expect(location.hash).toBe("#/downloads");
  await goHome();
  expect(location.hash).toBe("#/");
});

test("an app that learns of it from its first request opens there too", async () => {
  await drawInApp(<OfflineStart />, { at: "#/", features: { downloads: true } });
  expect(location.hash).toBe("#/");
  act(() => connectivity.setOnline(false));
  expect(location.hash).toBe("#/downloads");
  await goHome();
  expect(location.hash).toBe("#/");
});

test("a connection that is lost later leads nowhere", async () => {
  await drawInApp(<OfflineStart />, { at: "#/", features: { downloads: true } });
  vi.setSystemTime(Date.now() + 10_000);
  act(() => connectivity.setOnline(false));
  expect(location.hash).toBe("#/");
});
