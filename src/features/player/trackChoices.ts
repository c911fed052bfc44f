import type { SessionSummary } from "../../source/contract/session";
import type { SubtitleChoice } from "./subtitles/tracks/findAgain";

type TrackChoices = {
  subtitle?: SubtitleChoice;
  /** The language of the audio description that is listened to. */
  describedIn?: string;
};

const choices = new Map<string, TrackChoices>();
let chooser: string | undefined;

/** What somebody chose for a film or a series, which its next episode keeps to, until the app is closed or another's. */
export const trackChoicesFor = (account: SessionSummary | null, titleId: string): Readonly<TrackChoices> => {
  const present = account ? `${account.server} ${account.userId}` : undefined;
  if (present !== chooser) choices.clear();
  chooser = present;
  return choices.get(titleId) ?? {};
};

export const keepTrackChoices = (account: SessionSummary | null, titleId: string, changes: TrackChoices) =>
  void choices.set(titleId, { ...trackChoicesFor(account, titleId), ...changes });
