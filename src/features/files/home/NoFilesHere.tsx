/*
 * Stands in for the Files screen where the app can't list any files: a heading, one sentence and a
 * way back.
 */
import { useRouter } from "../../../navigation/Router";
import { HOME } from "../../../navigation/routes/Route";
import { useSession } from "../../../source/hooks/useSession";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { BackButton } from "../screens/BackButton";
import { FilesPage } from "../screens/FilesPage";

/** Where a link leads on a device that shows no files to the app. */
export const NoFilesHere = () => {
  const { back } = useRouter();
  // Decides where "Back" falls back to: the home screen needs a session, so without one it is the
  // login.
  const signedIn = useSession() !== null;
  return (
    <FilesPage name="Files" testID="files-screen">
      <Heading level={1} size={32}>
        Files
      </Heading>
      <T color={colors.textSoft}>Playing files from this device works in the Android app.</T>
      <BackButton preferFocus onPress={() => back(signedIn ? HOME : { name: "login" })} />
    </FilesPage>
  );
};
