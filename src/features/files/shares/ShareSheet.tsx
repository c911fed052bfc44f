/*
 * Fills a `SheetActions` sheet with the buttons for one share. Remove goes through `run`, which
 * closes the sheet and calls `onRemoved` even if the removal failed, so that the caller can read
 * again which shares are left. Edit does without `run`, as it only leads to the form.
 */
import { useRouter } from "../../../navigation/Router";
import { Keycap } from "../../../ui/kit/Keycap";
import { networkShares } from "../instances";
import { SHARE_FORM_PLACE } from "../placeNames";
import { SheetActions } from "../screens/SheetActions";
import { type NetworkShare, shareLabel } from "./NetworkShare";

type ShareSheetProps = { share: NetworkShare; onClose: () => void; onRemoved: () => void };

/** What can be done about a saved share. */
export const ShareSheet = ({ share, onClose, onRemoved }: ShareSheetProps) => {
  const { navigate } = useRouter();
  // Closes the sheet before it navigates, and leaves `onRemoved` alone, since the list hasn't
  // changed.
  const edit = () => {
    onClose();
    navigate({ name: "files", place: SHARE_FORM_PLACE, path: share.id });
  };
  return (
    <SheetActions
      title={shareLabel(share)}
      subtitle="NETWORK SHARE"
      note="Removing a share takes it off this list and deletes its saved password. Its files stay where they are."
      onClose={onClose}
      onChanged={onRemoved}
      testID="share-sheet"
    >
      {({ busy, run }) => (
        <>
          <Keycap icon="settings" label="Edit" preferFocus disabled={busy} onPress={edit} testID="share-edit" />
          <Keycap
            icon="trash"
            label="Remove"
            variant="danger"
            disabled={busy}
            onPress={() => run(() => networkShares.remove(share.id))}
            testID="share-remove"
          />
        </>
      )}
    </SheetActions>
  );
};
