/*
 * Takes a kind and a folder, asks for confirmation, and has the server make a library of them.
 * While chosen is undefined the folder picker shows; a choice swaps it for the confirmation, and
 * choosing another folder swaps it back. create then sends the request, reports the name, follows
 * the scan and has setup checked again.
 */
import { useState } from "react";
import { failureSentence } from "../../../../lib/failureReason";
import type { LibraryKind } from "../../../../source/contract/serverSetup";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { Keycap } from "../../../../ui/kit/Keycap";
import { LIBRARY_KINDS, libraryName } from "../libraries/kinds";
import { useSetup } from "../SetupContext";
import { FixBox } from "./FixBox";
import { FolderPicker } from "./FolderPicker";
import { useFolders } from "./useFolders";

type CreateLibraryProps = {
  kinds: readonly LibraryKind[];
  onCreated: (name: string) => void;
};

/** Makes a library of a folder on the server. */
export const CreateLibrary = ({ kinds, onCreated }: CreateLibraryProps) => {
  const { server, snapshot, check, followScan } = useSetup();
  // kinds must hold at least one entry. It's read for the first render alone, so a later change of
  // kinds leaves the selection as it is.
  const [kind, setKind] = useState(kinds[0]!);
  const [chosen, setChosen] = useState<string>();
  const [creating, setCreating] = useState(false);
  const [problem, setProblem] = useState<string>();
  // Kept here and not in FolderPicker, which unmounts once a folder is chosen: going back finds
  // the same path open.
  const folders = useFolders(server);
  const name = libraryName(
    kind,
    snapshot.jellyfin.libraries.map((library) => library.name),
  );

  const create = async (path: string) => {
    setCreating(true);
    setProblem(undefined);
    try {
      // The order matters: nothing is reported or followed unless the library was made. name is
      // the one from the render that was pressed, so the new snapshot from check can't alter it.
      await server.createLibrary({ kind, path });
      onCreated(name);
      followScan();
      await check();
    } catch (error) {
      setProblem(failureSentence(error));
    }
    setCreating(false);
  };

  return (
    <FixBox problem={problem}>
      {kinds.length > 1 && (
        <KeyRow gap={10}>
          {kinds.map((one) => (
            <Keycap
              key={one}
              size="sm"
              label={LIBRARY_KINDS[one].name}
              selected={one === kind}
              disabled={creating}
              onPress={() => setKind(one)}
            />
          ))}
        </KeyRow>
      )}
      {chosen === undefined ? (
        <FolderPicker folders={folders} holds={LIBRARY_KINDS[kind].name.toLowerCase()} onChoose={setChosen} />
      ) : (
        <FixBox
          text={`Create library "${name}" from ${chosen}. Jellyfin scans it once it's made. To undo, remove the library in Jellyfin's Dashboard → Libraries; your files stay where they are.`}
        >
          <KeyRow gap={10}>
            <Keycap
              size="sm"
              variant="primary"
              name="create"
              label={creating ? "Creating…" : "Create library"}
              disabled={creating}
              preferFocus
              onPress={() => create(chosen)}
            />
            <Keycap size="sm" label="Choose another folder" disabled={creating} onPress={() => setChosen(undefined)} />
          </KeyRow>
        </FixBox>
      )}
    </FixBox>
  );
};
