/*
 * Decides which notices lie over the picture. A failure comes first: while one counts, the
 * buffering notice, the key that starts playback and the skip key all stay away, and only the
 * toast may still appear. The stopped notice has two forms, since a file of the device can only
 * send the user back, while a stream can be retried or exchanged for another version.
 */
import { useRouter } from "../navigation/Router";
import type { SkipSegment } from "../source/contract/playback";
import type { Title } from "../source/contract/titles";
import { useOnline } from "../source/hooks/useOnline";
import type { PlayerState } from "./contract/PlayerState";
import { BufferingNotice } from "./controls/BufferingNotice";
import { PlaybackStopped } from "./controls/PlaybackStopped";
import { PlayerToast } from "./controls/PlayerToast";
import { TapToPlay } from "./controls/TapToPlay";
import { SkipKey } from "./previews/SkipKey";
import type { SegmentSkip } from "./previews/useSegmentSkip";
import { useGoOnOnceOnline } from "./useGoOnOnceOnline";

type PlayerNoticesProps = {
  title: Title;
  episodeId?: string;
  video: PlayerState;
  renewing: boolean;
  isFile: boolean;
  segment: SkipSegment | undefined;
  skip: SegmentSkip;
  speedToast: string | undefined;
  upNextShown: boolean;
  controlsShown: boolean;
  onRetry(): void;
};

/** What the player has to say over the picture. */
export const PlayerNotices = (props: PlayerNoticesProps) => {
  const { title, episodeId, video, renewing, isFile, segment, skip, speedToast, upNextShown, controlsShown, onRetry } =
    props;
  const { navigate, back } = useRouter();
  const online = useOnline();
  // While a fresh stream is on its way, a failure isn't the last word.
  const failed = renewing ? undefined : video.failed;
  // Passes a flag instead of calling the hook conditionally, because hooks must run on every
  // render. The flag drops while a fresh stream is awaited, and stays down for files.
  useGoOnOnceOnline(failed !== undefined && !isFile, onRetry);
  // During a renewal the old failure may still be set. With renewing true and video.failed "No
  // stream", failed is undefined and buffering is true, so the wait shows in place of the error.
  const buffering = video.buffering || (renewing && video.failed !== undefined);
  // Credits keep their key even with autoSkip on. Without a segment this may be true too, which is
  // harmless, as the key needs a segment anyway.
  const skipsItself = segment?.kind !== "credits" && skip.autoSkip;
  // The speed goes before a skip when both have something to say: "1.5x" gives "SPEED 1.5X".
  const toast = speedToast ? `SPEED ${speedToast.toUpperCase()}` : skip.skippedToast;
  return (
    <>
      {failed && isFile && <PlaybackStopped message={failed} onBack={() => back({ name: "files" })} />}
      {failed && !isFile && (
        <PlaybackStopped
          message={online ? failed : "Can't reach the server right now."}
          onRetry={onRetry}
          onChooseVersion={() => navigate({ name: "title", id: title.id, episodeId })}
        />
      )}
      {!failed && buffering && !video.blocked && <BufferingNotice />}
      {!failed && video.refused && <TapToPlay onPlay={video.togglePlay} />}
      {!failed && segment && !skipsItself && !upNextShown && (
        <SkipKey segment={segment} controlsShown={controlsShown} onSkip={() => skip.skip(segment)} />
      )}
      {toast && <PlayerToast text={toast} />}
    </>
  );
};
