import type { MediaInfo, MediaLoadRequest } from "react-native-google-cast";
import { HLS_TYPE, MARKER_KEY } from "./castValues";
import type { CastLoad } from "./types";

// The toolkit's types name its own enumerations, whose values are these words.
const mediaInfo = ({ url, contentType, title, image, textTracks, marker }: CastLoad) =>
  ({
    contentUrl: url,
    contentType,
    streamType: "buffered",
    metadata: { type: "generic", title, ...(image && { images: [{ url: image }] }) },
    ...(contentType === HLS_TYPE && { hlsSegmentFormat: "FMP4", hlsVideoSegmentFormat: "FMP4" }),
    ...(textTracks.length > 0 && {
      mediaTracks: textTracks.map(({ url: contentId, label, language }, place) => ({
        id: place + 1,
        type: "text",
        subtype: "subtitles",
        contentId,
        contentType: "text/vtt",
        name: label,
        ...(language && { language }),
      })),
    }),
    // A device's bridge takes no undefined values.
    ...(marker && { customData: { [MARKER_KEY]: JSON.parse(JSON.stringify(marker)) } }),
  }) as unknown as MediaInfo;

/** A load in the types of the phones' toolkit. */
export const nativeLoadRequest = (load: CastLoad): MediaLoadRequest => ({
  autoplay: true,
  startTime: Math.max(0, load.startSec),
  mediaInfo: mediaInfo(load),
});
