/*
 * Runs the two receiver hooks and draws the remote target, the sheet and the notice, so all of
 * them last as long as this stays mounted.
 */
import { CastNotice } from "./CastNotice";
import { CastSheet } from "./CastSheet";
import { RemoteTargetHost } from "./remoteTarget/RemoteTargetHost";
import { useFollowReceiver } from "./useFollowReceiver";
import { useMusicOnReceiver } from "./useMusicOnReceiver";

/** What the feature does and shows whatever the screen. */
export const CastHost = () => {
  useFollowReceiver();
  useMusicOnReceiver();
  return (
    <>
      <RemoteTargetHost />
      <CastSheet />
      <CastNotice />
    </>
  );
};
