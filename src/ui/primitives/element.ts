import { unstable_createElement } from "react-native-web";

/** An element of the page with the toolkit's styles, but without the rest of it. Its makers may still change this call. */
export const element = unstable_createElement;
