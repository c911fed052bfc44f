import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { PlayingAs } from "../../source/contract/playback";

const NOT_CONVERTED = "This device can't play the file as it is, and your account may not have it converted.";

/**
 * What an account isn't allowed. A server that denies converting may do it all the same: that is `certain` only where it
 * denies repackaging, too.
 */
export const refusalOf = (
  { SupportsTranscoding, SupportsDirectStream }: JellyfinMediaSource,
  method: PlayingAs["method"],
): { words: string; certain: boolean } | undefined =>
  method !== "direct" && SupportsTranscoding === false
    ? { words: NOT_CONVERTED, certain: SupportsDirectStream === false }
    : undefined;
