import { languageName, normalizeLanguageToken } from "./languages";

/** The language's name for people, in English. Never fails. */
export const describeLanguage = (language: string | undefined): string => {
  const code = (language ?? "").trim();
  if (!code) return "Unknown";
  if (code.toLowerCase() === "pob") return "Portuguese (Brazil)";
  return languageName(code) ?? platformName(normalizeLanguageToken(code)) ?? code.toUpperCase();
};

/** Not every phone's engine has names, and a text that can't be a code is refused. */
const platformName = (token: string) => {
  try {
    const name = new Intl.DisplayNames("en", { type: "language" }).of(token);
    return name?.toLowerCase() === token ? undefined : name;
  } catch {
    return undefined;
  }
};
