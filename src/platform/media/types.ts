/** What a page's media element, its media source extension and its screen say. Empty outside a page. */
export type BrowserMedia = {
  canPlayType?(type: string): string;
  isTypeSupported?(type: string): boolean;
  hdrScreen?: boolean;
};

/** Containers that a device opens, and formats beyond the common ones that it decodes. */
export type DeviceFormats = Record<"mp4" | "mkv" | "ts" | "h264" | "hevc" | "hevcMain10" | "ac3" | "eac3", boolean>;

/** What is known of the player that shows videos on this device. */
export type PlayingDevice =
  /** Opens whatever the server holds. */
  | { kind: "native" }
  /** `unasked`: its player can't say what it plays, and may refuse a file all the same. */
  | { kind: "formats"; formats: DeviceFormats; unasked?: true }
  /** `distrustsAudio`: on some systems browsers stumble over audio that they say they play. */
  | { kind: "browser"; media: BrowserMedia; distrustsAudio: boolean };
