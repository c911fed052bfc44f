import type { TitleMenuTarget } from "../../navigation/parts/TitleMenuEntry";
import { holdsFocus } from "../../ui/lists/focusReturn";
import type { FocusReturn } from "../../ui/lists/rowFocus";
import { type AnchorRect, pointerAnchor } from "../../ui/overlays/anchor";
import type { ContextMenuEvent, TapProps } from "../../ui/press/types";
import { useContextMenu } from "./contextMenu";

type Measure = (answer: (anchor: AnchorRect | null) => void) => void;

const LONG_PRESS_MS = 450;
const RIGHT_BUTTON = 2;

/** The keyboard's menu key: some browsers give it the middle of the control as a place. */
const isByKeyboard = (event: ContextMenuEvent["nativeEvent"] & { button?: number; buttons?: number }) =>
  event.button !== RIGHT_BUTTON && !event.buttons;

/** What a `Tap` needs to open the title menu by right click, menu key or long press. */
export const useMenuTrigger = (
  target: TitleMenuTarget | undefined,
  measure: Measure,
  from?: FocusReturn,
): Pick<TapProps, "onContextMenu" | "onLongPress" | "delayLongPress"> => {
  const open = useContextMenu();
  if (!target) return {};

  const openAtControl = (touch: boolean) => {
    const opener = from && holdsFocus(from) ? from : undefined;
    measure((anchor) => anchor && open(target, anchor, touch, opener));
  };

  return {
    onContextMenu(event) {
      event.preventDefault();
      const touch = event.nativeEvent.pointerType === "touch";
      if (touch || isByKeyboard(event.nativeEvent)) return openAtControl(touch);
      const opener = from && holdsFocus(from) ? from : undefined;
      measure(() => open(target, pointerAnchor(event.nativeEvent), false, opener));
    },
    onLongPress: () => openAtControl(true),
    delayLongPress: LONG_PRESS_MS,
  };
};
