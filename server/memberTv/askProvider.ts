/*
 * Judges a television subscription by the sent fields alone, without connecting to a provider.
 * Missing fields are refused first, then the address decides the state, and the state decides
 * which details are filled in or null. The answer holds neither the address nor the password.
 */
import { MEMBER_TV_STATES, type MemberTvTestResult } from "../../src/jellyfin/memberTv/records";
import { refuse } from "../plugin/refuse";
import type { Fields } from "../request/fields";

const YEAR_MS = 365 * 86_400_000;

const REQUIRED = { signIn: ["server", "userName", "password"], playlist: ["playlistUrl"] };

const TROUBLES: { [State in MemberTvTestResult["state"]]?: string } = {
  couldNotConnect: "The provider doesn't answer.",
  failing: "The provider ended the connection.",
};

/** What somebody sent of a subscription, without its secrets. */
export type Subscription = MemberTvTestResult & { kind: "signIn" | "playlist"; user: string | null };

/** Every provider works, save for those whose address names another state, such as "http://expired.example". */
export const askProvider = (body: Fields): Subscription => {
  const kind = body.text("kind") === "playlist" ? "playlist" : "signIn";
  if (REQUIRED[kind].some((name) => !body.text(name))) throw refuse(400, "Fill in every field first.");

  // One of the two is there, since the check above demands the server or the playlist for its
  // kind.
  const address = (body.text("server") ?? body.text("playlistUrl"))!.toLowerCase();
  // Both sides are in lower case, as the states have capitals within; the first match in the list
  // wins.
  const state = MEMBER_TV_STATES.find((one) => address.includes(one.toLowerCase())) ?? "working";
  const works = state === "working" || state === "saved";
  const user = body.text("userName");
  return {
    kind,
    user: user ? `${user.at(0)}•••${user.at(-1)}` : null,
    state,
    channelCount: works ? 42 : null,
    expiresAt: works ? new Date(Date.now() + YEAR_MS).toISOString() : null,
    maxConnections: works ? 2 : null,
    error: TROUBLES[state] ?? null,
  };
};
