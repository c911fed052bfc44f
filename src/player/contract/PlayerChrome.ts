import type { RefObject } from "react";
import type { GestureResponderEvent, PointerEvent, View } from "react-native";
import type { AnchorRect } from "../../ui/overlays/anchor";

export type PanelName = "volume" | "subtitles" | "audio" | "episodes" | "settings";

export type PlayerPanel = PanelName | "none";

/** Whether the controls show, and which panel is open. */
export type PlayerChrome = {
  shown: boolean;
  panel: PlayerPanel;
  setPanel(panel: PlayerPanel): void;
  /** Wraps what a panel's choice does: on a television the panel closes after it. */
  choose<Args extends unknown[]>(handler: (...args: Args) => void): (...args: Args) => void;
  /** The place of the key that opened the panel; null on devices. */
  anchor: AnchorRect | null;
  /** The views around the panels' keys. */
  keyRefs: Record<PanelName, RefObject<View | null>>;
  /** Shows the controls, and hides them again after a while. */
  reveal(): void;
  onSurfacePress(event: GestureResponderEvent): void;
  /** For the player's root view. */
  pointerHandlers: { onPointerMove(event: PointerEvent): void; onPointerDown(event: PointerEvent): void };
};

export type PlayerChromeInput = {
  playing: boolean;
  togglePlay(): void;
  /** Holds the controls up. */
  keepShown?: boolean;
};
