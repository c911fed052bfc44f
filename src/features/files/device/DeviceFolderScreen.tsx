/*
 * Loads one folder of the index by its key and hands the answer to ListingPage, which draws it.
 * Leaving leads to the home of files, because these folders form a flat list.
 */
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { listings } from "../instances";
import { ListingPage } from "../screens/ListingPage";

const HOME_OF_FILES = { name: "files" } as const;
/** The index tells of no folders within folders. */
const nowhere = () => HOME_OF_FILES;

/** A folder of the platform's index of videos. */
export const DeviceFolderScreen = ({ folderKey }: { folderKey: string }) => {
  // The folder's key is among the deps, so that one folder's listing doesn't stand in for
  // another's.
  const answer = useQuery(
    query({ key: "device-folder", deps: [folderKey], live: false, load: () => listings.loadDeviceFolder(folderKey) }),
  );
  return (
    <ListingPage
      answer={answer}
      above={HOME_OF_FILES}
      routeOf={nowhere}
      problem={() => (
        <T role="alert" color={colors.muted}>
          This folder isn't on the device any more. The drive may have been taken out.
        </T>
      )}
      testID="device-folder-screen"
    />
  );
};
