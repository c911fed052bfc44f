import type { Route } from "../navigation/routes/Route";
import type { CardPreview } from "./CardPreview";

/** The whole page of what a card stands for, also where pressing the card opens quick details. */
export const cardPage = ({ title, episode, progress }: CardPreview): Route => ({
  name: "title",
  id: title.id,
  episodeId: progress?.episodeId ?? episode?.id,
});
