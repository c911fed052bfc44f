import { useRouter } from "../../navigation/Router";
import { useGoOnOnceOnline } from "../../source/hooks/useGoOnOnceOnline";
import { useOnline } from "../../source/hooks/useOnline";
import { BufferingNotice } from "../../ui/overVideo/BufferingNotice";
import { PlaybackStopped } from "./controls/PlaybackStopped";
import { PlayerToast } from "./controls/PlayerToast";
import { TapToPlay } from "./controls/TapToPlay";
import { UnmuteButton } from "./controls/UnmuteButton";
import { SkipKey } from "./previews/SkipKey";
import { usePlayer } from "./usePlayer";

const FILE_STOPPED =
  "The file can't be played any further. It may have been moved, its drive taken out, or the network lost.";

/** What the player has to say over the picture. */
export const PlayerNotices = () => {
  const { played, video, speed, skipping, upNext, retry } = usePlayer();
  const { title, episodeId, renewing, isFile } = played;
  const { segment, skip } = skipping;
  const { navigate, back } = useRouter();
  const online = useOnline();
  // While a fresh stream is on its way, a failure isn't the last word.
  const failed = renewing ? undefined : video.failed;
  useGoOnOnceOnline(failed !== undefined && !isFile, retry);
  const buffering = video.buffering || (renewing && video.failed !== undefined);
  const skipsItself = segment?.kind !== "credits" && skipping.autoSkip;
  const toast = speed.speedToast ? `SPEED ${speed.speedToast.toUpperCase()}` : skipping.skippedToast;
  return (
    <>
      {failed && isFile && <PlaybackStopped message={FILE_STOPPED} onBack={() => back({ name: "files" })} />}
      {failed && !isFile && (
        <PlaybackStopped
          message={online ? (played.playback.refusal ?? failed) : "Can't reach the server right now."}
          onRetry={retry}
          onChooseVersion={() => navigate({ name: "title", id: title.id, episodeId })}
        />
      )}
      {!failed && buffering && !video.blocked && <BufferingNotice />}
      {!failed && video.blocked && <UnmuteButton onPress={video.toggleMute} />}
      {!failed && video.refused && <TapToPlay onPlay={video.togglePlay} />}
      {!failed && segment && !skipsItself && !upNext.shown && (
        <SkipKey segment={segment} onSkip={() => skip(segment)} />
      )}
      {toast && <PlayerToast text={toast} below={video.blocked} />}
    </>
  );
};
