/*
 * Shows why a share failed to open and offers to edit or remove it. With the code E_REMOVED
 * neither button is drawn, as there's no saved share left to act on.
 */
import { useState } from "react";
import { useRouter } from "../../../navigation/Router";
import { Keycap } from "../../../ui/kit/Keycap";
import { networkShares } from "../instances";
import { SHARE_FORM_PLACE } from "../placeNames";
import { ProblemPanel } from "../screens/ProblemPanel";
import { ShareError, shareErrorText } from "./ShareError";

/** In the place of a share that can't be opened. */
export const ShareProblem = ({ error, shareId }: { error: unknown; shareId: string }) => {
  const { navigate, back } = useRouter();
  const [busy, setBusy] = useState(false);
  // Any other error gets the general sentence and no code, so the buttons are drawn.
  const { code, message } = error instanceof ShareError ? error : { message: shareErrorText() };

  const remove = async () => {
    setBusy(true);
    try {
      await networkShares.remove(shareId);
      // `busy` stays true, so the buttons take no second press while the screen is left.
      back({ name: "files" });
    } catch {
      // After a failed removal the panel stays, and its buttons can be pressed again.
      setBusy(false);
    }
  };

  return (
    <ProblemPanel title="Can't open this share" text={message} testID="share-problem">
      {code !== "E_REMOVED" && (
        <>
          <Keycap
            icon="settings"
            label="Edit"
            preferFocus
            disabled={busy}
            onPress={() => navigate({ name: "files", place: SHARE_FORM_PLACE, path: shareId })}
            testID="share-problem-edit"
          />
          <Keycap
            icon="trash"
            label="Remove"
            variant="danger"
            disabled={busy}
            onPress={remove}
            testID="share-problem-remove"
          />
        </>
      )}
    </ProblemPanel>
  );
};
