import { useRef, useState } from "react";
import { useSource } from "../../../source/SourceProvider";
import { type PinStep, takePin } from "./takePin";

type Asked = { step: PinStep; note?: string; waitUntil?: number | null };

/** Setting, changing and removing a profile's PIN, one entry after another. */
export const usePinSteps = (profileId: string) => {
  const source = useSource();
  const [asked, setAsked] = useState<Asked>();
  const [busy, setBusy] = useState(false);
  const [done, setDone] = useState<string>();
  /** Changes with each opening and closing: what comes from before then opens nothing any more. */
  const opening = useRef(0);

  const begin = async (step: PinStep) => {
    const turn = ++opening.current;
    setDone(undefined);
    setAsked({ step });
    if (step.name !== "current") return;
    const waitUntil = await source.profilePinWait(profileId).catch(() => null); // the check itself will tell
    if (turn === opening.current) setAsked((now) => (now?.step === step ? { waitUntil, ...now } : now));
  };

  const enter = async (pin: string) => {
    if (!asked) return;
    const turn = opening.current;
    setBusy(true);
    const outcome = await takePin(source, profileId, asked.step, pin).catch(() => ({
      step: asked.step,
      note: "The PIN couldn't be saved. Try again.",
    }));
    setBusy(false);
    // What was saved is told, even if the pad has been closed meanwhile.
    if ("done" in outcome) setDone(outcome.done);
    if (turn === opening.current) setAsked("done" in outcome ? undefined : outcome);
  };

  const close = () => {
    opening.current++;
    setAsked(undefined);
  };

  return { asked, busy, done, begin, enter, close };
};
