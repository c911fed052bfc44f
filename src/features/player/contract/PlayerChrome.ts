import type { RefObject } from "react";
import type { GestureResponderEvent, ViewProps } from "react-native";
import type { AnchorRect } from "../../../ui/overlays/anchor";
import type { TapNode } from "../../../ui/press/types";

export type PanelName = "volume" | "subtitles" | "audio" | "episodes" | "settings";

export type PlayerPanel = PanelName | "none";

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

export type PlayerChromeInput = {
  playing: boolean;
  togglePlay(): void;
  /** Holds the controls up. */
  keepShown?: boolean;
};
