import { createContext, useContext } from "react";
import type { TitleMenuTarget } from "../../navigation/parts/TitleMenuEntry";
import type { FocusReturn } from "../../ui/lists/rowFocus";
import type { AnchorRect } from "../../ui/overlays/anchor";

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
