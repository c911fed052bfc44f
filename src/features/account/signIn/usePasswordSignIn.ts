import { useRef, useState } from "react";
import { useSource } from "../../../source/SourceProvider";
import { signInFailure } from "./signInFailures";

type Credentials = { server: string; userName: string; password: string; profileId?: string };

/** Signs in by name and password, one try at a time. After a success it stays busy: the screen is on its way out. */
export const usePasswordSignIn = (onSignedIn: () => void) => {
  const source = useSource();
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string>();
  // A second press can come before the first one is drawn.
  const running = useRef(false);

  const signIn = async ({ server, userName, password, profileId }: Credentials) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    setError(undefined);
    try {
      await source.signIn(server, userName.normalize().trim(), password, profileId);
      onSignedIn();
    } catch (failure) {
      setError(signInFailure(failure));
      setBusy(false);
      running.current = false;
    }
  };

  return { busy, error, setError, signIn };
};
