import { type ReactNode, useCallback, useRef, useState } from "react";
import type { TitleMenuTarget } from "../../navigation/parts/TitleMenuEntry";
import { giveFocusBack } from "../../ui/lists/focusReturn";
import type { FocusReturn } from "../../ui/lists/rowFocus";
import { isWeb } from "../../ui/metrics/platform";
import type { AnchorRect } from "../../ui/overlays/anchor";
import { ContextMenuContext, type OpenTitleMenu } from "./contextMenu";
import { TitleMenu } from "./TitleMenu";

type OpenMenu = { id: number; target: TitleMenuTarget; anchor: AnchorRect; touch: boolean; opener?: FocusReturn };

// A native TV's focus has to arrive before the layer that holds it goes.
const afterFocusMoved = (run: () => void) => {
  if (isWeb) run();
  else requestAnimationFrame(() => requestAnimationFrame(run));
};

/** Draws the title menu, one at a time, above the screens that open it. */
export const ContextMenuProvider = ({ children }: { children: ReactNode }) => {
  const [menu, setMenu] = useState<OpenMenu>();
  const opened = useRef(0);
  const openId = useRef<number>(undefined);

  const open = useCallback<OpenTitleMenu>((target, anchor, touch = false, opener) => {
    opened.current += 1;
    openId.current = opened.current;
    setMenu({ id: opened.current, target, anchor, touch, opener });
  }, []);

  const close = ({ id, opener }: OpenMenu, returnFocus = true) => {
    // An action may finish when its menu has long been closed, or replaced by another.
    if (openId.current !== id) return;
    openId.current = undefined;
    const remove = () => setMenu((now) => (now?.id === id ? undefined : now));
    if (!returnFocus || !opener) return remove();
    giveFocusBack(opener);
    afterFocusMoved(remove);
  };

  return (
    <ContextMenuContext value={open}>
      {children}
      {menu && (
        <TitleMenu
          key={menu.id}
          target={menu.target}
          anchor={menu.anchor}
          touch={menu.touch}
          onClose={(returnFocus) => close(menu, returnFocus)}
        />
      )}
    </ContextMenuContext>
  );
};
