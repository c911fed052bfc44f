import { Scrubber } from "../../ui/transport/Scrubber";
import { useAtPlayhead } from "../engine/useAtPlayhead";
import { ScrubPreview } from "../previews/ScrubPreview";
import type { PlayerControlsProps } from "./PlayerControlsProps";

type SeekLineProps = Pick<PlayerControlsProps, "video" | "chrome" | "scrub" | "seekBar" | "segments">;

/** The video's seek bar, with a picture of the moment that is looked at. */
export const SeekLine = ({ video, chrome, scrub, seekBar, segments }: SeekLineProps) => {
  const { scrubAt, setScrubAt, scrubFrame } = scrub;
  const position = useAtPlayhead(video.playhead, (sec) => sec);
  return (
    <Scrubber
      position={position}
      duration={video.duration}
      segments={segments}
      remote={seekBar}
      onSeek={(sec) => {
        video.seek(sec);
        chrome.reveal();
      }}
      onPreview={(point) => {
        setScrubAt(point);
        if (point) chrome.reveal();
      }}
      preview={
        scrubAt && (
          <ScrubPreview
            atSec={scrubAt.sec}
            x={scrubAt.x}
            barWidth={scrubAt.width}
            frame={scrubFrame}
            segments={segments}
          />
        )
      }
    />
  );
};
