import { usePlayer } from "../usePlayer";
import { PanelFrame } from "./PanelFrame";
import { PanelList } from "./PanelList";
import { QualitySection } from "./QualitySection";
import { SpeedSection } from "./SpeedSection";
import { VersionSection } from "./VersionSection";

/** How fast a video plays, and in which form. A file of the device has no others. */
export const SpeedAndVersionPanel = () => {
  const { isFile, playback } = usePlayer().played;
  return (
    <PanelFrame label={isFile ? "Speed" : "Speed and version"} width={440} testID="player-settings-panel">
      <PanelList gap={18}>
        <SpeedSection />
        {!isFile && !playback.offlineSubtitles && <QualitySection />}
        {!isFile && <VersionSection />}
      </PanelList>
    </PanelFrame>
  );
};
