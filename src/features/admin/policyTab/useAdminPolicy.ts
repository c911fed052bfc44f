import { useState } from "react";
import { counted } from "../../../lib/counted";
import { failureSentence } from "../../../lib/failureReason";
import type { AdminPolicy } from "../../../source/contract/settings";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";

// What is saved replaces the whole policy, so one that couldn't be read must never stand in for the real one.
const policyQuery = query({ key: "admin-policy", load: (source) => source.getAdminPolicy({ required: true }) });

type Outcome = { text: string; ok: boolean };

/** The policy as it is edited: the stored one with the changes that aren't saved yet. */
export const useAdminPolicy = () => {
  const source = useSource();
  const { data: stored, error, reload } = useQuery(policyQuery);
  const [edits, setEdits] = useState<Partial<AdminPolicy>>();
  /** What was saved last, until the server's own copy has come. */
  const [saved, setSaved] = useState<{ policy: AdminPolicy; before: typeof stored }>();
  const [saving, setSaving] = useState(false);
  const [outcome, setOutcome] = useState<Outcome>();
  if (saved && saved.before !== stored) setSaved(undefined);
  const known = saved?.policy ?? stored;
  const policy = known && { ...known, ...edits };

  const change = (changes: Partial<AdminPolicy>) => {
    if (!policy || saving) return;
    setEdits({ ...edits, ...changes });
    setOutcome(undefined);
  };

  const save = async (applyToAllUsers: boolean) => {
    if (!policy || saving) return;
    setSaving(true);
    setOutcome(undefined);
    try {
      const { usersUpdated } = await source.saveAdminPolicy(edits ?? {}, { applyToAllUsers });
      setSaved({ policy, before: stored });
      setEdits(undefined);
      setOutcome({
        text: applyToAllUsers
          ? `Saved and applied to ${counted(usersUpdated, "user")}.`
          : "Saved for you only. Apply it to all users to reach the others.",
        ok: true,
      });
    } catch (failure) {
      setOutcome({ text: failureSentence(failure), ok: false });
    }
    setSaving(false);
  };

  return { policy, error, reload, isChanged: edits !== undefined, saving, outcome, change, save };
};
