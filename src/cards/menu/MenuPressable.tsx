/*
 * Hands Tap the handlers of useMenuTrigger, which can measure the control's place as the menu's
 * anchor.
 */
import { useImperativeHandle, useRef } from "react";
import type { TitleMenuTarget } from "../../navigation/parts/TitleMenuEntry";
import { measureAnchorThen } from "../../ui/overlays/anchor";
import { Tap } from "../../ui/press/Tap";
import type { TapNode, TapProps } from "../../ui/press/types";
import { useMenuTrigger } from "./useMenuTrigger";

/** A pressable that is no card and opens the title menu all the same. */
export const MenuPressable = ({ menu, ref, ...tap }: TapProps & { menu?: TitleMenuTarget }) => {
  const control = useRef<TapNode>(null);
  // The control's own ref is needed for measuring, so the caller's ref is pointed at the same node
  // here.
  useImperativeHandle(ref, () => control.current as TapNode);
  const handlers = useMenuTrigger(menu, (answer) => measureAnchorThen(control.current, answer), { card: control });
  // The menu's handlers come last and replace any of the same name in tap.
  return <Tap {...tap} {...handlers} ref={control} />;
};
