const CODE = /JAM-\d{4}/;
const CODE_AT_END = /\s*·?\s*JAM-\d{4}$/;

export const EXAMPLE_CODE = "JAM-4821";

export const newJamName = (userName: string, random = Math.random): string =>
  `${userName}'s Jam · JAM-${1000 + Math.floor(random() * 9000)}`;

/** A group's name holds both what it is called and the code that leads to it. */
export const readJamName = (groupName: string) => ({
  code: CODE.exec(groupName)?.[0] ?? "JAM",
  name: groupName.replace(CODE_AT_END, ""),
});

/** The code in whatever people typed, or nothing. Of a link, only the end is the code. */
export const readJamCode = (typed: string): string | undefined => {
  const digits = typed
    .normalize("NFKC")
    .replace(/^.*\/(?=.*\d)/, "")
    .replace(/\D/g, "");
  return digits.length === 4 ? `JAM-${digits}` : undefined;
};

/** Leads to the music with the code filled in. Only pages that others can open have one. */
export const jamInviteLink = (code: string, location?: { origin: string; pathname: string }): string | undefined =>
  location && /^https?:/.test(location.origin)
    ? `${location.origin}${location.pathname}#/jam/${encodeURIComponent(code)}`
    : undefined;
