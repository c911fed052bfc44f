/*
 * Finds a landing place, lays a dot over the middle of the starting control, flies it there in an
 * arc and lets the landing place swell briefly. Without a landing place, or when less motion is
 * wanted, nothing is drawn.
 */
import type { AnchorRect } from "../overlays/anchor";
import { wantsLessMotion } from "./useReducedMotion";

const FLIGHT_MS = 720;
const LANDING_MS = 320;
const SIZE = 18;
const ABOVE_ALL = "5000";

const centreOf = ({ left, top, width, height }: AnchorRect) => ({ x: left + width / 2, y: top + height / 2 });

const placeDot = ({ x, y }: { x: number; y: number }, color: string) => {
  const dot = document.createElement("div");
  Object.assign(dot.style, {
    position: "fixed",
    left: `${x - SIZE / 2}px`,
    top: `${y - SIZE / 2}px`,
    width: `${SIZE}px`,
    height: `${SIZE}px`,
    borderRadius: "50%",
    background: color,
    boxShadow: `0 0 18px ${color}`,
    pointerEvents: "none",
    zIndex: ABOVE_ALL,
  });
  document.body.append(dot);
  return dot;
};

/** Sends a glowing dot from a control to the first of the marked ones that is on the page, to show where something went. */
export const flyToMark = (from: AnchorRect, color: string, marks: readonly string[]) => {
  // The order of `marks` decides, not the order on the page.
  const landing = marks.map((mark) => document.querySelector(`[data-testid="${mark}"]`)).find(Boolean);
  if (!landing || wantsLessMotion()) return;
  const start = centreOf(from);
  const end = centreOf(landing.getBoundingClientRect());
  const [dx, dy] = [end.x - start.x, end.y - start.y];
  // The arc rises with the distance, up to a limit: 100 px down gives 95, 400 px up would give 200
  // and is cut to 160.
  const lift = Math.min(160, 0.35 * Math.abs(dy) + 60);
  const dot = placeDot(start, color);

  const flight = dot.animate?.(
    [
      { transform: "translate(0, 0) scale(1)", opacity: 1 },
      { transform: `translate(${0.45 * dx}px, ${0.45 * Math.min(0, dy) - lift}px) scale(1.25)`, offset: 0.45 },
      { transform: `translate(${dx}px, ${dy}px) scale(0.35)`, opacity: 0.7 },
    ],
    { duration: FLIGHT_MS, easing: "cubic-bezier(0.45, 0, 0.35, 1)" },
  );
  // Runs once per flight, and takes the dot off the page again.
  const land = () => {
    dot.remove();
    landing.animate?.([{ transform: "scale(1)" }, { transform: "scale(1.18)" }, { transform: "scale(1)" }], {
      duration: LANDING_MS,
      easing: "ease-out",
    });
  };
  // Without `animate` the dot rests at its start for as long as the flight would take.
  if (flight) flight.onfinish = land;
  else setTimeout(land, FLIGHT_MS);
};
