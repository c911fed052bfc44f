/*
 * Draws both protection panels with a faked source and presses their buttons, and checks the texts
 * directly where no drawing is needed. The fakes fail on their first call and succeed after that,
 * which covers a failure and the way on from it in one test.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { StorageInfo } from "../../../source/contract/downloads";
import { item } from "../testing/item";
import { ProtectionOff } from "./ProtectionOff";
import { ProtectionOn } from "./ProtectionOn";
import { refusalText, smallQuotaText } from "./protectionTexts";

const storageOf = (more: Partial<StorageInfo>): StorageInfo => ({
  usedByAppGb: 1,
  usedByOtherGb: 1,
  freeGb: 1,
  location: "",
  ...more,
});

const press = async (name: string) => {
  fireEvent.click(screen.getByRole("button", { name }));
  // The handlers go on after awaiting the source; the empty async act lets those promises settle
  // and React redraw before the next check.
  await act(async () => {});
};

test("a browser that refuses is explained, and can be asked again", async () => {
  // The first request rejects and the later ones answer true, so the same button is seen to fail
  // and then to succeed.
  const requestPersistentStorage = vi.fn(async () => true).mockRejectedValueOnce(new Error("no"));
  const onChange = vi.fn();
  await drawInApp(<ProtectionOff storage={storageOf({ browser: "firefox" })} onChange={onChange} />, {
    source: { requestPersistentStorage },
  });
  await press("Keep downloads & get more space");
  expect(screen.getByRole("status").textContent).toMatch(/^Firefox asked and it wasn't allowed\./);
  expect(onChange).not.toHaveBeenCalled();
  await press("Keep downloads & get more space");
  expect(onChange).toHaveBeenCalled();
});

// The installed state is decided first; without it, `canInstall` chooses between the install
// button's hint and the way through Chrome's menu.
test.each([
  [{ installed: true, canInstall: false }, /hasn't turned protection on for Velmoria yet/],
  [{ installed: false, canInstall: true }, /Installing Velmoria is the quickest way\.$/],
  [{ installed: false, canInstall: false }, /Install Velmoria from Chrome's menu/],
])("Chrome, %o", (state, text) => expect(refusalText("chrome", state)).toMatch(text));

// The limit itself still counts as small, and 0 means that no quota is known, not that there is
// none left.
test.each([
  [10.5, true],
  [10.6, false],
  [0, false],
])("a quota of %d GB is small: %s", (quotaGb, small) =>
  expect(smallQuotaText("other", quotaGb) !== undefined).toBe(small),
);

test("all downloads go at the second press, also after one that stays", async () => {
  const deleteDownload = vi.fn(async () => {}).mockRejectedValueOnce(new Error("in use"));
  const items = [item({ titleId: "a" }), item({ titleId: "b", state: "paused", progress: 0.5 })];
  await drawInApp(<ProtectionOn storage={storageOf({ persisted: true })} items={items} onChange={() => {}} />, {
    source: { deleteDownload },
  });
  await press("Turn off protection");
  // One of the two is ready, but the paused one adds the half that it already has to the 3 GB.
  expect(screen.getByText(/all 2 downloads on this device \(1 ready, 3 GB\)/)).toBeDefined();
  await press("Delete all downloads");
  expect(deleteDownload).not.toHaveBeenCalled();
  await press("Delete all 2 now?");
  // Deleting "a" was rejected, and "b" was still tried: the loop doesn't stop at a failure.
  expect(deleteDownload.mock.calls).toEqual([["a"], ["b"]]);
});
