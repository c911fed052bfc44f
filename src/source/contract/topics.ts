/** A narrow topic concerns only what names it. */
export type NarrowTopic =
  | "features"
  | "home"
  | "versions"
  | "downloads"
  | "jam"
  | "live"
  | "live:channels"
  | "music"
  | "music:hearts"
  | "music:playlists"
  | "books"
  | "profiles"
  | `music:playlist:${string}`
  | `games:saves:${string}`
  | `title:${string}`;

/**
 * What a change is about. One that isn't narrow may concern everything that is on screen: "library" tells that titles may
 * have come or gone.
 */
export type Topic = NarrowTopic | "requests" | "library";
