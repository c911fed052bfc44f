/*
 * Shows the save states of a ROM as tiles, each with its picture, slot, age and size, and with
 * keys to start from it, download it or delete it. The tiles come from the list in the props, and
 * the keys work through the shared actions, so they are disabled together while one action runs.
 * Where files can't be handed over, files is undefined, and the download and import keys are left
 * out.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import type { SavePartProps } from "./InGameSave";
import { SaveSection, saveStyles } from "./SaveSection";
import { StateShot } from "./StateShot";
import { fileBaseName, firstFreeSlot, size, when } from "./saveTexts";
import { TwicePressedButton } from "./TwicePressedButton";

/** Snapshots that the user made. */
export const SaveStates = ({ rom, list: { states, slots }, actions, files }: SavePartProps) => {
  // Each delete is armed under its own id, such as "state-3". Pressing the trash key of slot 3 and
  // then that of slot 4 deletes nothing: the second press just moves the arming to "state-4".
  const source = useSource();
  // "Start here" puts the slot number into the route as state, where ResumePoint sets resume
  // instead.
  const { navigate } = useRouter();
  // Slots count from 1: with four slots and states in 1, 2 and 4, this is 3. When all are taken it
  // is undefined and the import key disappears, so an import is never aimed at a slot that the
  // list shows as used. The slot in the key's label and the one written to are this same value.
  const free = firstFreeSlot(slots, states);
  return (
    <SaveSection
      title="SAVE STATES"
      about="Snapshots you make yourself, with Save State in the emulator's menu. They stay until you delete them."
    >
      {states.length === 0 && (
        <T size={15}>
          {`None yet. In the game, open the emulator's menu (the three bars on a touch screen) and press Save State: it goes to the slot picked in its settings (1–${slots}).`}
        </T>
      )}
      <Box style={styles.tiles}>
        {states.map(({ slot, updatedAt, size: bytes, shot }) => (
          <Box key={slot} style={styles.tile}>
            <StateShot
              romId={rom.id}
              target={{ kind: "shot", slot }}
              label={String(slot)}
              hasShot={shot}
              stamp={updatedAt}
            />
            <T size={15} weight="700">{`Slot ${slot}`}</T>
            <T mono size={11} color={colors.muted}>
              {`${when(updatedAt).toUpperCase()} · ${size(bytes)}`}
            </T>
            <Box style={saveStyles.keys}>
              {rom.playable && (
                <Keycap
                  size="sm"
                  label="Start here"
                  variant="primary"
                  disabled={actions.running}
                  onPress={() => navigate({ name: "game", kind: "rom", id: rom.id, state: slot })}
                />
              )}
              {files && (
                <Keycap
                  size="sm"
                  icon="download"
                  accessibilityLabel={`Download state ${slot}`}
                  disabled={actions.running}
                  onPress={() =>
                    files.download({ kind: "state", slot }, `${fileBaseName(rom.name)} (slot ${slot}).state`)
                  }
                />
              )}
              <TwicePressedButton
                id={`state-${slot}`}
                icon="trash"
                accessibilityLabel={`Delete state ${slot}`}
                confirm="Delete?"
                armedLook="danger"
                actions={actions}
                task={() => source.deleteRomSave(rom.id, { kind: "state", slot })}
              />
            </Box>
          </Box>
        ))}
      </Box>
      {files && free !== undefined && (
        <Box style={saveStyles.keys}>
          <Keycap
            size="sm"
            label={`Import a state file (into slot ${free})`}
            disabled={actions.running}
            onPress={() => files.upload({ kind: "state", slot: free }, ".state,*")}
          />
        </Box>
      )}
      <T size={13} color={colors.muted}>
        States only load in the same emulator they were made in (here: EmulatorJS). In-game saves (.sav / .srm) work in
        most emulators.
      </T>
    </SaveSection>
  );
};

/**
 * The tile is as wide as the picture that StateShot draws, 200, so the two widths have to change
 * together.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: "row", flexWrap: "wrap", gap: 18 },
  tile: { width: 200, gap: 8 },
});
