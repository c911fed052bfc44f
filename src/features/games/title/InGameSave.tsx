/*
 * Shows the save that a game wrote itself, with keys to download, replace or delete it, and below
 * it the earlier versions, which can be restored or downloaded. Files go through the files prop,
 * while deleting and restoring go to the source as tasks of a button that has to be pressed twice.
 * All of them share one actions object, so while something runs the file keys here are disabled.
 */
import type { RomSaveList } from "../../../source/contract/gameSaves";
import type { RomGame } from "../../../source/contract/games";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { SaveSection, saveStyles } from "./SaveSection";
import { fileBaseName, size, when } from "./saveTexts";
import { TwicePressedButton } from "./TwicePressedButton";
import type { SaveActions } from "./useSaveActions";
import type { SaveFiles } from "./useSaveFiles";

/**
 * Handed to files.upload along with the kind of save, for both a first import and a replacement.
 */
const SAVE_FILES = ".sav,.srm,.dsv,.mcr,.mcd,.eep,.fla,.sra,.bin,*";

/**
 * Without files, the keys for downloading and importing aren't drawn. Deleting and restoring
 * remain, as they need no file on the device.
 */
export type SavePartProps = { rom: RomGame; list: RomSaveList; actions: SaveActions; files: SaveFiles | undefined };

/** What the game itself saved, and what that was before. */
export const InGameSave = ({ rom, list: { save, history }, actions, files }: SavePartProps) => {
  // Needed only by the tasks for deleting and restoring, which are called when the button runs
  // them, not while drawing.
  const source = useSource();
  // A save that has no name of its own is named after the game, with the ending .srm. Only a
  // missing name counts: an empty one would be used as it is.
  const fileName = (name: string | undefined) => name ?? `${fileBaseName(rom.name)}.srm`;
  // The id of each button has to differ, because they share the same actions: "delete" for the
  // current save and, for version 3, "restore-3". A download without a version means the current
  // save, and one with a version means that earlier copy. In the list, size is renamed to bytes,
  // since size is already the function that writes it out.
  return (
    <SaveSection
      title="IN-GAME SAVE"
      about="What the game saved when you saved in the game (Save in its own menu). It loads every time you press Play."
    >
      <T size={15} weight="600">
        {save
          ? `Saved ${when(save.updatedAt)} · ${size(save.size)}`
          : "None yet. Your progress is saved here as you play."}
      </T>
      <Box style={saveStyles.keys}>
        {files && save && (
          <Keycap
            size="sm"
            icon="download"
            label="Download"
            disabled={actions.running}
            onPress={() => files.download({ kind: "save" }, fileName(save.name))}
          />
        )}
        {files && (
          <Keycap
            size="sm"
            label={save ? "Replace with a file" : "Import a save file"}
            disabled={actions.running}
            onPress={() => files.upload({ kind: "save" }, SAVE_FILES)}
          />
        )}
        {save && (
          <TwicePressedButton
            id="delete"
            label="Delete"
            confirm="Delete it and its older copies?"
            armedLook="danger"
            actions={actions}
            task={() => source.deleteRomSave(rom.id, { kind: "save" })}
          />
        )}
      </Box>
      {history.length > 0 && (
        <T mono size={11} weight="700" color={colors.muted}>
          {`EARLIER SAVES (THE LAST ${history.length})`}
        </T>
      )}
      {history.map(({ version, updatedAt, size: bytes, name }) => (
        <Box key={version} style={saveStyles.keys}>
          <T size={14}>{`${when(updatedAt)} · ${size(bytes)}`}</T>
          <TwicePressedButton
            id={`restore-${version}`}
            icon="refresh"
            label="Restore"
            confirm="Use this one? (the current one is kept)"
            armedLook="primary"
            actions={actions}
            task={() => source.restoreRomSave(rom.id, version)}
          />
          {files && (
            <Keycap
              size="sm"
              icon="download"
              accessibilityLabel="Download this save"
              disabled={actions.running}
              onPress={() => files.download({ kind: "save", version }, fileName(name))}
            />
          )}
        </Box>
      ))}
    </SaveSection>
  );
};
