import { createContext, useContext } from "react";
import type { TitleMenuTarget } from "../../navigation/parts/TitleMenuEntry";
import type { AnchorRect } from "../../ui/overlays/anchor";
import type { CardPreview } from "../CardPreview";

/** What a card hands over when the mouse comes to rest on it. */
export type HoverData = CardPreview & {
  /** Tells the card from every other. */
  key: string;
  /** What a press on the card does. */
  onOpen: () => void;
  /** Tells the title menu where it was opened. */
  menuContext?: TitleMenuTarget["context"];
};

export type HoverPreviewController = {
  /** `getRect` answers where the card stands in the window now. */
  hoverStart(data: HoverData, getRect: () => AnchorRect | null): void;
  hoverEnd(key: string): void;
};

/** Does nothing until the app puts a provider around its screens, which only browsers have. */
export const HoverPreviewContext = createContext<HoverPreviewController>({ hoverStart() {}, hoverEnd() {} });

export const useHoverPreview = () => useContext(HoverPreviewContext);
