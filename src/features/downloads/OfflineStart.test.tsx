import { act } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import * as platform from "../../platform/connectivity";
import { OfflineStart } from "./OfflineStart";

const { connectivity } = platform;
afterEach(() => connectivity.setOnline(true));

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

test("a phone, which learns of it from its first request, opens there too", async () => {
  vi.spyOn(platform, "knowsConnection", "get").mockReturnValue(false);
  await drawInApp(<OfflineStart />, { at: "#/", features: { downloads: true } });
  expect(location.hash).toBe("#/");
  act(() => connectivity.setOnline(false));
  expect(location.hash).toBe("#/downloads");
  await goHome();
  expect(location.hash).toBe("#/");
});

test("a connection that is lost later leads nowhere", async () => {
  await drawInApp(<OfflineStart />, { at: "#/", features: { downloads: true } });
  act(() => connectivity.setOnline(false));
  expect(location.hash).toBe("#/");
});
