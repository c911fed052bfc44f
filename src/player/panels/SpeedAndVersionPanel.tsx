import type { AnchorRect } from "../../ui/overlays/anchor";
import { PanelFrame } from "./PanelFrame";
import { PanelList } from "./PanelList";
import { QualitySection, type QualitySectionProps } from "./QualitySection";
import { SpeedSection, type SpeedSectionProps } from "./SpeedSection";
import { VersionSection, type VersionSectionProps } from "./VersionSection";

type SpeedAndVersionPanelProps = SpeedSectionProps &
  QualitySectionProps &
  VersionSectionProps & {
    anchor: AnchorRect | null;
    /** False for a file of the device, which has no others. */
    versions?: boolean;
  };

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
