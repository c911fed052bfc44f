/**
 * Joins the name, the capitalized version and any build commit.
 */
export const versionLine = (version: string, commit: string) =>
  ["VELMORIA ", version.toUpperCase(), commit && ` · BUILD ${commit}`].join("");
