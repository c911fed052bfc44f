import { isWeb } from "../metrics/platform";
import { focusColor, focusOutline } from "./focusLook";

const RING = 2;

/** The focus of a control as wide as the page. Native televisions enlarge others; this one would cover its neighbours. */
export const wideFocus = (focused: boolean, color: string, place?: "within") => [
  focusOutline(focused, color, place),
  !isWeb && { borderWidth: RING, borderColor: focused ? focusColor(color) : "transparent" },
];
