import { useEffect } from "react";
import { mediaOfPlayer, mediaOfTitle } from "../../features/cast/castMedia";
import { openPicker, useCast } from "../../features/cast/instances";
import { useRemoteControls } from "../../features/cast/remoteTarget/useRemoteControls";
import { usePlayer } from "../../features/player/usePlayer";
import { airPlay } from "../../platform/receivers/airPlay";
import { Keycap } from "../../ui/kit/Keycap";
import { useVideoSize } from "../../ui/overVideo/useVideoSize";

/** Sends what plays to another device. */
export const PlayerCastButton = () => {
  const { played, video } = usePlayer();
  const { phone } = useVideoSize();
  const casting = useCast(({ device }) => device !== null);
  const { title, episodeId, episode, trailerId } = played;
  const whatPlays = () =>
    mediaOfPlayer({
      title,
      episodeId,
      runtimeMin: episodeId ? episode?.runtimeMin : title.runtimeMin,
      positionSec: video.playhead.sec(),
      lengthSec: video.duration,
    });
  // From a trailer, the film itself is sent, and the trailer's moment is none of the film's.
  const open = () => openPicker(trailerId ? mediaOfTitle(title) : whatPlays());
  return <Keycap icon="cast" size={phone ? "md" : "lg"} selected={casting} accessibilityLabel="Cast" onPress={open} />;
};

/** Goes along with every player, so that others can steer it and AirPlay can carry its picture. */
export const CastCompanion = () => {
  const { played, video, upNext, subtitles, choices, retry } = usePlayer();
  const { isFile, trailerId, episodeId, title, playback } = played;
  useRemoteControls({
    ...video,
    ...subtitles,
    ...choices,
    itemId: isFile || trailerId ? undefined : (episodeId ?? title.id),
    playing: video.showPause && !video.failed,
    togglePlay: video.failed ? retry : video.togglePlay,
    next: upNext.episode && upNext.play,
    audioTrackIds: playback.audioTracks.map(({ id }) => id),
    subtitles: subtitles.subtitleOptions,
  });
  const { videoRef } = video;
  useEffect(() => airPlay.registerAirPlayVideo(videoRef.current), [videoRef]);
  return null;
};
