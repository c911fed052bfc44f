/*
 * Passes a TV remote's keys to the app's listeners and marks views that hold the focus in.
 * `tellRemote` translates a key of the keyboard and calls everyone in the shared set, whether
 * added directly or by the hook. Moving the focus itself happens elsewhere, by the `traps` data
 * written here.
 */
import { type ReactNode, useEffect } from "react";
import type { ViewProps } from "react-native";
import { View } from "react-native-web";

type RemoteEvent = { eventType: string; eventKeyAction: 0 | 1 };

const keys: Record<string, string> = {
  ArrowUp: "up",
  ArrowDown: "down",
  ArrowLeft: "left",
  ArrowRight: "right",
  Enter: "select",
  MediaPlayPause: "playPause",
  MediaFastForward: "fastForward",
  MediaRewind: "rewind",
  ContextMenu: "menu",
};

const listeners = new Set<(event: RemoteEvent) => void>();

/** The remote's keys, heard beside the focus that they move. */
export const TVEventHandler = {
  addListener(listener: (event: RemoteEvent) => void) {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  },
};

export const useTVEventHandler = (listener: (event: RemoteEvent) => void) =>
  useEffect(() => {
    // A listener made anew on each render is removed and added again each time.
    const added = TVEventHandler.addListener(listener);
    return () => void added.remove();
  }, [listener]);

export const tellRemote = (key: string, eventKeyAction: 0 | 1) => {
  // Keys outside the table are dropped. The copy keeps a round steady when a listener adds or
  // removes others.
  const eventType = keys[key];
  if (eventType) for (const listener of [...listeners]) listener({ eventType, eventKeyAction });
};

type GuideProps = ViewProps & { children?: ReactNode; destinations?: unknown[]; autoFocus?: boolean } & {
  [trap in "trapFocusUp" | "trapFocusDown" | "trapFocusLeft" | "trapFocusRight"]?: boolean;
};

/** Guides the focus of a real TV; the preview moves focus by where things stand. */
export const TVFocusGuideView = ({
  destinations: _destinations,
  autoFocus: _autoFocus,
  trapFocusUp,
  trapFocusDown,
  trapFocusLeft,
  trapFocusRight,
  ...rest
}: GuideProps) => {
  // Traps up and left give "up left", a list of words in which a single direction can be matched.
  const traps = [trapFocusUp && "up", trapFocusDown && "down", trapFocusLeft && "left", trapFocusRight && "right"];
  const dataSet = { ...(rest as { dataSet?: object }).dataSet, traps: traps.filter(Boolean).join(" ") };
  return <View {...rest} {...{ dataSet }} />;
};
