import { type ReactNode, useLayoutEffect, useRef } from "react";
import { unstable_createElement } from "react-native-web";
import { web } from "../theme/web";
import { useLayout } from "./useLayout";

/**
 * Draws a part of a scrolling page in a television's canvas pixels. The kit's keys and texts have fixed sizes, and some
 * televisions give their page more pixels than the canvas has.
 */
export const TvScaled = ({ children }: { children: ReactNode }) => {
  const { tvUnit } = useLayout();
  return tvUnit === 1 ? children : <Scaled by={tvUnit}>{children}</Scaled>;
};

const Scaled = ({ by, children }: { by: number; children: ReactNode }) => {
  const box = useRef<HTMLDivElement>(null);

  // What is scaled takes no more room on the page than before, so the rest is added below it.
  useLayoutEffect(() => {
    const element = box.current;
    if (!element) return;
    const makeRoom = () => {
      element.style.marginBottom = `${element.offsetHeight * (by - 1)}px`;
    };
    makeRoom();
    const observer = new ResizeObserver(makeRoom);
    observer.observe(element);
    return () => observer.disconnect();
  }, [by]);

  return unstable_createElement("div", {
    ref: box,
    style: web({ width: `${100 / by}%`, transform: `scale(${by})`, transformOrigin: "0 0" }),
    children,
  });
};
