/*
 * Joins the seek bar to the player: the place goes in, and seeking and looking along the bar come
 * out. Two sources move it, the playhead and the preview of a remote, while a pointer's place is
 * kept here and chooses the picture above the bar.
 */
import { useState, useSyncExternalStore } from "react";
import { Scrubber } from "../../../ui/transport/Scrubber";
import type { ScrubPoint } from "../../../ui/transport/seekPoint";
import { shownPlace } from "../../../ui/transport/shownPlace";
import { useAtPlayhead } from "../engine/useAtPlayhead";
import { ScrubPreview } from "../previews/ScrubPreview";
import { useScrubFrame } from "../previews/useScrubFrame";
import { usePlayer } from "../usePlayer";

/** The video's seek bar, with a picture of the moment that is looked at. */
export const SeekLine = () => {
  const { video, chrome, pictures, seekBar, skipping } = usePlayer();
  const { segments } = skipping;
  const { preview } = seekBar;
  const position = useAtPlayhead(video.playhead, (sec) => shownPlace(sec, video.duration));
  // Read by subscription, so that a held key can move the bar without the whole player being drawn
  // for each step.
  const previewSec = useSyncExternalStore(preview.onMove, preview.sec, preview.sec);
  const [lookedAt, lookAt] = useState<ScrubPoint | null>(null);
  const frame = useScrubFrame(pictures, lookedAt?.sec ?? null);
  return (
    <Scrubber
      position={position}
      duration={video.duration}
      segments={segments}
      remote={{ ...seekBar, previewSec }}
      onSeek={(sec) => {
        video.seek(sec);
        chrome.reveal();
      }}
      onPreview={(point) => {
        lookAt(point);
        // The hold has to be let go with the null that ends the look, or the controls would stay
        // up.
        chrome.hold(point !== null);
        if (point) chrome.reveal();
      }}
      preview={
        lookedAt && (
          <ScrubPreview
            atSec={lookedAt.sec}
            x={lookedAt.x}
            barWidth={lookedAt.width}
            frame={frame}
            segments={segments}
          />
        )
      }
    />
  );
};
