/*
 * Fills a SheetActions with what suits the state of one picked folder: "Remove" is there either
 * way, "Pick again" only when the folder can't be read. Both go through `run` to `places`, and
 * `busy` disables both while something is under way.
 */
import { Keycap } from "../../../ui/kit/Keycap";
import { places } from "../instances";
import { SheetActions } from "../screens/SheetActions";
import type { LocalFolder } from "../stores/createLocalFolders";

/**
 * `available` also decides which key asks for the focus: "Remove" for a folder that can be read,
 * "Pick again" for one that can't.
 */
type PlaceSheetProps = { folder: LocalFolder; available: boolean; onClose: () => void; onChanged: () => void };

/** What can be done about a folder that the user picked. */
export const PlaceSheet = ({ folder, available, onClose, onChanged }: PlaceSheetProps) => (
  <SheetActions
    title={folder.name}
    subtitle={available ? "FOLDER" : "NOT AVAILABLE"}
    note="Removing a folder only takes it off this list. Its files stay where they are."
    onClose={onClose}
    onChanged={onChanged}
    testID="place-sheet"
  >
    {({ busy, run }) => (
      <>
        {!available && (
          <Keycap
            icon="folder"
            label="Pick again"
            preferFocus
            disabled={busy}
            onPress={() => run(() => places.pickPlaceAgain(folder))}
            testID="place-pick-again"
          />
        )}
        <Keycap
          icon="trash"
          label="Remove"
          variant="danger"
          preferFocus={available}
          disabled={busy}
          onPress={() => run(() => places.removePlace(folder))}
          testID="place-remove"
        />
      </>
    )}
  </SheetActions>
);
