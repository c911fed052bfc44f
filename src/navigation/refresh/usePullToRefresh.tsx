/*
 * Connects a page's scroll view to one `createPull`. On phones the native control starts the
 * refresh; in browsers touch handlers feed the pull, and `PullIndicator` shows it. Televisions get
 * neither. The page spreads `scrollProps` on its scroll view, draws `indicator` and reports its
 * offset to `scrolledTo`, without which the pull would take the page to be at its top.
 */
import { useContext, useEffect, useMemo, useSyncExternalStore } from "react";
import { type GestureResponderEvent, RefreshControl } from "react-native";
import { AudioContext } from "../../source/audio/useAudio";
import { useSource } from "../../source/SourceProvider";
import { isWeb, onTV } from "../../ui/metrics/platform";
import { useSafeArea } from "../../ui/metrics/safeArea";
import { useTheme } from "../../ui/theme/appearance";
import { colors } from "../../ui/theme/tokens";
import { reloadPage } from "../reloadPage";
import { createPull, type Finger, type Pull } from "./createPull";
import { PullIndicator } from "./PullIndicator";

const RELOAD_DELAY_MS = 150;

/** Never settles: the page goes while it waits. */
const reloadApp = () => {
  setTimeout(reloadPage, RELOAD_DELAY_MS);
  return new Promise<never>(() => {});
};

const fingerOf = ({ nativeEvent }: GestureResponderEvent): Finger => {
  // With several fingers down the first one counts; without a list of touches, the event's own
  // position does.
  const { pageX, pageY } = nativeEvent.touches[0] ?? nativeEvent;
  return { x: pageX, y: pageY };
};

const touchHandlers = (pull: Pull) => ({
  onTouchStart: (event: GestureResponderEvent) => pull.start(fingerOf(event)),
  onTouchMove: (event: GestureResponderEvent) => pull.move(fingerOf(event)),
  onTouchEnd: pull.end,
  onTouchCancel: pull.cancel,
});

const useNativeControl = (pull: Pull, on: boolean) => {
  const { accent } = useTheme();
  const { top } = useSafeArea();
  // The spinner follows the pull's state, so it stops when the refresh succeeds, fails or reaches
  // its limit.
  const { refreshing } = useSyncExternalStore(pull.subscribe, pull.state);
  // Comes after the hooks, which have to run on every platform.
  if (isWeb || onTV()) return undefined;
  return (
    <RefreshControl
      enabled={on}
      refreshing={refreshing}
      onRefresh={pull.refresh}
      colors={[accent.color]}
      tintColor={accent.color}
      progressBackgroundColor={`rgb(${colors.glassFill})`}
      progressViewOffset={56 + top}
    />
  );
};

/**
 * Refreshes when a page is pulled down. Phones have a control for it and load the data anew; in browsers the page
 * follows the finger itself, and loads itself anew, unless that would end the music.
 */
export const usePullToRefresh = (on: boolean) => {
  const source = useSource();
  const audio = useContext(AudioContext);
  const pull = useMemo(() => {
    // Asked when a refresh runs, not when the pull is made, so that music begun in between counts
    // too.
    const listens = () => audio?.getState().current;
    return createPull(() => (isWeb && !listens() ? reloadApp() : source.refresh()));
  }, [source, audio]);
  // Another source or audio makes a new pull. This clears the old one's limit timer, but doesn't
  // stop an action under way.
  useEffect(() => pull.dispose, [pull]);
  const touch = useMemo(() => touchHandlers(pull), [pull]);
  const control = useNativeControl(pull, on);
  return {
    scrollProps: { refreshControl: control, ...(isWeb && on && touch) },
    indicator: isWeb && on ? <PullIndicator pull={pull} /> : null,
    scrolledTo: pull.scrolledTo,
  };
};
