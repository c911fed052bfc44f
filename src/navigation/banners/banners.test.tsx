/*
 * Checks when the two banners show themselves and when they keep quiet, by changing the
 * connection, the address and the update event. Both stay hidden on a playback route.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { connectivity } from "../../platform/connectivity";
import { drawInApp } from "../testing/drawInApp";
import { UPDATE_READY_EVENT } from "../waitingBuild";
import { OfflineBanner } from "./OfflineBanner";
import { UpdateBanner } from "./UpdateBanner";

// The connection is shared by all tests, so one that goes offline has to be undone.
afterEach(() => act(() => connectivity.setOnline(true)));

const goTo = (hash: string) =>
  act(async () => {
    // The browser sends its own event for a new hash only later. Sending one here has the app
    // follow it within `act`.
    location.hash = hash;
    dispatchEvent(new Event("hashchange"));
  });

test("a lost server is told, with the way to what still plays", async () => {
  await drawInApp(<OfflineBanner />, { features: { downloads: true } });
  expect(screen.queryByRole("alert")).toBeNull();
  act(() => connectivity.setOnline(false));
  expect(screen.getByRole("alert").textContent).toContain("OFFLINE · YOUR DOWNLOADS STILL PLAY");
  fireEvent.click(screen.getByTestId("offline-downloads"));
  await act(async () => {});
  expect(location.hash).toBe("#/downloads");
  // The banner itself still shows here; just the key that leads to the current page is left out.
  expect(screen.queryByTestId("offline-downloads")).toBeNull();
  await goTo("#/play/film");
  expect(screen.queryByRole("alert")).toBeNull();
});

test("a new version is offered once, and never while something plays", async () => {
  const offer = () => act(() => void dispatchEvent(new Event(UPDATE_READY_EVENT)));
  await drawInApp(<UpdateBanner />, { at: "#/play/film" });
  offer();
  expect(screen.queryByRole("status")).toBeNull();
  await goTo("#/home");
  fireEvent.click(screen.getByTestId("update-later"));
  // The first event made the offer although playback hid it. Once declined, a further event
  // changes nothing, since only an offer that was never made can become one.
  offer();
  expect(screen.queryByRole("status")).toBeNull();
});
