/*
 * Decides from the player's shared state which messages and keys lie over the picture. A failure
 * that counts shuts out the waiting, unmute, play and skip notices, while the toast may appear
 * beside anything. A failure during a renewal is shown as buffering instead, and becomes final
 * only if it is still there when the renewal ends. Files of the device have a message of their own
 * and no retry.
 */
import { StyleSheet, View } from "react-native";
import { failureSentence } from "../../lib/failureReason";
import { useRouter } from "../../navigation/Router";
import { useGoOnOnceOnline } from "../../source/hooks/useGoOnOnceOnline";
import { useOnline } from "../../source/hooks/useOnline";
import { Keycap } from "../../ui/kit/Keycap";
import { popIn } from "../../ui/motion/popIn";
import { BufferingNotice } from "../../ui/overVideo/BufferingNotice";
import { VIDEO_LAYERS } from "../../ui/overVideo/layers";
import { middle } from "../../ui/overVideo/middle";
import { NoticePill } from "../../ui/overVideo/NoticePill";
import { useVideoSize } from "../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../ui/overVideo/VideoCanvas";
import { PlaybackStopped } from "./controls/PlaybackStopped";
import { SkipKey } from "./previews/SkipKey";
import { usePlayer } from "./usePlayer";

/** For a browser that starts nothing by itself. */
const TapToPlay = ({ onPlay }: { onPlay(): void }) => (
  <VideoCanvas zIndex={VIDEO_LAYERS.stopped}>
    <View style={middle} pointerEvents="box-none">
      <Keycap icon="play" label="Tap to play" variant="primary" size="xl" preferFocus onPress={onPlay} />
    </View>
  </VideoCanvas>
);

/** For as long as a film runs silent because its browser wanted it so. */
const UnmuteButton = ({ onPress }: { onPress(): void }) => {
  const { phone, insets } = useVideoSize();
  return (
    <VideoCanvas zIndex={VIDEO_LAYERS.controls}>
      <View style={[styles.place, { top: insets.top + (phone ? 80 : 110) }]} pointerEvents="box-none">
        <Keycap icon="mute" label="Tap to unmute" onPress={onPress} />
      </View>
    </VideoCanvas>
  );
};

/** What has just changed, said for a moment, `below` the button that stands in its place. */
const PlayerToast = ({ text, below }: { text: string; below: boolean }) => {
  // Moves down by 64 to clear the unmute key, which starts at the same height. On a phone with a
  // top inset of 20 the toast sits at 100, or at 164 below the key.
  const { phone, insets } = useVideoSize();
  return (
    <VideoCanvas zIndex={VIDEO_LAYERS.toast} holdsArrows={false}>
      <View
        pointerEvents="none"
        style={[styles.place, { top: insets.top + (phone ? 80 : 110) + (below ? 64 : 0) }, popsIn]}
      >
        <NoticePill text={text} />
      </View>
    </VideoCanvas>
  );
};

/**
 * Made once for all toasts. PlayerToast reads it only when drawn, by which time this line has run.
 */
const popsIn = popIn();

const FILE_STOPPED =
  "The file can't be played any further. It may have been moved, its drive taken out, or the network lost.";

/** What the player has to say over the picture. */
export const PlayerNotices = () => {
  const { played, video, speed, skipping, upNext, retry } = usePlayer();
  const { title, episodeId, playback, renewing, renewalError, isFile } = played;
  const { segment, skip, skipsItself } = skipping;
  const { navigate, back } = useRouter();
  const online = useOnline();
  // While a fresh stream is on its way, a failure isn't the last word.
  const failed = renewing ? undefined : video.failed;
  // Files are left out: a connection that returns doesn't bring back a file, and they are offered
  // no retry either.
  useGoOnOnceOnline(failed !== undefined && !isFile, retry);
  // What has played before wasn't refused.
  const refusal = video.duration > 0 ? undefined : playback.refusal;
  // The failed renewal comes first, being the latest news, then the refusal, then the video's own
  // failure. This only words the message: a renewal error alone stops nothing while the video
  // hasn't failed.
  const reason = renewalError ? failureSentence(renewalError) : (refusal ?? failed);
  // The second half covers the gap in which the old stream has failed and the new one isn't there
  // yet. Without it the picture would stand still with no explanation.
  const buffering = video.buffering || (renewing && video.failed !== undefined);
  // Such playback doesn't wait for the server, so neither a slow nor a lost connection is given as
  // the reason.
  const isOnDevice = isFile || playback.session?.offline;
  // Offline gives "lost" whatever the speed; online gives "slow" only if the video says so, and
  // otherwise no reason.
  const whyItWaits = isOnDevice ? undefined : online ? video.slow && "slow" : "lost";
  // A speed change wins over a skip when both have something to say. A speed toast of "1.5x" would
  // read "SPEED 1.5X".
  const toast = speed.speedToast ? `SPEED ${speed.speedToast.toUpperCase()}` : skipping.skippedToast;
  return (
    <>
      {failed && isFile && <PlaybackStopped message={FILE_STOPPED} onBack={() => back({ name: "files" })} />}
      {failed && !isFile && (
        <PlaybackStopped
          message={online && reason ? reason : "Can't reach the server right now."}
          onRetry={retry}
          onChooseVersion={() => navigate({ name: "title", id: title.id, episodeId })}
        />
      )}
      {!failed && buffering && !video.blocked && <BufferingNotice why={whyItWaits} />}
      {!failed && video.blocked && <UnmuteButton onPress={video.toggleMute} />}
      {!failed && video.refused && <TapToPlay onPlay={video.togglePlay} />}
      {!failed && segment && !skipsItself && !upNext.shown && (
        <SkipKey segment={segment} onSkip={() => skip(segment)} />
      )}
      {toast && <PlayerToast text={toast} below={video.blocked} />}
    </>
  );
};

const styles = StyleSheet.create({ place: { position: "absolute", left: 0, right: 0, alignItems: "center" } });
