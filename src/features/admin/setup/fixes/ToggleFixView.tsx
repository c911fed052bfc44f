/*
 * Flips one setting of a section through applyFix and shows what a press would do. The view keeps
 * no copy of the value: it asks for a new check after an accepted change and draws whatever the
 * fix prop holds. A refusal or a failed request becomes the problem in the box.
 */
import { useState } from "react";
import { failureSentence } from "../../../../lib/failureReason";
import type { ToggleFix } from "../../../../source/contract/serverSetup";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { Keycap } from "../../../../ui/kit/Keycap";
import { otherErrors } from "../../pluginForms/useSectionDraft";
import { useSetup } from "../SetupContext";
import { errorsIn } from "./errorsIn";
import { FixBox } from "./FixBox";

const effectOf = ({ label, value }: ToggleFix) =>
  value
    ? `${label} is on. Turning it off hides it from members until you turn it on again.`
    : `${label} is off. Turning it on offers it to members; you can turn it off here again.`;

/** Turns something on or off for all members. */
export const ToggleFixView = ({ feature, fix }: { feature: string; fix: ToggleFix }) => {
  const { server, check } = useSetup();
  const [busy, setBusy] = useState(false);
  const [problem, setProblem] = useState<string>();
  const { key, value } = fix;

  const toggle = async () => {
    setBusy(true);
    setProblem(undefined);
    try {
      // Sends the opposite of what is shown: a value of true goes out as false. A refusal is an
      // answer without feature, not a rejection, so it's handled apart from the catch.
      const answer = await server.applyFix(feature, { [key]: !value });
      if ("feature" in answer) await check();
      else setProblem(otherErrors({ fields: [] }, errorsIn(answer)));
    } catch (error) {
      setProblem(failureSentence(error));
    }
    // Comes after the awaited check, so the key can't be pressed again while that runs; a failure
    // gets here too and frees the key.
    setBusy(false);
  };

  const label = value ? "Turn off" : "Turn on";
  return (
    <FixBox text={effectOf(fix)} problem={problem}>
      <KeyRow>
        <Keycap
          size="sm"
          variant={value ? "default" : "primary"}
          name={key}
          label={busy ? "Saving…" : label}
          accessibilityLabel={`${label}: ${fix.label}`}
          disabled={busy}
          onPress={toggle}
        />
      </KeyRow>
    </FixBox>
  );
};
