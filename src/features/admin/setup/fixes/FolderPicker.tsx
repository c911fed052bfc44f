/*
 * Shows one folder of the server with keys to choose it, go up or go into a folder inside it. The
 * state lives in the folders object from useFolders, which the caller passes in; moving calls
 * open, and the new path comes back through the props. The listing is absent both while loading
 * and after a failure, so problem tells the two apart.
 */
import { useRef } from "react";
import { StyleSheet } from "react-native";
import { StandInContext } from "../../../../ui/focus/useFocusIfLost";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { Keycap } from "../../../../ui/kit/Keycap";
import { LoadFailed } from "../../../../ui/kit/LoadFailed";
import type { TapNode } from "../../../../ui/press/types";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { FixBox } from "./FixBox";
import type { Folders } from "./useFolders";

type FolderPickerProps = {
  folders: Folders;
  /** What the folder has to hold, such as "movies". */
  holds: string;
  onChoose: (path: string) => void;
};

/** The server's folders, one at a time. */
export const FolderPicker = ({ folders, holds, onChoose }: FolderPickerProps) => {
  // parent is null at the start, which hides the key for going up; elsewhere it's a path that open
  // can take.
  const { path, open, isStart, folders: listed, problem, retry, parent } = folders;
  const chooseKey = useRef<TapNode>(null);
  return (
    <StandInContext value={isStart ? undefined : chooseKey}>
      <FixBox text={`Choose the folder with your ${holds}, as Jellyfin sees it. Now in: ${path}`}>
        <KeyRow gap={10}>
          <Keycap
            ref={chooseKey}
            size="sm"
            variant="primary"
            label="Use this folder"
            disabled={isStart}
            onPress={() => onChoose(path)}
          />
          {parent !== null && <Keycap size="sm" icon="chevronUp" label="Up a folder" onPress={() => open(parent)} />}
        </KeyRow>
        {problem && <LoadFailed inline title={problem} onRetry={retry} />}
        {!listed && !problem && <T color={colors.muted}>Loading…</T>}
        {listed && (
          <KeyRow gap={8}>
            {listed.map((folder) => (
              <Keycap
                key={folder.path}
                size="sm"
                icon="folder"
                label={folder.name}
                style={styles.folder}
                onPress={() => open(folder.path)}
              />
            ))}
          </KeyRow>
        )}
        {listed?.length === 0 && <T color={colors.muted}>No folders here.</T>}
      </FixBox>
    </StandInContext>
  );
};

const styles = StyleSheet.create({ folder: { maxWidth: "100%" } });
