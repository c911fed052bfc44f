export type ReleaseNotes = {
  version: string;
  /** The day of the release, such as 2026-10-23. */
  date: string;
  title: string;
  new: readonly string[];
  faster: readonly { what: string; before: string; after: string }[];
  fixed: readonly string[];
};
