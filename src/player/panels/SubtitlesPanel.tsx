import type { AnchorRect } from "../../ui/overlays/anchor";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import type { SubtitleOption } from "../subtitles/tracks/offeredSubtitles";
import { ChoiceList } from "./ChoiceList";
import { PanelFrame } from "./PanelFrame";
import { PanelNote } from "./PanelNote";

type SubtitlesPanelProps = {
  anchor: AnchorRect | null;
  /** "off" for none. */
  subtitleId: string;
  options: readonly SubtitleOption[];
  onChoose(id: string): void;
  searching: boolean;
  listFailed: boolean;
  trackFailed: boolean;
  trackError: string | null;
};

const OFF = { id: "off", label: "Off" };

export const SubtitlesPanel = (props: SubtitlesPanelProps) => {
  const { anchor, subtitleId, options, onChoose, searching, listFailed, trackFailed, trackError } = props;
  return (
    <PanelFrame anchor={anchor} label="Subtitles" width={420}>
      <ChoiceList
        heading="SUBTITLES"
        name="Subtitle tracks"
        choices={[OFF, ...options]}
        chosenId={subtitleId}
        onChoose={onChoose}
      >
        {searching && <PanelNote testID="subtitles-searching">FINDING SUBTITLES IN THE FILE AND ONLINE…</PanelNote>}
        {!searching && options.length === 0 && (
          <PanelNote>
            {listFailed ? "COULDN'T LOAD THE SUBTITLE LIST" : "NO SUBTITLES FOUND FOR THIS VERSION"}
          </PanelNote>
        )}
        {trackFailed && (
          <T size={13} color={colors.dangerText} role="alert">
            {trackError ?? "This subtitle couldn't be loaded."}
          </T>
        )}
      </ChoiceList>
    </PanelFrame>
  );
};
