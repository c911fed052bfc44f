import { type ComponentType, type FunctionComponent, lazy, useEffect, useReducer } from "react";
import { useRouter } from "../navigation/Router";
import { reloadPage } from "../navigation/reloadPage";
import { connectivity } from "../platform/connectivity";
import { useOnline } from "../source/hooks/useOnline";
import { Keycap } from "../ui/kit/Keycap";
import { Message } from "../ui/kit/Message";
import { WholePage } from "./WholePage";

/** In the place of a screen whose code couldn't be fetched. */
const ScreenUnavailable = () => {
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

/**
 * A screen whose code is fetched when it is first drawn; after a failure again when it is next opened, or the connection is
 * back.
 */
export const lazyScreen = <Code, Props extends object>(
  load: () => PromiseLike<Code>,
  pick: (code: Code) => ComponentType<Props>,
): FunctionComponent<Props> => {
  let hasFailed = false;
  const fetched = () =>
    lazy<ComponentType<Props>>(
      () =>
        load().then(
          (code) => ({ default: pick(code) }),
          () => {
            hasFailed = true;
            return { default: ScreenUnavailable };
          },
        ) as Promise<{ default: ComponentType<Props> }>,
    );
  let Screen = fetched();

  // React keeps what it has fetched, and a failure, too.
  const leave = () => {
    if (hasFailed) Screen = fetched();
    hasFailed = false;
  };
  return (props) => {
    const [, drawAnew] = useReducer((times: number) => times + 1, 0);
    useEffect(() => leave, []);
    useEffect(
      () =>
        connectivity.onConnectivity((online) => {
          if (!online || !hasFailed) return;
          leave();
          drawAnew();
        }),
      [],
    );
    return <Screen {...props} />;
  };
};
