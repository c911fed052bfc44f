/*
 * Turns a title, or one episode of it, into the list of actions that its menu offers. What holds
 * for the target is worked out first: where Play leads, whether it is out and whether it can be
 * resumed. Then one array names the entries in menu order, with a falsy value for each that
 * doesn't apply, and the last step drops those. Entries that navigate return nothing, so
 * `useMenuRun` closes the menu at once; those that change the source return its promise, which is
 * awaited and told as done.
 */
import type { TitleMenuEntry, TitleMenuTarget } from "../../navigation/parts/TitleMenuEntry";
import type { Route } from "../../navigation/routes/Route";
import type { Source } from "../../source/contract/Source";
import { cardIsOut, cardPlayRoute } from "../cardPlay";
import { nextEpisode, playEpisodeLabel } from "../titleRules";

type Means = { source: Source; navigate: (route: Route) => void };

/**
 * The first case that fits wins: a begun episode says "Resume", not "Play episode". A series names
 * the episode it would go on with, as in "Play S1 E1", and falls back to "Play" when there is
 * none.
 */
const playEntryLabel = ({ title, episode }: TitleMenuTarget, resumable: boolean) => {
  if (resumable) return "Resume";
  if (episode) return "Play episode";
  const next = title.kind === "series" ? nextEpisode(title) : undefined;
  return next ? playEpisodeLabel("Play", next) : "Play";
};

const watchedLabel = ({ title, episode }: TitleMenuTarget) => {
  if (episode) return episode.watched ? "Mark episode unwatched" : "Mark episode watched";
  if (title.watched) return "Mark unwatched";
  return title.kind === "series" ? "Mark whole show watched" : "Mark watched";
};

/** The entries of a title's menu, in their order. */
export const titleMenuEntries = (target: TitleMenuTarget, { source, navigate }: Means): TitleMenuEntry[] => {
  const { title, episode, context } = target;
  const { id, name, inMyList, favorite } = title;
  const series = title.kind === "series";
  // The title's own progress may belong to another episode, so it doesn't count for a target that
  // names one.
  const progress = target.progress ?? (episode ? undefined : title.progress);
  // Missing progress counts as position 0. An episode from a row of begun titles is resumable even
  // then, so it can still be taken out of that row.
  const resumable = (progress?.positionSec ?? 0) > 0 || (episode !== undefined && context === "continue");
  const trailer = episode ? undefined : title.trailers[0];
  const play = cardPlayRoute(target);
  const isOut = cardIsOut(target);
  // `void` drops what `navigate` returns. A returned promise would make `useMenuRun` show "Done"
  // and wait before closing.
  const go = (route: Route) => () => void navigate(route);

  const items: (TitleMenuEntry | false | undefined)[] = [
    isOut && { key: "play", label: playEntryLabel(target, resumable), icon: "play", run: go(play) },
    resumable && {
      key: "start",
      label: "Play from the beginning",
      icon: "refresh",
      run: go({ ...play, fromStart: true }),
    },
    episode && {
      key: "episode",
      label: "Episode details",
      icon: "info",
      run: go({ name: "episode", id, episodeId: episode.id }),
    },
    episode
      ? { key: "series", label: `Go to ${name}`, icon: "tv", run: go({ name: "title", id, episodeId: episode.id }) }
      : { key: "details", label: series ? "Open series" : "Details", icon: "info", run: go({ name: "title", id }) },
    trailer && {
      key: "trailer",
      label: "Play trailer",
      icon: "trailer",
      run: go({ name: "play", id, trailerId: trailer.id }),
    },
    {
      key: "list",
      label: inMyList ? "Remove from My List" : "Add to My List",
      icon: inMyList ? "check" : "plus",
      // The new value is the opposite of what the target said when the entries were built, in step
      // with the label; nothing is read again on the press.
      run: () => source.setInMyList(id, !inMyList),
    },
    source.features.separateMyList && {
      key: "fav",
      label: favorite ? "Remove favourite" : "Favourite",
      icon: "heart",
      run: () => source.setFavorite(id, !favorite),
    },
    (isOut || (series && !episode)) && {
      key: "watched",
      label: watchedLabel(target),
      icon: "check",
      run: () =>
        episode ? source.setEpisodeWatched(episode.id, !episode.watched) : source.setWatched(id, !title.watched),
    },
    resumable && {
      key: "remove",
      label: "Remove from Continue Watching",
      icon: "close",
      // The target's episode goes before the one in the progress. A film has neither and passes
      // undefined.
      run: () => source.removeFromContinueWatching(id, episode?.id ?? progress?.episodeId),
    },
    series &&
      (resumable || context === "continue") && {
        key: "remove-show",
        label: `Remove all of ${name} from Continue Watching`,
        icon: "close",
        run: () => source.removeShowFromContinueWatching(id),
      },
    series &&
      !episode && {
        key: "restart",
        label: "Restart show",
        icon: "refresh",
        danger: true,
        confirm: "Mark every episode unwatched?",
        // Passes false whatever the state, unlike the watched entry, which toggles. Because of
        // `confirm`, the first press just asks and the second one runs this.
        run: () => source.setWatched(id, false),
      },
  ];
  return items.filter((item): item is TitleMenuEntry => Boolean(item));
};
