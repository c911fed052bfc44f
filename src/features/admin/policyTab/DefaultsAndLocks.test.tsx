/*
 * Draws the card for an administrator with a source whose reading and saving are replaced, and
 * checks what reaches `saveAdminPolicy` and what the controls show afterwards. The three cases
 * cover a failed read, applying an unchanged policy, and a save that is still under way.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { AdminPolicy } from "../../../source/contract/settings";
import { deferred } from "../../../source/testing/deferred";
import { drawForAdmin } from "../testing/drawForAdmin";
import { DefaultsAndLocks } from "./DefaultsAndLocks";

/**
 * The flags differ on purpose: `lockPlayback` is on and shows that a policy has been read,
 * `lockMediaBar` is off so that a click turns it on.
 */
const policy: AdminPolicy = {
  lockPlayback: true,
  lockSubtitles: false,
  lockMediaBar: false,
  lockIntegrations: false,
  defaultAudioLanguage: "",
  defaultSubtitleLanguage: "",
  defaultSubtitleMode: "foreign",
  defaultSkipIntros: false,
  defaultHeroAutoplay: true,
  defaultStreamingQuality: "6",
};

/**
 * The async `act` also lets the promises started by the click settle before the next line looks at
 * the screen.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole("button", { name })));
const lock = () => screen.getByRole("switch", { name: "Lock Banner" });

test("a policy that couldn't be read can't be saved over the real one", async () => {
  // The one rejection is used up by the first read; the read after "Try again" gets `policy`.
  const getAdminPolicy = vi.fn(async () => policy).mockRejectedValueOnce(new Error("Not now"));
  await drawForAdmin(<DefaultsAndLocks />, { getAdminPolicy });
  expect(getAdminPolicy).toHaveBeenCalledWith({ required: true });
  screen.getByText("These couldn't load.");
  // Without a policy the keys aren't drawn at all, rather than drawn disabled.
  expect(screen.queryByTestId("admin-apply-all")).toBeNull();
  await press("Try again");
  expect(screen.getByRole("switch", { name: "Lock Playback" }).getAttribute("aria-checked")).toBe("true");
});

test("the loaded policy can be applied to everybody without a change", async () => {
  const saveAdminPolicy = vi.fn(async () => ({ usersUpdated: 1 }));
  await drawForAdmin(<DefaultsAndLocks />, { getAdminPolicy: async () => policy, saveAdminPolicy });
  expect(screen.getByTestId("admin-save").getAttribute("aria-disabled")).toBe("true");
  await press("Save & apply to all users");
  // Nothing was edited, so the changes are an empty object.
  expect(saveAdminPolicy).toHaveBeenCalledWith({}, { applyToAllUsers: true });
  expect(screen.getByText("Saved and applied to 1 user.")).toBeDefined();
});

test("a change during a save is none, and what was saved stays until it has been read again", async () => {
  // Held open by hand, so that the test can act while the save is under way.
  const done = deferred<{ usersUpdated: number }>();
  const saveAdminPolicy = vi.fn(() => done.promise);
  await drawForAdmin(<DefaultsAndLocks />, { getAdminPolicy: async () => policy, saveAdminPolicy });
  fireEvent.click(lock());
  await press("Save");
  expect(saveAdminPolicy).toHaveBeenCalledWith({ lockMediaBar: true }, { applyToAllUsers: false });
  // This click would turn the lock off again, but `change` drops it while saving.
  fireEvent.click(lock());
  expect(lock().getAttribute("aria-checked")).toBe("true");
  await act(async () => done.resolve({ usersUpdated: 1 }));
  // The source's own copy still has `lockMediaBar: false`; the switch stays on because the hook
  // keeps what it saved.
  expect(lock().getAttribute("aria-checked")).toBe("true");
  expect(screen.getByTestId("admin-save").getAttribute("aria-disabled")).toBe("true");
});
