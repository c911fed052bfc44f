/*
 * Loads the saves of one ROM and passes the list, with shared actions and file handling, to the
 * three sections that show them. An action that succeeds reloads the query, which brings the
 * sections up to date.
 */
import { StyleSheet } from "react-native";
import type { RomGame } from "../../../source/contract/games";
import { useQuery } from "../../../source/query/useQuery";
import { Glass } from "../../../ui/kit/Glass";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { InGameSave } from "./InGameSave";
import { ResumePoint } from "./ResumePoint";
import { romSavesQuery } from "./romSavesQuery";
import { SaveStates } from "./SaveStates";
import { useSaveActions } from "./useSaveActions";
import { useSaveFiles } from "./useSaveFiles";

/** Everything that the user has saved in one game. */
export const RomSavesPanel = ({ rom, named }: { rom: RomGame; named: boolean }) => {
  const { data: list, error, loading, reload } = useQuery(romSavesQuery(rom.id));
  // One object serves all sections, so there is a single running flag and a single armed key:
  // arming a delete in one section disarms the one armed in another.
  const actions = useSaveActions(reload);
  const files = useSaveFiles(rom.id, actions);
  // Stays empty until a list is there. If a reload fails while the old list is still held, the
  // error and the sections show together.
  const part = list && { rom, list, actions, files };
  return (
    <Glass style={styles.panel} testID="rom-saves">
      <Heading level={2} size={22}>
        {named ? `Saves · ${rom.name}` : "Saves"}
      </Heading>
      <T size={14} color={colors.textSoft}>
        Kept in your account as you play, so they follow you to every device.
      </T>
      {error !== undefined && <LoadFailed inline title="Couldn't load your saves" error={error} onRetry={reload} />}
      {actions.problem && (
        <T role="alert" color={colors.warning}>
          {actions.problem}
        </T>
      )}
      {part && (
        <>
          <InGameSave {...part} />
          <ResumePoint {...part} />
          <SaveStates {...part} />
        </>
      )}
      {!part && loading && (
        <T mono size={12} weight="700" color={colors.muted}>
          LOADING
        </T>
      )}
    </Glass>
  );
};

const styles = StyleSheet.create({
  panel: { gap: 22 },
});
