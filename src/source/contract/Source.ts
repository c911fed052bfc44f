import type { CalendarOperations } from "./calendar";
import type { Features } from "./features";
import type { HomeOperations } from "./home";
import type { LibraryOperations } from "./library";
import type { PlaybackOperations } from "./playback";
import type { ProfileOperations } from "./profiles";
import type { SessionOperations } from "./session";
import type { SettingsOperations } from "./settings";
import type { SignInStartOperations } from "./signIn";
import type { TitleOperations } from "./titles";
import type { Topic } from "./topics";
import type { PrivacyChoiceStore, UsageOperations } from "./usage";
import type { WatchStateOperations } from "./watchState";

/** Keeps answers of queries across restarts, for the signed-in user. */
export type QueryStore = {
  get(key: string): Promise<unknown>;
  put(key: string, value: unknown): void;
  /** Drops all that is kept for one user, the signed-in one when none is named. */
  clear(owner?: string): Promise<void>;
};

export type SourceEvents = {
  /** The listener hears the topics of each change; an empty list means that anything may have changed. */
  subscribe(listener: (topics: readonly Topic[]) => void): () => void;
};

/**
 * The one object through which screens read and change data. A feature's contract joins its operations to it:
 * `declare module "./Source" { interface Source extends MusicOperations {} }`
 */
export interface Source
  extends SessionOperations,
    SignInStartOperations,
    ProfileOperations,
    TitleOperations,
    WatchStateOperations,
    PlaybackOperations,
    HomeOperations,
    LibraryOperations,
    CalendarOperations,
    SettingsOperations,
    UsageOperations,
    SourceEvents {
  name: string;
  /** One record for the app's whole life, changed in place. */
  features: Features;
  queryStore?: QueryStore;
  privacyChoice?: PrivacyChoiceStore;
  /** Where its data comes from, in a line each that screens show. */
  notes?: { music: string; books: string; liveTv: string; reviews: string };
}
