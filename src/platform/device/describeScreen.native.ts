import type { Screen } from "./types";

/** Phones and TVs take pictures at the width asked for. */
export const describeScreen = (): Screen | undefined => undefined;
