/*
 * Leads the user from the permission to read videos to the list of them. A query looks the
 * permission up, the buttons ask for it, and the outcome decides between the list, an explanation
 * and a refusal. An answer given here is kept in state and goes before what the query found.
 */
import { useState } from "react";
import { localFiles } from "../../../platform/localFiles/localFiles";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Keycap } from "../../../ui/kit/Keycap";
import { deviceFiles } from "../instances";
import { ProblemPanel } from "../screens/ProblemPanel";
import type { VideoPermission } from "./createDeviceFiles";
import { DeviceDrives } from "./DeviceDrives";

const permissionQuery = query({
  key: "video-permission",
  live: false,
  // This look-up yields only "allowed" or "not-asked"; a refusal becomes known by asking.
  load: () => deviceFiles.videoPermission(),
});

const REFUSED = "Without permission to read videos, the app can't list the videos on this device.";

/** The device's own videos, once the app may read them. */
export const DeviceVideosHome = () => {
  const { data: found } = useQuery(permissionQuery);
  const [answered, setAnswered] = useState<VideoPermission>();
  // Once the user has answered, the query's older "not-asked" must not bring the first panel back.
  const permission = answered ?? found;

  // A request that fails counts as refused, so the user gets the panel with a way to try again.
  const ask = async () => setAnswered(await deviceFiles.askVideoPermission().catch(() => "refused" as const));

  switch (permission) {
    case undefined:
      return null;
    case "allowed":
      return <DeviceDrives />;
    case "not-asked":
      return (
        <ProblemPanel
          text="To list the videos on this device and on any drive plugged into it, the app needs your permission to read videos. It only reads them: nothing is changed, and nothing leaves this device."
          testID="video-permission-why"
        >
          <Keycap label="Allow" variant="primary" preferFocus onPress={ask} testID="video-permission-allow" />
        </ProblemPanel>
      );
    // Both "refused" and "blocked" end here. Only a blocked permission adds the way to the
    // settings, as asking again may then show no dialog.
    default: {
      const blocked = permission === "blocked";
      return (
        <ProblemPanel
          text={blocked ? `${REFUSED} Allow it for this app in the device's settings, then try again.` : REFUSED}
          testID="video-permission-refused"
        >
          <Keycap label="Try again" preferFocus onPress={ask} testID="video-permission-again" />
          {blocked && (
            <Keycap
              label="Open settings"
              onPress={() => void localFiles.openAppSettings().catch(() => {})}
              testID="video-permission-settings"
            />
          )}
        </ProblemPanel>
      );
    }
  }
};
