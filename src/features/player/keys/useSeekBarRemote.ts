/*
 * Lets a television's remote move the seek bar through a preview, which leaves the video where it
 * is until the choice is confirmed. Focus decides when that applies: losing it, closing the layer
 * or unmounting cancels the preview. Where the app runs in a browser, the bar's own key events are
 * translated here and passed to `preview.act`; elsewhere the caller passes its actions to the
 * returned `act`.
 */
import { useEffect, useRef, useState } from "react";
import { useLatest } from "../../../source/hooks/useLatest";
import { requestFocus } from "../../../ui/focus/requestFocus";
import { isTizenBuild, onTV } from "../../../ui/metrics/platform";
import { useCloseLayer } from "../../../ui/overlays/closing";
import type { TapNode } from "../../../ui/press/types";
import { type RemoteKey, remoteAction } from "../../../ui/transport/remoteAction";
import type { SeekBarKeyEvent, SeekBarRemote } from "../../../ui/transport/SeekBarRemote";
import type { Playhead } from "../engine/PlayerState";
import { createSeekPreview, type SoughtVideo } from "./createSeekPreview";

const SEEK_BAR_KEYS: Record<string, readonly [pressed: RemoteKey, held: RemoteKey] | undefined> = {
  ArrowLeft: ["left", "longLeft"],
  ArrowRight: ["right", "longRight"],
  Enter: ["select", "select"],
};

/** On these televisions a remote's keys reach the seek bar as those of a keyboard. */
const samsungSeekBarKey = (key: string, repeat: boolean): RemoteKey | undefined => SEEK_BAR_KEYS[key]?.[repeat ? 1 : 0];

/** The seek bar as a remote moves it. Its preview runs several times a second while a key is held. */
export type SeekBar = Omit<SeekBarRemote, "previewSec"> & {
  /**
   * `sec` gives undefined while no preview is under way.
   */
  preview: Pick<Playhead, "onMove"> & { sec(): number | undefined };
};

/** The seek bar as a control of a television's remote. */
export const useSeekBarRemote = (video: SoughtVideo): SeekBar => {
  const [focused, setFocused] = useState(false);
  const exitRef = useRef<TapNode>(null);

  const latest = useLatest(video);
  // Created once, so that a render can't drop a preview halfway. It reads the video through a
  // getter and thereby gets the latest one.
  const [preview] = useState(() => createSeekPreview(() => latest.current));
  useEffect(() => preview.cancel, [preview]);

  // Cancels first, then moves the focus to the node the caller has put in `exitRef`, if there is
  // one.
  useCloseLayer(() => {
    preview.cancel();
    if (exitRef.current) requestFocus(exitRef.current);
  }, focused);

  // A release is looked up as a held key: letting go of ArrowLeft gives "longLeft" with `keyUp`
  // true, which ends the hold. The result tells whether the key was one of the bar's.
  const actOnKey = ({ key, repeat = false }: SeekBarKeyEvent, keyUp: boolean) => {
    const pressed = samsungSeekBarKey(key, repeat || keyUp);
    if (pressed) preview.act(remoteAction(pressed, { controlsShown: true, playing: true, onSeekBar: true, keyUp }));
    return pressed !== undefined;
  };

  const barProps = onTV() && {
    focusable: true as const,
    onFocus: () => setFocused(true),
    onBlur() {
      setFocused(false);
      preview.cancel();
    },
    ...(isTizenBuild() && {
      onKeyDown: (event: SeekBarKeyEvent) => actOnKey(event, false) && event.preventDefault(),
      // Enter has already acted on the way down; its release would send "select" a second time.
      onKeyUp: (event: SeekBarKeyEvent) => void (event.key !== "Enter" && actOnKey(event, true)),
    }),
  };
  return { focused, preview, exitRef, act: preview.act, barProps: barProps || {} };
};
