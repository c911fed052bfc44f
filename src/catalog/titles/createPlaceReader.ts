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
    /** Its page then reads it anew. */
    const leaveToPage = () => {
      context.notePlaceChanged(seriesId);
      context.emit(titleTopic(seriesId));
    };
    try {
      const [next, marked] = await Promise.all([
        readNextUp(client, userId, seriesId),
        client.getItems(byIdsQuery(userId, [seriesId], "UserData")),
      ]);
      const nextUp = next ? toNextUp(next, pictures()) : null;
      const held = context.titles.get(seriesId);
      const first = held && openingSeason(held);
      // It begins anew there, with an episode that hasn't been listed yet.
      if (!nextUp && first && episodesOf(held, first.id).length === 0) return leaveToPage();
      loaded.change({ requestedId: seriesId, titleId: seriesId, read }, (title) => {
        const season = openingSeason(title, nextUp?.episode);
        const watched = itemsOf(marked).some(isWatched);
        return withNextUp({ ...title, watched }, nextUp, season && episodesOf(title, season.id));
      });
    } catch {
      leaveToPage();
    }
  };
