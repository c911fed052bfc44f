/*
 * Checks that a copy's action which fails for want of a connection ends in a readable message and
 * leaves its key usable.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { drawInApp } from "../../../navigation/testing/drawInApp";
import type { RomGame } from "../../../source/contract/games";
import { LibraryCopy } from "./LibraryCopy";

test("an action whose code can't be had without a connection says so, and can be tried again", async () => {
  // It has no confirm text, so the test presses the key once.
  const copy: RomGame = {
    id: "1",
    name: "Lantern",
    platform: "nes",
    platformName: "NES",
    playable: false,
    actions: [{ kind: "call", id: "check", label: "Check the file", endpoint: "/Velmoria/Check", body: {} }],
  };
  await drawInApp(<LibraryCopy copy={copy} named={false} cloud={false} preferFocus onAnswer={() => {}} />, {
    source: {
      // Fails as a dynamic import does when its code can't be fetched.
      runExtensionAction: async () => {
        throw new TypeError("Failed to fetch dynamically imported module");
      },
    },
  });
  // Looked up anew each time, because the key reads "Working…" while it runs. Finding it at the
  // end also shows that its label has come back.
  const key = () => screen.getByRole("button", { name: "Check the file" });
  await act(async () => void fireEvent.click(key()));
  expect(screen.getByRole("status").textContent).toBe("Couldn't reach the server.");
  expect(key().getAttribute("aria-disabled")).not.toBe("true");
});
