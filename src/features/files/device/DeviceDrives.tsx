/*
 * Shows the videos of the device as a heading for each drive with a row for each of its folders.
 * The query delivers drives that are already grouped and sorted, so they are drawn in the order
 * they arrive. Pressing a row passes the folder's key on as the route's path, by which
 * DeviceFolderScreen finds the folder again.
 */
import { Fragment } from "react";
import { StyleSheet } from "react-native";
import { counted } from "../../../lib/counted";
import { useRouter } from "../../../navigation/Router";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { deviceFiles } from "../instances";
import { DEVICE_PLACE } from "../placeNames";
import { FileRow } from "../screens/FileRow";

const drivesQuery = query({ key: "device-drives", live: false, load: () => deviceFiles.listDeviceVideos() });

/** The folders that hold videos, on the device and on each drive plugged into it. */
export const DeviceDrives = () => {
  const { navigate } = useRouter();
  const { data: drives, error } = useQuery(drivesQuery);
  // Without an error this gives false while the list loads, which React draws as nothing.
  if (!drives) {
    return (
      error !== undefined && (
        <T role="alert" color={colors.muted}>
          The videos on this device couldn't be listed.
        </T>
      )
    );
  }
  if (drives.length === 0) return <T color={colors.muted}>No videos on this device yet.</T>;
  // Only the first folder of the first drive asks for focus. A drive is created together with its
  // first folder, so the first drive has a row to take it.
  return drives.map((drive, place) => (
    <Fragment key={drive.key}>
      <Eyebrow style={place > 0 && styles.next}>{drive.label.toUpperCase()}</Eyebrow>
      {drive.folders.map(({ key, label, videos }, index) => (
        <FileRow
          key={key}
          icon="folder"
          title={label}
          detail={counted(videos.length, "video")}
          preferFocus={place === 0 && index === 0}
          onPress={() => navigate({ name: "files", place: DEVICE_PLACE, path: key })}
          testID="device-folder"
        />
      ))}
    </Fragment>
  ));
};

const styles = StyleSheet.create({ next: { marginTop: 10 } });
