/** Who is expected to sign in, where the profiles of this device lead here. */
export type SignInMode =
  { kind: "add"; server: string } | { kind: "again"; server: string; userName: string; profileId: string };
