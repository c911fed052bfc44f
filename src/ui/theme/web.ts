import type { CSSProperties } from "react";
import type { TextStyle } from "react-native";
import { isWeb } from "../metrics/platform";

const NOTHING: TextStyle = {};

/** Styles that only a page understands; native builds drop them. */
export const web = (style: CSSProperties): TextStyle => (isWeb ? (style as TextStyle) : NOTHING);
