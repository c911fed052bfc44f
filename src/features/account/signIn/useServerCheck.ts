import { useEffect, useState } from "react";
import type { ServerCheck } from "../../../source/contract/session";
import { useOnline } from "../../../source/hooks/useOnline";
import { useSource } from "../../../source/SourceProvider";

const TYPING_PAUSE_MS = 600;

export type ServerState = {
  /** The last server reached. It stays while another address is being looked up. */
  server?: ServerCheck;
  error?: string;
  checking: boolean;
};

/** The answer to the last question, and the address that was asked about. */
type Answer = { address: string; server?: ServerCheck; error?: string };

const NOTHING_ASKED: Answer = { address: "" };

/** Finds out which server answers at the typed address. */
export const useServerCheck = (typed: string): ServerState => {
  const source = useSource();
  const online = useOnline();
  const address = typed.trim();
  const [answer, setAnswer] = useState(NOTHING_ASKED);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a server that was away may answer once the connection is back
  useEffect(() => {
    if (!address) return setAnswer(NOTHING_ASKED);
    let current = true;
    const tell = (found: Omit<Answer, "address">) => current && setAnswer({ address, ...found });
    const timer = setTimeout(() => {
      source.checkServer(address).then(
        (server) => tell({ server }),
        (error: Error) => tell({ error: error.message }),
      );
    }, TYPING_PAUSE_MS);
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [source, address, online]);

  const answered = answer.address === address;
  return {
    server: address ? answer.server : undefined,
    error: answered ? answer.error : undefined,
    checking: !answered,
  };
};
