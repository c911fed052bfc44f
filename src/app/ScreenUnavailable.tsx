/*
 * Tells why a screen's code is missing, judging by the connection, and offers to go back or to
 * reload the page.
 */
import { useRouter } from "../navigation/Router";
import { reloadPage } from "../navigation/reloadPage";
import { useOnline } from "../source/hooks/useOnline";
import { Keycap } from "../ui/kit/Keycap";
import { Message } from "../ui/kit/Message";
import { WholePage } from "./WholePage";

/** In the place of a screen whose code couldn't be fetched. */
export const ScreenUnavailable = () => {
  // Only the explanation depends on this: online, the failed fetch is put down to an update of the
  // app. Both buttons are there either way.
  const online = useOnline();
  const { back } = useRouter();
  return (
    <WholePage>
      <Message
        level={1}
        title="This page couldn't load"
        text={
          online
            ? "The app was updated. Reload to get the new version."
            : "It needs a connection the first time it opens."
        }
        testID="screen-unavailable"
      >
        <Keycap icon="chevronLeft" label="Back" onPress={() => back()} />
        <Keycap icon="refresh" label="Reload" variant="primary" onPress={reloadPage} />
      </Message>
    </WholePage>
  );
};
