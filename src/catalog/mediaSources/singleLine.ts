/** Names of files and releases, fit for one line of a list. */
export const singleLine = (text: string | null | undefined) =>
  (text ?? "").replace(/\s+/g, " ").replace(/\|+/g, " · ").trim();
