import { createRef, type RefObject, useCallback, useLayoutEffect, useRef, useState } from "react";
import type { GestureResponderEvent, PointerEvent, ViewProps } from "react-native";
import { isWeb, onTV } from "../../../ui/metrics/platform";
import { useWindowSize } from "../../../ui/metrics/useWindowSize";
import { type AnchorRect, measureAnchor } from "../../../ui/overlays/anchor";
import { useFadingControls } from "../../../ui/overVideo/useFadingControls";
import type { TapNode } from "../../../ui/press/types";

export type PanelName = "volume" | "subtitles" | "audio" | "episodes" | "settings";

type PlayerPanel = PanelName | "none";

/** Whether the controls show, and which panel is open. */
export type PlayerChrome = {
  shown: boolean;
  panel: PlayerPanel;
  /** One that is opened for a moment closes by itself, together with the controls. */
  setPanel(panel: PlayerPanel, options?: { forMoment?: boolean }): void;
  /** Wraps what a panel's choice does: on a television the panel closes after it. */
  choose<Args extends unknown[]>(handler: (...args: Args) => void): (...args: Args) => void;
  /** The place of the button that opened the panel; null on devices. */
  anchor: AnchorRect | null;
  /** The buttons that open the panels. */
  keyRefs: Record<PanelName, RefObject<TapNode | null>>;
  /** Shows the controls, and hides them again after a while. */
  reveal(): void;
  /** Keeps the controls up for as long as somebody looks along the seek bar. */
  hold(held: boolean): void;
  onSurfacePress(event: GestureResponderEvent): void;
  /** For the player's root view. */
  pointerHandlers: Pick<ViewProps, "onPointerMove" | "onPointerDown">;
};

type PlayerChromeInput = {
  playing: boolean;
  togglePlay(): void;
  /** Holds the controls up. */
  keepShown?: boolean;
};

/** A click leaves the focus where it is, so that the space bar and the arrows go on steering the video. */
const keepsFocus = { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() };

type OpenPanel = { panel: PlayerPanel; anchor: AnchorRect | null; forMoment: boolean };

const CLOSED: OpenPanel = { panel: "none", anchor: null, forMoment: false };

const createKeyRefs = (): PlayerChrome["keyRefs"] => ({
  volume: createRef<TapNode>(),
  subtitles: createRef<TapNode>(),
  audio: createRef<TapNode>(),
  episodes: createRef<TapNode>(),
  settings: createRef<TapNode>(),
});

/** When the controls show, and which panel is open. */
export const usePlayerChrome = ({ playing, togglePlay, keepShown = false }: PlayerChromeInput): PlayerChrome => {
  const [held, hold] = useState(false);
  const [{ panel, anchor }, setOpen] = useState(CLOSED);
  const [keyRefs] = useState(createKeyRefs);
  const pointer = useRef({ type: isWeb || onTV() ? "mouse" : "touch", x: 0, y: 0 });
  const closeMoment = useCallback(() => setOpen((open) => (open.forMoment ? CLOSED : open)), []);
  const { shown, reveal, hide } = useFadingControls({ kept: keepShown || held, onHide: closeMoment });

  const setPanel: PlayerChrome["setPanel"] = (next, { forMoment = false } = {}) => {
    setOpen(next === "none" ? CLOSED : { panel: next, anchor: measureAnchor(keyRefs[next].current), forMoment });
    // The button that closed the panel, or that takes the focus back, stays for a while.
    reveal();
  };

  // A button stands elsewhere in a window of another size.
  const { width, height } = useWindowSize();
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is measured follows the window
  useLayoutEffect(() => {
    setOpen((open) => (open.panel === "none" ? open : { ...open, anchor: measureAnchor(keyRefs[open.panel].current) }));
  }, [keyRefs, width, height]);

  const onSurfacePress = ({ nativeEvent }: GestureResponderEvent) => {
    const { pointerType = pointer.current.type } = nativeEvent as { pointerType?: string };
    if (panel !== "none") return setPanel("none");
    if (pointerType === "touch" || pointerType === "pen") {
      if (shown) hide();
      else reveal();
      return;
    }
    togglePlay();
    reveal();
  };

  return {
    shown: shown || !playing || panel !== "none",
    panel,
    setPanel,
    choose:
      (handler) =>
      (...args) => {
        handler(...args);
        if (onTV()) setPanel("none");
      },
    anchor,
    keyRefs,
    reveal,
    hold,
    onSurfacePress,
    pointerHandlers: {
      ...keepsFocus,
      onPointerMove({ nativeEvent: { pointerType = "mouse", clientX: x, clientY: y } }: PointerEvent) {
        // Browsers also tell of a pointer that rests while something moves below it, such as the controls as they go.
        const moved = x !== pointer.current.x || y !== pointer.current.y;
        pointer.current = { type: pointerType, x, y };
        if (moved && pointerType === "mouse") reveal();
      },
      onPointerDown({ nativeEvent: { pointerType = "mouse", clientX: x, clientY: y } }: PointerEvent) {
        pointer.current = { type: pointerType, x, y };
      },
    },
  };
};
