/*
 * Lists the picked folders, marks those that can't be read any more, and lets the user add one or
 * open the sheet of one. The folders come from the parent, while a query of its own finds out
 * which are gone. After a change the parent is told through `onChanged`, and it then passes the
 * new list down.
 */
import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { useFocusWhenGone } from "../../../ui/focus/useFocusWhenGone";
import { Keycap } from "../../../ui/kit/Keycap";
import type { TapNode } from "../../../ui/press/types";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { pickerRefusesSome } from "../device/deviceFilesPath";
import { FolderUnavailableError } from "../device/FolderUnavailableError";
import { deviceFiles, places } from "../instances";
import { FileRow } from "../screens/FileRow";
import type { LocalFolder } from "../stores/createLocalFolders";
import { PlaceSheet } from "./PlaceSheet";

/** Listing a folder is the only way to learn whether it is still there, and a large one takes its time. */
const isGone = ({ uri }: LocalFolder) =>
  deviceFiles.listFolder(uri).then(
    () => false,
    (error) => error instanceof FolderUnavailableError,
  );

/** The ids of the folders that can't be read any more. */
const goneQuery = (folders: readonly LocalFolder[]) =>
  query({
    key: "gone-folders",
    deps: folders.map(({ id, uri }) => [id, uri]),
    live: false,
    async load() {
      // A folder counts as gone only if its listing fails with FolderUnavailableError; after any
      // other failure it still counts as available. As isGone turns a rejection into an answer,
      // one bad folder doesn't spoil the check of the others. The answers keep the order of the
      // folders, so the filter below can match them by index.
      const gone = await Promise.all(folders.map(isGone));
      return folders.filter((_, index) => gone[index]).map(({ id }) => id);
    },
  });

type PickedFoldersProps = { folders: readonly LocalFolder[]; picker: boolean; onChanged: () => void };

/** The folders that the user picked, and the way to pick more. */
export const PickedFolders = ({ folders, picker, onChanged }: PickedFoldersProps) => {
  const { navigate } = useRouter();
  // While the folders are still being checked, none is marked as missing.
  const { data: gone = [], reload } = useQuery(goneQuery(folders));
  // Holds the folder as it was when its sheet opened, with the `id` and `uri` that picking again
  // or removing will use.
  const [opened, setOpened] = useState<LocalFolder>();
  const [failed, setFailed] = useState(false);
  const addKey = useRef<TapNode>(null);
  // Joined into one string, the ids compare equal from one render to the next, and differ once a
  // folder is added or removed.
  useFocusWhenGone(addKey, folders.map(({ id }) => id).join());

  const add = async () => {
    // Takes away the message of an earlier try before the picker opens.
    setFailed(false);
    try {
      // False means that the user left the picker without choosing: nothing has changed, and it
      // isn't a failure either.
      if (await places.addPickedFolder()) onChanged();
    } catch {
      setFailed(true);
    }
  };

  return (
    <>
      {folders.map((folder, index) => {
        const isMissing = gone.includes(folder.id);
        return (
          <FileRow
            key={folder.id}
            icon="folder"
            title={folder.name}
            detail={isMissing ? "Not available" : undefined}
            warning={isMissing}
            preferFocus={index === 0}
            onPress={() => navigate({ name: "files", place: folder.id })}
            onMore={() => setOpened(folder)}
            testID="files-place"
          />
        );
      })}
      {folders.length === 0 && <T color={colors.muted}>No folders yet.</T>}
      {!picker && <T color={colors.muted}>This device can't pick folders.</T>}
      {picker && (
        <Keycap
          ref={addKey}
          icon="plus"
          label="Add a folder"
          preferFocus={folders.length === 0}
          onPress={add}
          style={styles.add}
          testID="add-folder"
        />
      )}
      {picker && pickerRefusesSome() && (
        <T size={13} color={colors.muted} style={styles.help} testID="add-folder-help">
          The folder picker can't choose the top of the device's storage, the Download folder itself, Android/data or
          Android/obb. Choose a folder inside one, such as Movies or a folder in Download.
        </T>
      )}
      {failed && (
        <T role="alert" color={colors.dangerText}>
          That folder couldn't be added. Try another one.
        </T>
      )}
      {opened && (
        <PlaceSheet
          folder={opened}
          available={!gone.includes(opened.id)}
          onClose={() => setOpened(undefined)}
          onChanged={() => {
            onChanged();
            // Picking the same folder again can leave its `id` and `uri` as they were, and so the
            // query's deps too; without this call the row could go on saying "Not available".
            reload();
          }}
        />
      )}
    </>
  );
};

const styles = StyleSheet.create({ add: { alignSelf: "flex-start" }, help: { lineHeight: 19 } });
