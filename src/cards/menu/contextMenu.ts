import { createContext, useContext } from "react";
import type { FocusReturn } from "../../ui/lists/rowFocus";
import type { AnchorRect } from "../../ui/overlays/anchor";
import type { TitleMenuTarget } from "./TitleMenuTarget";

/** Opens the menu of a title beside `anchor`, in place of any that is open. */
export type OpenTitleMenu = (
  target: TitleMenuTarget,
  anchor: AnchorRect,
  touch?: boolean,
  /** Takes the focus when the menu closes. */
  opener?: FocusReturn,
) => void;

/** Does nothing until the app puts a provider around its screens. */
export const ContextMenuContext = createContext<OpenTitleMenu>(() => {});

export const useContextMenu = () => useContext(ContextMenuContext);
