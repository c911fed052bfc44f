import { useState } from "react";
import { fileSaver } from "../../../platform/userFiles/fileSaver";
import type { ActionResult, CallAction, FileAction } from "../../../source/contract/extensions";
import { actionFailure } from "../../../source/extensions/outcomes";
import { useSource } from "../../../source/SourceProvider";

type CopyAction = CallAction | FileAction;

/** Lets the server work on one copy of a game, one thing at a time. Only pages can take the files that it may answer. */
export const useCopyActions = (onAnswer: () => void) => {
  const source = useSource();
  const saver = fileSaver();
  const [running, setRunning] = useState<string>();
  const [armed, setArmed] = useState<string>();
  const [result, setResult] = useState<ActionResult>();

  const fetchFile = async ({ file, body }: FileAction): Promise<ActionResult> => {
    const ticket = await source.fileTicket(file, body);
    if (!ticket.ok) return ticket;
    try {
      saver?.save(ticket.url, ticket.name);
      return { ok: true, message: ticket.message };
    } catch {
      return { ok: false, message: "This device couldn't save the file." };
    }
  };

  const run = async (action: CopyAction) => {
    setArmed(undefined);
    setRunning(action.id);
    setResult(undefined);
    const answer = action.kind === "call" ? source.runExtensionAction(action) : fetchFile(action);
    // Without a connection, the code that would ask may be missing.
    setResult(await answer.catch(actionFailure));
    setRunning(undefined);
    onAnswer();
  };

  return {
    offered: saver !== undefined,
    running,
    armed,
    result,
    press(action: CopyAction) {
      if (action.kind === "call" && action.confirm && armed !== action.id) setArmed(action.id);
      else void run(action);
    },
  };
};
