import type { SpeedAndVersionPanelProps } from "../contract/panels";
import { PanelFrame } from "./PanelFrame";
import { PanelList } from "./PanelList";
import { QualitySection } from "./QualitySection";
import { SpeedSection } from "./SpeedSection";
import { VersionSection } from "./VersionSection";

/** How fast a video plays, and in which form. */
export const SpeedAndVersionPanel = ({
  anchor,
  versions = true,
  speed,
  onSpeed,
  onQuality,
  ...played
}: SpeedAndVersionPanelProps) => (
  <PanelFrame
    anchor={anchor}
    label={versions ? "Speed and version" : "Speed"}
    width={440}
    testID="player-settings-panel"
  >
    <PanelList gap={18}>
      <SpeedSection speed={speed} onSpeed={onSpeed} />
      {versions && !played.playback.offlineSubtitles && (
        <QualitySection playback={played.playback} onQuality={onQuality} />
      )}
      {versions && <VersionSection {...played} />}
    </PanelList>
  </PanelFrame>
);
