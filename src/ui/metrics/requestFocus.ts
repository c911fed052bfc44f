import type { TapNode } from "../press/types";
import { isTizenBuild } from "./platform";

/** A television's page follows the focus. Any other stays where the user has scrolled it. */
export const requestFocus = (node: TapNode) => (node as HTMLElement).focus({ preventScroll: !isTizenBuild() });
