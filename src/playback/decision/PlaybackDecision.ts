/** What has to happen to a video before a device can show it. */
export type PlaybackDecision = {
  /** Another container. */
  needsRemux: boolean;
  /** Another format of the picture. */
  needsEncode: boolean;
  /** The device shows the picture as it is, but only from HLS segments. */
  remuxInHls: boolean;
  /** Words parted by commas, "direct" when there is nothing to do. */
  reason: string;
};

export const untouched = (reason: string): PlaybackDecision => ({
  needsRemux: false,
  needsEncode: false,
  remuxInHls: false,
  reason,
});

/** Keeps the words whose condition holds. */
export const reasonOf = (words: readonly (readonly [word: string, holds: boolean])[]): string =>
  words.flatMap(([word, holds]) => (holds ? [word] : [])).join(",") || "direct";
