import type { RouteOf } from "../navigation/routes/Route";
import type { CardPreview } from "./CardPreview";
import { hasMedia, playComing, playLabel, playRoute } from "./titleRules";

/** The episode that a card stands for, also when its series would go on with another. */
const episodeOf = ({ episode, progress }: CardPreview) =>
  episode?.id ?? (progress?.positionSec ? progress.episodeId : undefined);

/** Whether what the card stands for is out yet. */
export const cardIsOut = (card: CardPreview) =>
  card.episode ? hasMedia(card.episode) : Boolean(episodeOf(card)) || !playComing(card.title);

/** Plays what the card stands for. */
export const cardPlayRoute = (card: CardPreview): RouteOf<"play"> => {
  const episodeId = episodeOf(card);
  return episodeId ? { name: "play", id: card.title.id, episodeId } : playRoute(card.title);
};

export const cardPlayLabel = (card: CardPreview) => {
  const episodeId = episodeOf(card);
  if (!episodeId) return playLabel(card.title);
  return card.progress?.episodeId === episodeId ? "Resume" : "Play";
};
