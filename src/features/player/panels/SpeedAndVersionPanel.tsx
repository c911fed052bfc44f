/*
 * Puts together the settings panel: speed first, then quality and version where the source offers
 * them. The player's state decides which sections are mounted, and each section reads that state
 * and hands back its own choice.
 */
import { isSpeed, SPEEDS, speedLabel } from "../engine/speeds";
import { usePlayer } from "../usePlayer";
import { ChoiceButtons } from "./ChoiceButtons";
import { PanelFrame } from "./PanelFrame";
import { PanelList } from "./PanelList";
import { QualitySection } from "./QualitySection";
import { Section } from "./Section";
import { VersionSection } from "./VersionSection";

const CHOICES = SPEEDS.map((speed) => ({ value: speed, label: `${speed}×`, spoken: `Speed ${speedLabel(speed)}` }));

const SpeedSection = () => {
  const { speed, chrome } = usePlayer();
  return (
    <Section heading="SPEED">
      <ChoiceButtons
        name="Speed"
        choices={CHOICES}
        isChosen={(value) => isSpeed(speed.speed, value)}
        onChoose={chrome.choose(speed.setSpeed)}
        focusChosen
        testID="player-speeds"
      />
    </Section>
  );
};

/** How fast a video plays, and in which form. A file of the device has no others. */
export const SpeedAndVersionPanel = () => {
  // A device file mounts neither section, so the version list is not requested from the server. A
  // playing download, known by its offlineSubtitles, loses the quality choice but keeps the
  // versions, so that the viewer can go back to a stream.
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
