import type { BaseItemDto } from "@jellyfin/sdk/lib/generated-client/models";
import type { Kind } from "../../src/demo/livetv/shows";

/** As a guide's words are read by the server, which takes documentaries for news. */
export const GUIDE_FLAGS: Record<Kind, Partial<BaseItemDto>> = {
  news: { IsNews: true, Genres: ["News"] },
  talk: { Genres: ["Talk"] },
  documentary: { IsNews: true, Genres: ["Documentary"] },
  sports: { IsSports: true, Genres: ["Sports"] },
  movie: { IsMovie: true, Genres: ["Movie"] },
  series: { IsSeries: true, Genres: ["Drama"] },
  kids: { IsKids: true, Genres: ["Children"] },
};
