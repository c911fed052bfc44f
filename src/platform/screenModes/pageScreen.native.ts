import type { PageScreen } from "./types";

/** An installed app's player always fills the screen. */
export const pageScreen: PageScreen | undefined = undefined;
