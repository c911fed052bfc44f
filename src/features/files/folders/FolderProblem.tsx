/*
 * Explains why a picked folder can't be shown and, if access to it is lost, offers to pick it
 * again or remove it. The saved folder is looked up by its place, since both actions need it. Each
 * runs through one helper that locks the buttons, waits, and moves on only after success.
 */
import { useState } from "react";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Keycap } from "../../../ui/kit/Keycap";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { FolderUnavailableError } from "../device/FolderUnavailableError";
import { localFolders, places } from "../instances";
import { ProblemPanel } from "../screens/ProblemPanel";

type FolderProblemProps = { error: unknown; place: string; onPicked: () => void; onRemoved: () => void };

/** In the place of a folder that can't be read. */
export const FolderProblem = ({ error, place, onPicked, onRemoved }: FolderProblemProps) => {
  const [busy, setBusy] = useState(false);
  const { data: folder, reload } = useQuery(
    query({ key: "saved-folder", deps: [place], live: false, load: () => localFolders.find(place) }),
  );
  // This return has to stay below the hooks, which React needs to run in the same order at each
  // render.
  if (!(error instanceof FolderUnavailableError)) {
    return (
      <T role="alert" color={colors.muted}>
        This folder couldn't be read.
      </T>
    );
  }

  // An action that fails or resolves to false stays on this panel with its buttons enabled again.
  // With any other result, `then` leads on.
  const run = async (action: () => Promise<unknown>, then: () => void) => {
    setBusy(true);
    // What fails leaves everything as it was, and can be tried again.
    const done = await action().catch(() => false);
    setBusy(false);
    // Comes before `then`, which may leave this screen.
    reload();
    if (done !== false) then();
  };
  return (
    <ProblemPanel
      title="Not available"
      text={`${error.message} Pick it again to give the app access, or remove it from Files.`}
    >
      {folder && (
        <>
          <Keycap
            icon="folder"
            label="Pick again"
            preferFocus
            disabled={busy}
            onPress={() => run(() => places.pickPlaceAgain(folder), onPicked)}
            testID="folder-pick-again"
          />
          <Keycap
            icon="trash"
            label="Remove"
            variant="danger"
            disabled={busy}
            onPress={() => run(() => places.removePlace(folder), onRemoved)}
            testID="folder-remove"
          />
        </>
      )}
    </ProblemPanel>
  );
};
