import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { PlayingAs } from "../../source/contract/playback";

const NOT_CONVERTED = "This device can't play the file as it is, and your account may not have it converted.";

/** A server that denies converting may do it all the same, unless it denies repackaging, too. */
export const playsOnlyAsItIs = ({ SupportsTranscoding, SupportsDirectStream }: JellyfinMediaSource) =>
  SupportsTranscoding === false && SupportsDirectStream === false;

/** Why an account may not get a stream that the server has to make. */
export const refusalOf = ({ SupportsTranscoding }: JellyfinMediaSource, method: PlayingAs["method"]) =>
  method !== "direct" && SupportsTranscoding === false ? NOT_CONVERTED : undefined;
