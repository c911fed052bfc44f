/*
 * Tells the user that playing files from this device works in the Android app, and offers a key
 * that leads back. The route handed to the router's back depends on the session.
 */
import { Page } from "../../navigation/Page";
import { useRouter } from "../../navigation/Router";
import { HOME } from "../../navigation/routes/Route";
import { useSession } from "../../source/hooks/useSession";
import { Heading } from "../../ui/primitives/Heading";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { BackKey } from "../screens/BackKey";
import { FilesTop } from "../screens/FilesTop";

/** Where a link leads on a device that shows no files to the app. */
export const NoFilesHere = () => {
  const { back } = useRouter();
  // A link can open this page without a session, so the route given below is the login then, and
  // HOME otherwise.
  const signedIn = useSession() !== null;
  return (
    <Page name="Files" testID="files-screen">
      <FilesTop>
        <Heading level={1} size={32}>
          Files
        </Heading>
        <T color={colors.textSoft}>Playing files from this device works in the Android app.</T>
        <BackKey onPress={() => back(signedIn ? HOME : { name: "login" })} />
      </FilesTop>
    </Page>
  );
};
