import { compareVersions } from "./compareVersions";
import { NOTES } from "./notes";

/** The newest comes first. */
export const allNotes = () => [...NOTES].sort((one, other) => compareVersions(other.version, one.version));

/** Of the releases after the seen one, up to that which runs. */
export const notesSince = (seen: string | undefined, current: string) =>
  seen
    ? allNotes().filter(({ version }) => compareVersions(version, seen) > 0 && compareVersions(version, current) <= 0)
    : [];
