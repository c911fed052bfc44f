const SIGN_IN_PATHS = ["/Users/AuthenticateByName", "/Users/AuthenticateWithQuickConnect", "/QuickConnect/"];

/** A 401 ends the session, unless it answers a sign-in or a request without a token. */
export const isSessionEndingResponse = (reply: { status: number; path: string; tokenSent: boolean }): boolean =>
  reply.status === 401 && reply.tokenSent && !SIGN_IN_PATHS.some((path) => reply.path.includes(path));
