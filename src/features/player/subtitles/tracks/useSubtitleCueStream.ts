/*
 * Keeps one cue stream open for the chosen streamed track and passes its latest state to the
 * component; the effect closes the old stream before it opens the next.
 */
import { useEffect, useState } from "react";
import type { StreamedSubtitles } from "../../../../source/contract/subtitles";
import type { VideoRef } from "../../contract/PlayerState";
import { type CueStreamState, openCueStream } from "./openCueStream";

type CueStreamInput = { list: StreamedSubtitles | undefined; trackId: string | null; videoRef: VideoRef };

/** The cues of the streamed track that is chosen; null while there is none. */
export const useSubtitleCueStream = ({ list, trackId, videoRef }: CueStreamInput): CueStreamState | null => {
  const [state, setState] = useState<CueStreamState | null>(null);
  const { ticket, durationSec = 0 } = list ?? {};
  // Just the address goes into the dependencies, so a list that grows under the same ticket
  // doesn't reopen the stream.
  const streamUrl = ticket?.streamUrl;

  useEffect(() => {
    if (!streamUrl || trackId === null) return setState(null);
    const getTime = () => videoRef.current?.currentTime ?? 0;
    return openCueStream({ streamUrl, trackId, durationSec, getTime, onChange: setState });
  }, [streamUrl, trackId, durationSec, videoRef]);

  return state;
};
