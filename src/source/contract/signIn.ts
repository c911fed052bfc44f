/** What the screens that let people in have to begin with. */
export type SignInStart = {
  /** The server that the app spoke to last; the default one at first. */
  lastServer: string;
  /** The server that this build or page is meant for; empty where there is none. */
  defaultServer: string;
  /** Why the last session ended, until somebody signs in. */
  notice: string | null;
  /** Where anybody may come in: the name that they find in the form, and what they are told. */
  guest?: { userName: string; welcome: string };
};

export type SignInStartOperations = { getSignInStart(): SignInStart };
