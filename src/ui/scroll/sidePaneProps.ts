/*
 * What both versions of SidePane accept: two styles and the children.
 */
import type { ScrollViewProps } from "react-native";

export type SidePaneProps = Pick<ScrollViewProps, "style" | "contentContainerStyle" | "children">;
