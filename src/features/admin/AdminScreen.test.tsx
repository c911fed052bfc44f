/*
 * Draws the admin screen within the app and checks who may see it, which tab opens, and what
 * remains when an answer fails or can't be drawn. Each test supplies its own source functions,
 * often changing their answer between two refreshes. The opened tab is read from the strip by its
 * selected state, so label and badge are checked along with it.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../navigation/testing/drawInApp";
import type { AdminMetrics, AdminStatus } from "../../source/contract/administration";
import type { ExtensionTabSpec } from "../../source/contract/extensions";
import { deferred } from "../../source/testing/deferred";
import { AdminScreen } from "./AdminScreen";
import { drawForAdmin } from "./testing/drawForAdmin";

const status: AdminStatus = { scope: "jellyfin", jellyfin: { ok: true, name: "Attic" }, sessions: [] };
const requests: ExtensionTabSpec = { id: "r", title: "Requests", source: "/Velmoria/R", view: "list", filters: [] };
const row = { id: "1", title: "The Last Ferry", chips: [], actions: [] };

/**
 * The async act lets the reloads that the press starts settle before the test goes on.
 */
const refresh = () => act(async () => void fireEvent.click(screen.getByRole("button", { name: "Refresh" })));
const opened = () => screen.getByRole("tab", { selected: true }).textContent;

test("who isn't an administrator sees nothing of the server, and asks it nothing", async () => {
  const getAdminStatus = vi.fn(async () => status);
  const getExtensions = vi.fn(async () => []);
  await drawInApp(<AdminScreen tab="live" />, { source: { getAdminStatus, getExtensions } });
  expect(screen.getByText("The admin panel is for server admins.")).toBeDefined();
  expect(screen.queryByRole("tab")).toBeNull();
  // Hiding the panel isn't enough: neither query may have run.
  expect(getAdminStatus).not.toHaveBeenCalled();
  expect(getExtensions).not.toHaveBeenCalled();
});

test("a plugin's tab waits for the list of tabs, and stays open when that is lost for once", async () => {
  // Held open by hand, so that the state before the list arrives can be looked at.
  const first = deferred<ExtensionTabSpec[]>();
  const getExtensions = vi.fn(() => first.promise);
  const getExtensionView = async () => ({ tiles: [], rows: [row] });
  await drawForAdmin(<AdminScreen tab="ext:r" />, {
    getAdminStatus: async () => status,
    getExtensions,
    getExtensionView,
  });
  expect(screen.getByText("Loading…")).toBeDefined();
  await act(async () => first.resolve([{ ...requests, badge: "3" }]));
  expect(opened()).toBe("Requests · 3");
  expect(screen.getByText("The Last Ferry")).toBeDefined();

  // Fails a single call, the one made by the refresh. The list from before stays, so the tab stays
  // open with its badge.
  getExtensions.mockRejectedValueOnce(new Error("Away"));
  await refresh();
  expect(getExtensions).toHaveBeenCalledTimes(2);
  expect(opened()).toBe("Requests · 3");

  // This time the list does arrive and lacks "r". Unlike a failure, that counts as the tab being
  // gone, and the overview opens.
  getExtensions.mockResolvedValue([{ ...requests, id: "other", title: "Other" }]);
  await refresh();
  expect(opened()).toBe("Overview");
});

test("a tab that isn't there opens the overview, and a failure takes away nothing that is known", async () => {
  const getAdminStatus = vi.fn(async () => status);
  await drawForAdmin(<AdminScreen tab="nothing" />, { getAdminStatus, getExtensions: async () => [] });
  expect(opened()).toBe("Overview");
  // From here on each status call fails, yet the name from the first answer must stay and no alert
  // may appear.
  getAdminStatus.mockRejectedValue(new Error("Away"));
  await refresh();
  expect(screen.getByText("Attic")).toBeDefined();
  expect(screen.queryByRole("alert")).toBeNull();
});

test("an answer that can't be drawn costs its tab alone, and can be asked for again", async () => {
  // React logs errors that a boundary catches; this keeps the expected one out of the test's
  // output.
  vi.spyOn(console, "error").mockImplementation(() => {});
  const getAdminMetrics = vi.fn(async () => ({ available: false, reason: "No metrics yet." }) as AdminMetrics);
  // The first answer claims to be available but holds no figures, so drawing it throws. Later
  // calls get the drawable one.
  getAdminMetrics.mockResolvedValueOnce({ available: true } as AdminMetrics);
  await drawForAdmin(<AdminScreen tab="metrics" />, {
    getAdminStatus: async () => status,
    getExtensions: async () => [],
    getAdminMetrics,
  });
  // Serves as a check by itself, since getByText throws when nothing matches.
  screen.getByText("This tab stopped working.");
  expect(opened()).toBe("Metrics");
  // Trying again has to ask anew. With the first answer still kept, the tab would fail once more.
  await act(async () => void fireEvent.click(screen.getByRole("button", { name: "Try again" })));
  expect(screen.getByText("No metrics yet.")).toBeDefined();
});
