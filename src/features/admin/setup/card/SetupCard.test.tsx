/*
 * Checks when the setup card shows, when it asks the server for a new check, and what closing it
 * does. draw puts the card on the page with a stubbed ServerSetup and hands the stubs back, so a
 * test can look at the calls. Kept results are dated against STARTED_AT to make them fresh or
 * stale.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ServerSetup, SetupSnapshot } from "../../../../source/contract/serverSetup";
import { pageQuiet } from "../../../../source/warming/instances";
import { drawForAdmin } from "../../testing/drawForAdmin";
import { SetupCard } from "./SetupCard";

// Runs the callback at once, so a test needn't wait for the page to fall quiet. The returned
// function takes the place of the cancel that the hook calls on unmount.
beforeEach(() => {
  vi.spyOn(pageQuiet, "whenQuiet").mockImplementation((callback) => {
    callback();
    return () => {};
  });
});

const STARTED_AT = 1000;

const snapshot = (checkedAt: number): SetupSnapshot => ({
  jellyfin: {
    version: "12.0.0",
    pendingRestart: false,
    libraries: [],
    counts: { movies: 0, shows: 0, albums: 0, songs: 0, books: 0 },
    liveTv: { tuners: 1, guides: 1, channels: 4 },
    companion: { installed: null, running: false },
  },
  companion: { state: "not-asked" },
  checkedAt,
});

const draw = async (members: Partial<ServerSetup>) => {
  const server = {
    prefs: vi.fn(async () => ({ cardDismissed: false, notNow: [] as string[] })),
    kept: vi.fn(async () => snapshot(STARTED_AT)),
    check: vi.fn(async () => snapshot(STARTED_AT)),
    dismissCard: vi.fn(async () => {}),
    ...members,
  };
  // Members that aren't stubbed are undefined at run time; the cast hides that from the type
  // check.
  await drawForAdmin(<SetupCard startedAt={STARTED_AT} />, {
    serverSetup: server as Partial<ServerSetup> as ServerSetup,
  });
  return server;
};

const card = () => screen.queryByText("Set up your server: 1 of 15 sections ready");

test("an administrator is reminded until they close it", async () => {
  const { check, dismissCard } = await draw({});
  expect(card()).not.toBeNull();
  expect(check).not.toHaveBeenCalled();
  await act(async () => void fireEvent.click(screen.getByRole("button", { name: "Close" })));
  expect(card()).toBeNull();
  expect(dismissCard).toHaveBeenCalledOnce();
});

test("what an earlier run found is looked at again", async () => {
  // A checkedAt of 999 is less than 1000, so the kept snapshot counts as stale and check is
  // called.
  const { check } = await draw({ kept: async () => snapshot(STARTED_AT - 1) });
  expect(check).toHaveBeenCalledOnce();
  expect(card()).not.toBeNull();
});

test("whoever has closed it costs the server no check, and a failure shows nothing", async () => {
  const { check } = await draw({
    kept: async () => null,
    prefs: vi.fn(async () => ({ cardDismissed: true, notNow: [] })),
  });
  expect(check).not.toHaveBeenCalled();
  // With nothing kept, the card falls back on check; its rejection is swallowed and no summary is
  // set.
  await draw({ kept: async () => null, check: () => Promise.reject(new Error("Lost")) });
  expect(card()).toBeNull();
});
