/*
 * Builds the web sender's load request from the app's plain load: first the media info with its
 * metadata, subtitle tracks and marker, then the start position and the chosen track.
 */
import { HLS_TYPE, MARKER_KEY } from "./castValues";
import type { CastLoad } from "./types";
import type { ChromeCast } from "./webSender";

/** A load in the web sender's own types. */
export const webLoadRequest = ({ media, Image }: ChromeCast, load: CastLoad) => {
  const { url, contentType, title, image, startSec, textTracks, activeTextTrackId, marker } = load;
  const info = new media.MediaInfo(url, contentType);
  info.streamType = media.StreamType.BUFFERED;
  info.metadata = Object.assign(new media.GenericMediaMetadata(), { title }, image && { images: [new Image(image)] });
  // Both enumerations are optional in the sender's types. Without the first, neither format is
  // set.
  if (contentType === HLS_TYPE && media.HlsSegmentFormat) {
    info.hlsSegmentFormat = media.HlsSegmentFormat.FMP4;
    info.hlsVideoSegmentFormat = media.HlsVideoSegmentFormat?.FMP4;
  }
  info.tracks = textTracks.map((track, place) =>
    Object.assign(new media.Track(place + 1, media.TrackType.TEXT), {
      subtype: media.TextTrackType.SUBTITLES,
      trackContentId: track.url,
      trackContentType: "text/vtt",
      name: track.label,
      ...(track.language && { language: track.language }),
    }),
  );
  if (marker) info.customData = { [MARKER_KEY]: marker };

  // The tracks above are numbered from 1, so the first one's id is 0 + 1 = 1. Without a match, -1
  // + 1 is 0, and no track is activated.
  const active = textTracks.findIndex(({ id }) => id === activeTextTrackId) + 1;
  return Object.assign(new media.LoadRequest(info), {
    currentTime: Math.max(0, startSec),
    autoplay: true,
    ...(active > 0 && { activeTrackIds: [active] }),
  });
};
