/*
 * Turns the typed form into the fields of a share, or into problems by field. The host is first
 * split into name and port; then all checks run before anything is returned, so that the user
 * learns of every problem at once. `share` is there only when `problems` is empty.
 */
import { DEFAULT_SMB_PORT, type ShareFields } from "./NetworkShare";

/** The form's fields as they were typed. */
export type ShareFormInput = Record<"label" | "host" | "share" | "path" | "user" | "password" | "domain", string> & {
  guest: boolean;
};

type Problems = { host?: string; share?: string; user?: string };

const SLASHES_AROUND = /^[/\\]+|[/\\]+$/g;

/** "server:4450" or "[fe80::1]:4450"; an address of IPv6 alone holds no port. */
const readHost = (typed: string) => {
  const text = typed.trim().replace(/^smb:/i, "").replace(SLASHES_AROUND, "");
  // "fe80::1" doesn't match, so the whole text becomes the host with the usual port. "server:"
  // matches with an empty port, which turns into 0 and fails the range check.
  const [, bracketed, name, port] = /^(?:\[(.*)\]|([^:]*))(?::(\d*))?$/.exec(text) ?? [];
  return { host: bracketed ?? name ?? text, port: port === undefined ? DEFAULT_SMB_PORT : Number(port) };
};

const hostProblem = ({ host, port }: ReturnType<typeof readHost>) => {
  if (!host) return "Type the name or address of the device that shares the folder.";
  if (port < 1 || port > 65535) return "The port after the host must be a number from 1 to 65535.";
  if (/\s/.test(host)) return "A host name has no spaces.";
  return /[/\\]/.test(host) ? "Type only the device's name or address here, and the share below." : undefined;
};

const shareProblem = (share: string) => {
  if (!share) return "Type the share's name.";
  return /[/\\]/.test(share) ? "Type only the share's name here, and the folder below." : undefined;
};

/** What is wrong with the form, or else the share that it describes. */
export const checkShareForm = (form: ShareFormInput): { problems: Problems; share?: ShareFields } => {
  const address = readHost(form.host);
  const share = form.share.trim().replace(SLASHES_AROUND, "");
  const user = form.user.trim();
  const domain = form.domain.trim();
  const { guest } = form;

  const found = {
    host: hostProblem(address),
    share: shareProblem(share),
    user: guest || user ? undefined : "Type a user name, or turn on Guest.",
  };
  const problems: Problems = Object.fromEntries(Object.entries(found).filter(([, problem]) => problem));
  if (Object.keys(problems).length > 0) return { problems };

  return {
    problems,
    share: {
      label: form.label.trim(),
      ...address,
      share,
      path: form.path.trim().split(/[/\\]/).filter(Boolean).join("/"),
      ...(domain && !guest && { domain }),
      ...(user && !guest && { user }),
      guest,
    },
  };
};
