import { unique } from "../../lib/lists";
import type { Track } from "../../source/contract/music";

const MOST = 4;

/** What a playlist with these songs looks like. */
export const coversOf = (tracks: readonly Track[]) => unique(tracks.map(({ cover }) => cover)).slice(0, MOST);
