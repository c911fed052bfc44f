export type EmbeddedPageProps = {
  url: string;
  /** What it shows, for those who can't see it. */
  title: string;
};
