import type { MemberTvSourceSpec } from "../../../../source/contract/memberTv";

/** What the form holds, of both kinds of service. */
export type Entries = Record<"server" | "userName" | "password" | "playlistUrl" | "guideUrl", string>;

export const NO_ENTRIES: Entries = { server: "", userName: "", password: "", playlistUrl: "", guideUrl: "" };

/** Spaces around an address or a name were never meant; a password is taken as it is typed. */
export const specOf = (kind: MemberTvSourceSpec["kind"], entries: Entries): MemberTvSourceSpec => {
  const { server, userName, password, playlistUrl, guideUrl } = entries;
  if (kind === "signIn") return { kind, server: server.trim(), userName: userName.trim(), password };
  const guide = guideUrl.trim();
  return { kind, playlistUrl: playlistUrl.trim(), ...(guide && { guideUrl: guide }) };
};

export const isReady = (spec: MemberTvSourceSpec) =>
  spec.kind === "signIn" ? spec.server !== "" && spec.userName !== "" && spec.password !== "" : spec.playlistUrl !== "";

/** Whether anything of it would travel in the clear. */
export const plainHttp = (spec: MemberTvSourceSpec) =>
  (spec.kind === "signIn" ? [spec.server] : [spec.playlistUrl, spec.guideUrl ?? ""]).some((address) =>
    /^http:\/\//i.test(address),
  );
