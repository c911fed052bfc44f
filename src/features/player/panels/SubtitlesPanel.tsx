/*
 * Lists the subtitle tracks of what plays, with "Off" in front, and tells below them how the
 * search or the loading went. The list and the chosen track have separate states: service covers
 * finding the tracks, cueStream covers loading one.
 */
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { usePlayer } from "../usePlayer";
import { ChoiceList } from "./ChoiceList";
import { PanelFrame } from "./PanelFrame";
import { PanelNote } from "./PanelNote";

const ONLY_OTHERS = "THIS VERSION'S SUBTITLES CAN'T BE SHOWN HERE";
/**
 * Its id shares one space with the track ids, so "off" as subtitleId marks this row.
 */
const OFF = { id: "off", label: "Off" };

export const SubtitlesPanel = () => {
  const { played, subtitles, chrome } = usePlayer();
  const { subtitleId, subtitleOptions: options, chooseSubtitle, service, cueStream } = subtitles;
  // Shown once the search has ended without an error and without options. A failed search has its
  // own text, and a failure beside existing options stays silent, because there is still something
  // to choose.
  const none = played.playback.otherSubtitles ? ONLY_OTHERS : "NO SUBTITLES FOUND FOR THIS VERSION";
  return (
    <PanelFrame label="Subtitles" width={420}>
      <ChoiceList
        heading="SUBTITLES"
        name="Subtitle tracks"
        choices={[OFF, ...options]}
        chosenId={subtitleId}
        onChoose={chrome.choose(chooseSubtitle)}
      >
        {service.loading && (
          <PanelNote testID="subtitles-searching">FINDING SUBTITLES IN THE FILE AND ONLINE…</PanelNote>
        )}
        {!service.loading && options.length === 0 && (
          <PanelNote>{service.error !== null ? "COULDN'T LOAD THE SUBTITLE LIST" : none}</PanelNote>
        )}
        {cueStream.status === "error" && (
          <T size={13} color={colors.dangerText} role="alert">
            {cueStream.error ?? "This subtitle couldn't be loaded."}
          </T>
        )}
      </ChoiceList>
    </PanelFrame>
  );
};
