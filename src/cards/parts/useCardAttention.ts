import { type RefObject, useContext, useEffectEvent, useId, useLayoutEffect, useRef } from "react";
import { versionWarming } from "../../source/warming/instances";
import type { WarmTarget } from "../../source/warming/warmTargets";
import { focusRowLater, holdsFocus } from "../../ui/lists/focusReturn";
import { RowFocusContext } from "../../ui/lists/rowFocus";
import { measureAnchor } from "../../ui/overlays/anchor";
import type { TapNode } from "../../ui/press/types";
import type { CardPreview } from "../CardPreview";
import { type HoverData, useHoverPreview } from "../preview/hoverPreview";

/**
 * While the pointer rests on a card its preview opens, and while pointer or focus do, what Play needs is read ahead.
 * A focused card that goes leaves the focus to its row.
 */
export const useCardAttention = (
  card: RefObject<TapNode | null>,
  preview: CardPreview | undefined,
  { onOpen, menuContext }: Pick<HoverData, "onOpen" | "menuContext">,
) => {
  const row = useContext(RowFocusContext);
  const { hoverStart, hoverEnd } = useHoverPreview();
  const key = useId();
  const focused = useRef(false);
  const hovered = useRef(false);
  const warmed = useRef<WarmTarget | null>(null);

  const warm = () => {
    if (!preview) return;
    const { title, episode, progress } = preview;
    warmed.current = { titleId: title.id, episodeId: episode?.id ?? progress?.episodeId };
    versionWarming.hint(warmed.current);
  };
  const cool = () => {
    if (warmed.current) versionWarming.cancel(warmed.current);
    warmed.current = null;
  };
  const endPreview = () => {
    if (hovered.current) hoverEnd(key);
  };

  const leave = useEffectEvent(() => {
    endPreview();
    cool();
    if (focused.current && row && holdsFocus({ card })) focusRowLater(row);
  });
  // Not later: the focus can be asked for only while the card is still on the page.
  useLayoutEffect(() => () => leave(), []);

  return {
    row,
    endPreview,
    handlers: {
      onHoverIn() {
        if (!preview) return;
        warm();
        hovered.current = true;
        hoverStart({ ...preview, key, onOpen, menuContext }, () => measureAnchor(card.current));
      },
      onHoverOut() {
        cool();
        endPreview();
      },
      onFocus() {
        focused.current = true;
        warm();
      },
      onBlur() {
        focused.current = false;
        cool();
      },
    },
  };
};
