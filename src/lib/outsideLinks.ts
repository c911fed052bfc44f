import { staticFile } from "./staticFile";

export const PRIVACY_URL = staticFile("privacy.html");

/** The invitation to the community's chat; empty in a build that knows of none. */
export const DISCORD_URL = typeof __VELMORIA_COMMUNITY_URL__ === "undefined" ? "" : __VELMORIA_COMMUNITY_URL__;

/** Where memberships are administered, beside the page of a member's own account. */
export const adminSiteUrl = (os: string, accountUrl: string | null) =>
  os === "web" ? /^(.*)\/account\/?$/.exec(accountUrl ?? "")?.[1]?.concat("/admin") : undefined;

/** Plays the video service's trailers. The page's content policy names it, too. */
export const EMBED_ORIGIN = "https://www.youtube-nocookie.com";
