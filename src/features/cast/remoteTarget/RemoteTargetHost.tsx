import { useEffect } from "react";
import { useRouter } from "../../../navigation/Router";
import type { RemoteCommand } from "../../../source/contract/cast";
import { useSession } from "../../../source/hooks/useSession";
import { personOf } from "../../../source/personOf";
import { useSource } from "../../../source/SourceProvider";
import { cast } from "../instances";
import { startRemotely } from "./remoteStart";
import { firstToPlay, playRouteFor, playsHere } from "./sentItem";
import { useRemoteCommands } from "./useRemoteCommands";

type PlayCommand = Extract<RemoteCommand, { kind: "play" }>;

/** Lets the user's other apps find this one, and opens what they send. The player itself answers to the rest. */
export const RemoteTargetHost = () => {
  const source = useSource();
  const session = useSession();
  const { route, navigate } = useRouter();
  const person = personOf(session);

  useEffect(() => {
    if (!person) return;
    let ended = false;
    let stop = () => {};
    source.remoteTarget().then(
      (target) => {
        if (!ended) stop = target.start();
      },
      () => {},
    );
    return () => {
      ended = true;
      stop();
    };
  }, [source, person]);

  const play = async ({ itemId, itemIds, positionSec }: PlayCommand) => {
    try {
      const title = await source.getTitle(itemId);
      // Only an episode that was chosen has a place to begin at.
      const series = positionSec ? undefined : itemIds;
      const specials = series && title.seasons.find(({ number }) => number === 0);
      const first = specials && firstToPlay(series, await source.getSeasonEpisodes(title.id, specials.id));
      const next = playRouteFor(first ?? itemId, title);
      startRemotely({ titleId: next.id, episodeId: next.episodeId, positionSec });
      navigate(next, { replace: route.name === "play" });
    } catch {
      cast.showNotice("Couldn't play what was sent to this device.");
    }
  };

  useRemoteCommands((command) => {
    if (command.kind === "message") cast.showNotice(command.text, command);
    if (command.kind === "play" && !playsHere(route, command.itemId)) void play(command);
  });

  return null;
};
