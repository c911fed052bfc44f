import { itemsOf } from "../../jellyfin/library/itemsOf";
import type { SourceContext } from "../../source/SourceContext";
import { openingSeason } from "../../source/seasons";
import { titleTopic } from "../../source/titleTopics";
import { byIdsQuery } from "../itemQueries/libraryItemQueries";
import { isWatched } from "../mapping/userData";
import type { TitleLoaderParts } from "./createPlainTitleLoader";
import { readNextUp } from "./readNextUp";
import { episodesOf, toNextUp, withNextUp } from "./seriesParts";

/** Reads where the user goes on in a series. Nothing else about it changes when they mark some of it. */
export const createPlaceReader =
  (context: SourceContext, { pictures, loaded }: Pick<TitleLoaderParts, "pictures" | "loaded">) =>
  async (seriesId: string) => {
    const read = context.startRead();
    const { userId } = context.session();
    const client = context.client();
    try {
      const [next, marked] = await Promise.all([
        readNextUp(client, userId, seriesId),
        client.getItems(byIdsQuery(userId, [seriesId], "UserData")),
      ]);
      const nextUp = next ? toNextUp(next, pictures()) : null;
      loaded.change({ requestedId: seriesId, titleId: seriesId, read }, (title) => {
        const season = openingSeason(title, nextUp?.episode);
        const watched = itemsOf(marked).some(isWatched);
        return withNextUp({ ...title, watched }, nextUp, season && episodesOf(title, season.id));
      });
    } catch {
      // Its page then reads it anew.
      context.notePlaceChanged(seriesId);
      context.emit(titleTopic(seriesId));
    }
  };
