/*
 * Moves the focus through the node's own `focus`, without any condition.
 */
import type { TapNode } from "../press/types";

export const requestFocus = (node: TapNode) => node.focus();
