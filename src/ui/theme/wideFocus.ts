import { isWeb } from "../metrics/platform";
import { focusOutline } from "./focusLook";

const RING = 2;

/** The focus of a control as wide as the page. Native televisions enlarge others, but this one would cover its neighbours. */
export const wideFocus = (focused: boolean, color: string) => [
  focusOutline(focused, color),
  !isWeb && { borderWidth: RING, borderColor: focused ? color : "transparent" },
];
