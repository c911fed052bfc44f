import { useState } from "react";
import type { FormFix } from "../../../../source/contract/serverSetup";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { SectionForm } from "../../pluginForms/SectionForm";
import { useSetup } from "../SetupContext";
import { errorsIn } from "./errorsIn";
import { FixBox } from "./FixBox";

/** Settings that a section needs, which the companion plugin tries out before it keeps them. */
export const FormFixView = ({ feature, fix }: { feature: string; fix: FormFix }) => {
  const { server, check } = useSetup();
  const [saved, setSaved] = useState({ over: fix, fix });
  // The plugin's answer has the new values already; a check then brings the plugin's own word again.
  const shown = JSON.stringify(saved.over) === JSON.stringify(fix) ? saved.fix : fix;
  const { section: id, title, help, fields } = shown;

  const send = async (changes: Record<string, unknown>) => {
    const answer = await server.applyFix(feature, changes);
    if (!("feature" in answer)) return errorsIn(answer);
    const changed = answer.feature.fixes.find((one): one is FormFix => one.type === "form" && one.section === id);
    if (changed) setSaved({ over: fix, fix: changed });
    await check();
    return undefined;
  };

  return (
    <FixBox>
      {title !== "" && (
        <T size={15} weight="700">
          {title}
        </T>
      )}
      {help && (
        <T size={12} color={colors.muted}>
          {help}
        </T>
      )}
      <SectionForm
        section={{ id, title, fields: fields.map((field) => ({ ...field, needsRestart: undefined })) }}
        send={send}
        savingLabel="Checking and saving…"
      />
    </FixBox>
  );
};
