import type { ShareFormInput } from "./checkShareForm";
import { DEFAULT_SMB_PORT, type NetworkShare } from "./NetworkShare";

/** The host as one would type it, with its port unless that is the usual one. */
export const typedHost = ({ host, port }: Pick<NetworkShare, "host" | "port">) => {
  if (port === DEFAULT_SMB_PORT) return host;
  return `${host.includes(":") ? `[${host}]` : host}:${port}`;
};

/** What the form opens with. A saved password is never shown. */
export const draftOf = (share?: NetworkShare): ShareFormInput => ({
  label: share?.label ?? "",
  host: share ? typedHost(share) : "",
  share: share?.share ?? "",
  path: share?.path ?? "",
  user: share?.user ?? "",
  password: "",
  domain: share?.domain ?? "",
  guest: share?.guest ?? false,
});
