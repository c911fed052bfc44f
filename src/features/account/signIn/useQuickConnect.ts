import { useEffect, useEffectEvent, useRef, useState } from "react";
import { QUICK_CONNECT_CODE_MS } from "../../../source/profiles/pickerRules";
import { useSource } from "../../../source/SourceProvider";
import { approvalFailure, codeFailure } from "./signInFailures";

const POLL_MS = 2000;

type QuickConnectOptions = {
  /** Begins with a code instead of the form. */
  first: boolean;
  /** On a TV a code is given up some time, so that a forgotten screen doesn't ask the server for ever. */
  runsOut: boolean;
  profileId?: string;
  /** The server's address, as it stands in the form. */
  server: string;
  onSignedIn: () => void;
  onTurnedAway: (error: unknown) => void;
};

/** Signing in by a code that the user approves on another device. */
export const useQuickConnect = (options: QuickConnectOptions) => {
  const { first, runsOut, profileId, server, onSignedIn, onTurnedAway } = options;
  const source = useSource();
  // A record of its own for each code: the same digits can come twice.
  const [shown, setShown] = useState<{ code: string } | null>(null);
  const [ranOut, setRanOut] = useState(false);
  const [error, setError] = useState<string>();
  const [gettingFirst, setGettingFirst] = useState(first);
  const [left, setLeft] = useState({ before: false, focusKey: false });
  const starting = useRef(false);
  const startedFirst = useRef(false);

  const start = async () => {
    if (starting.current) return;
    starting.current = true;
    setError(undefined);
    try {
      const { code } = await source.startQuickConnect(profileId, server);
      setRanOut(false);
      setShown({ code });
    } catch (failure) {
      setError(codeFailure(failure));
    }
    starting.current = false;
    setGettingFirst(false);
  };

  const leave = ({ focusKey }: { focusKey: boolean }) => {
    setLeft({ before: true, focusKey });
    setShown(null);
  };

  const startFirst = useEffectEvent(() => {
    if (startedFirst.current) return;
    startedFirst.current = true;
    setGettingFirst(true);
    start();
  });
  useEffect(() => {
    if (first) startFirst();
  }, [first]);

  useEffect(() => {
    if (!shown || !runsOut) return;
    const timer = setTimeout(() => setRanOut(true), QUICK_CONNECT_CODE_MS);
    return () => clearTimeout(timer);
  }, [shown, runsOut]);

  const refused = useEffectEvent((failure: unknown) => {
    const reason = approvalFailure(failure);
    if (!reason) return;
    leave({ focusKey: true });
    if (reason === "expired") setError("That code expired. Try Quick Connect again.");
    else onTurnedAway(failure);
  });
  const signedIn = useEffectEvent(onSignedIn);
  useEffect(() => {
    if (!shown || ranOut) return;
    let over = false;
    let asking = false;
    const poll = async () => {
      // A slow server would otherwise sign in twice, and the second time could end the first one's session.
      if (asking) return;
      asking = true;
      try {
        if (await source.checkQuickConnect()) signedIn();
      } catch (failure) {
        if (!over) refused(failure);
      }
      asking = false;
    };
    const timer = setInterval(poll, POLL_MS);
    return () => {
      over = true;
      clearInterval(timer);
    };
  }, [source, shown, ranOut]);

  return {
    code: shown?.code,
    ranOut,
    error,
    gettingFirst,
    /** Whether a code was on show and was left, and whether the button that shows one is to have the focus. */
    left,
    start,
    leave,
  };
};
