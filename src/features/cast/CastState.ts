import type { CastDevice, CastPlaybackState } from "../../source/contract/cast";
import type { SessionSummary } from "../../source/contract/session";
import type { Title } from "../../source/contract/titles";

/** What a screen asks to cast. */
export type CastMedia = {
  title: Title;
  episodeId?: string;
  /** Unknown of an episode that nothing here has read: then it goes on where the server has it. */
  positionSec?: number;
  /** Shown until the receiver reports its own. */
  durationSec: number;
};

/** What the user can set on a receiver. */
export type Steered = Pick<CastPlaybackState, "positionSec" | "playing" | "volume">;

/** Which receiver is cast to, and what plays there. */
export type CastState = CastPlaybackState & {
  device: CastDevice | null;
  title: Title | null;
  episodeId?: string;
  pickerOpen: boolean;
  /** The songs that were sent there last. */
  songs?: readonly string[];
  /** What the next receiver that is picked will play. */
  pending: CastMedia | null;
  /** The receiver that is still being asked, and the title that waits for it, unless that plays here meanwhile. */
  connecting?: { name: string; titleId?: string };
  /** Why the receiver didn't take the title. It may play all the same, as its next answer shows. */
  startFailure?: unknown;
  /** When the title was sent there, in milliseconds since the epoch. */
  sentAt: number;
  /** The title has been seen to play there: until then, it may still be loading. */
  hasPlayed: boolean;
  /** Nobody can tell at the moment how far it gets there. */
  outOfSight: boolean;
  /** It has played, and nothing does any more. */
  ended: boolean;
  /** When the user last set each of these, in milliseconds since the epoch. */
  askedAt: Partial<Record<keyof Steered, number>>;
  notice: CastNotice | null;
  /** Who was signed in last. */
  viewer: SessionSummary | null;
};

/** A word to the user, for as long as it is shown. */
export type CastNotice = { header: string; text: string; timeoutMs: number };
