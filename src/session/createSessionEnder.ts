import type { UnauthorizedNotice } from "../jellyfin/request/createConnection";

const CONFIRM_AGAIN_MS = 30_000;

type SessionEnderOptions = {
  currentToken: () => string | null;
  end: (refusedToken: string) => void;
  /** Asks the server itself whether it refuses the present token. */
  isTokenRejected: () => Promise<boolean>;
};

/**
 * The server answers 401 also to those who may not see a library or delete an item, and its plugins have reasons of their
 * own. Only here can it mean nothing but the token.
 */
export const needsConfirmation = (path: string) => !/^\/Users\/Me(?:\?|$)/i.test(path);

/** Ends the session once the server refuses its token. */
export const createSessionEnder = ({ currentToken, end, isTokenRejected }: SessionEnderOptions) => {
  let ending = false;
  let confirming = false;
  let confirmedAt = Number.NEGATIVE_INFINITY;

  const endNow = (token: string) => {
    ending = true;
    end(token);
  };

  const confirm = async (token: string) => {
    confirming = true;
    confirmedAt = Date.now();
    const rejected = await isTokenRejected().catch(() => false);
    confirming = false;
    if (rejected && !ending && token === currentToken()) endNow(token);
  };

  return {
    handle: ({ path, token }: Pick<UnauthorizedNotice, "path" | "token">) => {
      if (ending || confirming || token !== currentToken()) return;
      if (!needsConfirmation(path)) endNow(token);
      else if (Date.now() - confirmedAt >= CONFIRM_AGAIN_MS) confirm(token);
    },

    /** The session is being ended on purpose: what its last requests meet no longer matters. */
    markEnding: () => {
      ending = true;
    },

    reset: () => {
      ending = false;
      confirming = false;
      confirmedAt = Number.NEGATIVE_INFINITY;
    },
  };
};
