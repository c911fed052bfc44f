/*
 * Takes one entered PIN at a time and answers with either the next step or a closing `done` text.
 * Nothing is remembered between calls: earlier entries travel inside the step, so the caller has
 * to hand back the step it was last given. A change goes through current, new and again; a removal
 * ends after current.
 */
import type { PinCheck } from "../../../source/contract/profiles";
import type { Source } from "../../../source/contract/Source";
import { wrongPinNote } from "../../../ui/pin/pinText";

/** What a PIN is asked for. The later steps carry what was entered before. */
export type PinStep =
  | { name: "current"; goal: "change" | "remove" }
  | { name: "new"; current?: string }
  | { name: "again"; pin: string; current?: string };

export const PIN_TITLES: Record<PinStep["name"], string> = {
  current: "Enter your current PIN",
  new: "Choose a 4-digit PIN",
  again: "Enter the new PIN again",
};

/** `done` says what has changed, and ends the asking. */
type PinOutcome = { done: string } | { step: PinStep; note?: string; waitUntil?: number | null };

const refused = (step: PinStep, check: Extract<PinCheck, { ok: false }>): PinOutcome => ({
  step,
  note: wrongPinNote(check),
  waitUntil: check.waitUntil,
});

const NEW_PIN = "Your PIN is set. It's asked whenever your profile is picked on this device.";

/** Goes on with the PIN that was entered for a step. */
export const takePin = async (
  source: Pick<Source, "checkProfilePin" | "setProfilePin">,
  profileId: string,
  step: PinStep,
  pin: string,
): Promise<PinOutcome> => {
  if (step.name === "new") return { step: { name: "again", pin, current: step.current } };
  if (step.name === "current") {
    const removes = step.goal === "remove";
    // Removing checks and clears in a single call, while a change only checks here and stores
    // nothing until the new PIN has been repeated.
    const check = await (removes ? source.setProfilePin(null, pin) : source.checkProfilePin(profileId, pin));
    if (!check.ok) return refused(step, check);
    if (removes) return { done: "The PIN is removed. Your profile opens without one." };
    return { step: { name: "new", current: pin } };
  }
  const { current } = step;
  if (pin !== step.pin) {
    // `current` is kept, so a mistyped repeat doesn't force the user to prove the old PIN again.
    return { step: { name: "new", current }, note: "The PINs didn't match. Choose one again." };
  }
  const check = await source.setProfilePin(pin, current);
  // The source checks `current` once more on saving; if it refuses, the asking starts over from
  // the current PIN.
  if (!check.ok) return refused({ name: "current", goal: "change" }, check);
  return { done: current === undefined ? NEW_PIN : "Your new PIN is set." };
};
