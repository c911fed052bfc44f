import type { Title } from "../../source/contract/titles";

/** What titles need to know of the signed-in user's downloads. */
export type TitleDownloads = {
  /** Of which titles something is downloaded. */
  titleIds(): ReadonlySet<string>;
  savedEpisodes(seriesId: string): { itemId: string; seasonId?: string }[];
  /** The address of the poster that was saved along. */
  posterFor(titleId: string): Promise<string | null>;
  /** Titles kept for the time without a server. */
  copies: {
    get(owner: string, titleId: string): Promise<Title | null>;
    save(owner: string, title: Title): Promise<void>;
  };
};
