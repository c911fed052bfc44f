import { staticFile } from "./staticFile";

export const PRIVACY_URL = staticFile("privacy.html");

/** Plays the video service's trailers. The page's content policy names it, too. */
export const EMBED_ORIGIN = "https://www.youtube-nocookie.com";
