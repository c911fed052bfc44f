import { useRef, useState } from "react";
import { failureSentence } from "../../../../lib/failureReason";
import type { MemberTvSourceSpec, MemberTvTestResult } from "../../../../source/contract/memberTv";
import { testLines } from "../serviceLines";
import { type Entries, isReady, NO_ENTRIES, specOf } from "./entries";

export type MemberTvFormOptions = {
  initialKind?: MemberTvSourceSpec["kind"];
  /** The service's name now. Without it, the form doesn't ask for one, and saves none. */
  serviceName?: string;
  test: (spec: MemberTvSourceSpec) => Promise<MemberTvTestResult>;
  save: (spec: MemberTvSourceSpec, serviceName?: string | null) => Promise<unknown>;
  onSaved: () => void;
};

type Outcome = { ok: boolean; lines: string[] } | { problem: string };

/** What is entered of a service, and what came of testing or saving it. */
export const useMemberTvForm = ({ initialKind = "signIn", serviceName, test, save, onSaved }: MemberTvFormOptions) => {
  const [kind, setKind] = useState(initialKind);
  const [entries, setEntries] = useState(NO_ENTRIES);
  const [name, setName] = useState(serviceName);
  const [running, setRunning] = useState<"test" | "save">();
  const [outcome, setOutcome] = useState<Outcome>();
  // A press may come before the state above is drawn.
  const busy = useRef(false);
  const changes = useRef(0);
  const spec = specOf(kind, entries);

  const run = async (what: "test" | "save", action: () => Promise<void>) => {
    if (busy.current || !isReady(spec)) return;
    busy.current = true;
    setRunning(what);
    setOutcome((before) => (before && "problem" in before ? undefined : before));
    try {
      await action();
    } catch (error) {
      setOutcome({ problem: failureSentence(error) });
    }
    busy.current = false;
    setRunning(undefined);
  };

  return {
    kind,
    entries,
    name,
    spec,
    running,
    outcome,
    setName,
    choose: (chosen: typeof kind) => {
      changes.current++;
      setKind(chosen);
      setOutcome(undefined);
    },
    enter: (field: keyof Entries, text: string) => {
      changes.current++;
      setEntries((before) => ({ ...before, [field]: text }));
      setOutcome(undefined);
    },
    test: () =>
      run("test", async () => {
        const tested = changes.current;
        const lines = testLines(await test(spec));
        // They tell of what was entered then, and not of what stands there now.
        if (changes.current === tested) setOutcome(lines);
      }),
    save: () =>
      run("save", async () => {
        await save(spec, name === undefined ? undefined : name.trim() || null);
        setEntries(NO_ENTRIES);
        onSaved();
      }),
  };
};
