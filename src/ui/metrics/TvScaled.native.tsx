import type { ReactNode } from "react";

/** Native televisions count in canvas pixels themselves. */
export const TvScaled = ({ children }: { children: ReactNode }) => children;
