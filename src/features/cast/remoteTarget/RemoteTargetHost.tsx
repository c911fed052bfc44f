/*
 * Makes this app a target for the user's other devices while somebody is signed in, and acts on
 * the commands that open something. Messages become notices, audio and channels lead to their own
 * screens, and a title is looked up, taken over from a cast device if it plays there, and then
 * opened. A title whose player is open already isn't opened again. It draws nothing.
 */
import { useEffect } from "react";
import { useRouter } from "../../../navigation/Router";
import { useAudio } from "../../../source/audio/useAudio";
import type { SentMedia } from "../../../source/contract/cast";
import { useRemoteCommands } from "../../../source/hooks/useRemoteCommands";
import { useSession } from "../../../source/hooks/useSession";
import { personOf } from "../../../source/personOf";
import { useSource } from "../../../source/SourceProvider";
import { playHere } from "../fixedDevices";
import { cast, useCast } from "../instances";
import { useCastControls } from "../useCastControls";
import { startRemotely } from "./remoteStart";
import { firstToPlay, playRouteFor, playsHere } from "./sentItem";

/** Lets the user's other apps find this one, and opens what they send. The players themselves answer to the rest. */
export const RemoteTargetHost = () => {
  const source = useSource();
  const session = useSession();
  const { route, navigate } = useRouter();
  const person = personOf(session);

  useEffect(() => {
    if (!person) return;
    let ended = false;
    let stop = () => {};
    // The target arrives later, perhaps after the cleanup has run. `ended` keeps it from being
    // started then, when nobody would be left to stop it.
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

  const { connect } = useCastControls();
  const playSent = useAudio((audio) => audio.playSent);
  /** A title that is sent here no longer plays where this device has cast it. */
  const takeOver = (titleId: string, positionSec: number | undefined) => {
    // Read when a command comes, not subscribed to, so changes in the cast state don't render this
    // component again.
    const { device, title } = useCast.getState();
    if (!device || title?.id !== titleId) return;
    // Zero is a place too, hence the check for undefined. Without a place, the one in the cast
    // state stands.
    if (positionSec !== undefined) useCast.setState({ positionSec });
    connect(playHere());
  };

  const play = async ({ itemId, itemIds, chosen, specialsId, positionSec }: SentMedia) => {
    try {
      // A failure here, or in any later step of the block, ends in the notice below.
      const title = await source.getTitle(itemId);
      // Only an episode that was chosen has a place to begin at.
      const skipped = chosen || positionSec ? undefined : specialsId;
      // With nothing to skip, `first` stays undefined and the sent item itself is opened. A place
      // of 0 counts as none here, so a series sent from its start still passes over its specials.
      const first = skipped && firstToPlay(itemIds, await source.getSeasonEpisodes(title.id, skipped));
      const next = playRouteFor(first ?? itemId, title);
      takeOver(next.id, positionSec);
      startRemotely({ titleId: next.id, episodeId: next.episodeId, positionSec });
      // From an open player the new route takes the place of the old one, so going back doesn't
      // lead to the title before.
      navigate(next, { replace: route.name === "play" });
    } catch {
      cast.showNotice("Couldn't play what was sent to this device.");
    }
  };

  useRemoteCommands((command) => {
    if (command.kind === "message") cast.showNotice(command.text, command);
    if (command.kind === "playAudio") {
      navigate({ name: "now-playing" }, { replace: route.name === "play" });
      void playSent(command);
    }
    if (command.kind === "playChannel") navigate({ name: "watch-live", channelId: command.itemId });
    if (command.kind !== "play") return;
    // `route.id` is the title's, while the sent id may be an episode's, and `takeOver` compares
    // titles.
    if (playsHere(route, command.itemId)) takeOver(route.id, command.positionSec);
    else void play(command);
  });

  return null;
};
