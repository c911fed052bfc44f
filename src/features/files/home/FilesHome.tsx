/*
 * Shows the places where videos can be found: those of the device first, then the network shares.
 * One query reads the picked folders and asks whether the device has a folder picker, and from
 * that follows whether the device's part is a list of videos or the picked folders. When those
 * folders change, PickedFolders calls `reload`, which runs the query again.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { useSession } from "../../../source/hooks/useSession";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Keycap } from "../../../ui/kit/Keycap";
import { onTV } from "../../../ui/metrics/platform";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { DeviceVideosHome } from "../device/DeviceVideosHome";
import { deviceFilesPath } from "../device/deviceFilesPath";
import { deviceFiles, localFolders } from "../instances";
import { FilesPage } from "../screens/FilesPage";
import { NetworkSharesHome } from "../shares/NetworkSharesHome";
import { PickedFolders } from "./PickedFolders";

const placesQuery = query({
  key: "local-places",
  live: false,
  async load() {
    const [folders, picker] = await Promise.all([localFolders.list(), deviceFiles.pickerAvailable()]);
    // The way is settled here, together with the data it rests on, so the page never has a way
    // without its folders.
    return { folders, picker, way: deviceFilesPath(onTV(), picker) };
  },
});

/** All places that hold videos without a server. */
export const FilesHome = () => {
  const { phone } = useLayout();
  const { navigate } = useRouter();
  const signedIn = useSession() !== null;
  // Until the first answer, `places` is undefined and neither of the device's two parts is drawn;
  // the network shares don't wait for it.
  const { data: places, reload } = useQuery(placesQuery);
  return (
    <FilesPage name="Files" testID="files-screen">
      <Box style={styles.head}>
        <Heading level={1} size={phone ? 30 : 40}>
          Files
        </Heading>
        {!signedIn && phone && (
          <Keycap
            size="sm"
            icon="user"
            label="Sign in"
            onPress={() => navigate({ name: "login" })}
            testID="files-sign-in"
          />
        )}
      </Box>
      <Eyebrow>ON THIS DEVICE</Eyebrow>
      {places?.way === "video-list" && <DeviceVideosHome />}
      {places && places.way !== "video-list" && (
        <PickedFolders folders={places.folders} picker={places.picker} onChanged={reload} />
      )}
      <NetworkSharesHome />
    </FilesPage>
  );
};

const styles = StyleSheet.create({
  head: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 14 },
});
