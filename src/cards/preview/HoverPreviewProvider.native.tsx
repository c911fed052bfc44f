import type { ReactNode } from "react";

/** Only a mouse rests on cards, so there are no previews on phones and televisions. */
export const HoverPreviewProvider = ({ children }: { children: ReactNode }) => children;
