/** What the user entered of a shared folder. Its password lies in the credential store. */
export type ShareFields = {
  label: string;
  /** A name or an address; one of IPv6 without brackets. */
  host: string;
  port: number;
  share: string;
  /** A folder on the share; empty for its top. */
  path: string;
  domain?: string;
  user?: string;
  guest: boolean;
};

/** `id` is "s" and small letters and digits. */
export type NetworkShare = ShareFields & { id: string };

export const DEFAULT_SMB_PORT = 445;

export const shareLabel = ({ label, share, host }: Pick<ShareFields, "label" | "share" | "host">) =>
  label.trim() || `${share} on ${host}`;

/** A password goes to no other device than the one that it was entered for. */
export const isSameDevice = (one: ShareFields, other: ShareFields) =>
  one.host.toLowerCase() === other.host.toLowerCase() && one.port === other.port;
