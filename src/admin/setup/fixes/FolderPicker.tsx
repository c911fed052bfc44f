/*
 * Shows the open folder with its subfolders as keys. Pressing a subfolder or "Up a folder" only
 * moves the walk that useFolders keeps; nothing is chosen until "Use this folder" is pressed.
 */
import { StyleSheet } from "react-native";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Keycap } from "../../../ui/kit/Keycap";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { FixBox } from "./FixBox";
import type { Folders } from "./useFolders";

type FolderPickerProps = {
  /**
   * Its inner list is undefined while it is read and empty when there are no subfolders, hence
   * "Loading…" for one and "No folders here." for the other.
   */
  folders: Folders;
  /** What the folder has to hold, such as "movies". */
  holds: string;
  /**
   * Gets the path that is open now. The start can't be chosen, as its key is disabled.
   */
  onChoose: (path: string) => void;
};

/** The server's folders, one at a time. */
export const FolderPicker = ({
  folders: { path, open, isStart, folders, parent },
  holds,
  onChoose,
}: FolderPickerProps) => (
  <FixBox text={`Choose the folder with your ${holds}, as Jellyfin sees it. Now in: ${path}`}>
    <KeyRow gap={10}>
      <Keycap
        size="sm"
        variant="primary"
        label="Use this folder"
        disabled={isStart}
        preferFocus={folders?.length === 0 && !isStart}
        onPress={() => onChoose(path)}
      />
      {parent !== null && <Keycap size="sm" icon="chevronUp" label="Up a folder" onPress={() => open(parent)} />}
    </KeyRow>
    {folders ? (
      <KeyRow gap={8}>
        {folders.map((folder, place) => (
          <Keycap
            key={folder.path}
            size="sm"
            icon="folder"
            label={folder.name}
            preferFocus={place === 0 && !isStart}
            style={styles.folder}
            onPress={() => open(folder.path)}
          />
        ))}
      </KeyRow>
    ) : (
      <T color={colors.muted}>Loading…</T>
    )}
    {folders?.length === 0 && <T color={colors.muted}>No folders here.</T>}
  </FixBox>
);

/**
 * Keeps a folder with a long name within the row's width.
 */
const styles = StyleSheet.create({ folder: { maxWidth: "100%" } });
