/*
 * Turns the player's reports into changes of a title. A report's position is made a share of the
 * film that played, and that share is applied to the title's own length, so a short film can stand
 * for a long one. A script can hold reports back: they are noted, wait at a gate and go on when
 * release opens it.
 */
import { createGate, type Gate } from "../../lib/createGate";
import type { PlaybackEvent, PlaybackOperations } from "../../source/contract/playback";
import type { Title } from "../../source/contract/titles";
import { DEFAULT_RESUME_THRESHOLDS } from "../../source/resumeState";
import { afterEpisode } from "../catalog/afterEpisode";
import { findEpisode } from "../catalog/findEpisode";
import { lengthOf } from "../catalog/lengthOf";
import type { DemoFrame } from "../frame/DemoFrame";

/** An earlier place isn't worth a return. */
const BEGUN_SEC = 5;
/**
 * The thresholds give a percentage, while shares run from 0 to 1.
 */
const SEEN_SHARE = DEFAULT_RESUME_THRESHOLDS.finishWatchedPercent / 100;

type HeldReport = { event: PlaybackEvent; positionSec: number; paused: boolean };

/**
 * The gate and the reports that wait at it live and end together.
 */
type Hold = { reports: HeldReport[]; gate: Gate };

/** What a report changes; `share` tells how much of the film was played, from 0 to 1. */
const afterReport = (title: Title, episodeId: string | undefined, share: number): Partial<Title> => {
  // findEpisode searches a record of titles, so this one is wrapped in a record of its own.
  const episode = findEpisode({ [title.id]: title }, episodeId)?.episode;
  // Near the end the place isn't kept: a series moves on by afterEpisode, and a film is marked as
  // watched.
  if (share >= SEEN_SHARE) {
    return episode ? afterEpisode(title, episode) : { watched: true, progress: undefined };
  }
  const { progress, kind } = title;
  const durationSec = lengthOf(title, episode);
  // Used when no episode was found: a series then keeps the label it had, or gets a general one.
  const whole = kind === "movie" ? "MOVIE" : (progress?.label ?? "SERIES");
  // Second 367 of 734 is a share of 0.5, which puts an episode of 2580 seconds at 1290.
  return {
    nextEpisode: episode,
    progress: {
      positionSec: Math.round(share * durationSec),
      durationSec,
      episodeId: episode?.id,
      label: episode ? `S${episode.seasonNumber} · E${episode.number}` : whole,
    },
  };
};

/** The player's reports move the place in the title. */
export const createMockReports = ({ title, update }: DemoFrame) => {
  let hold: Hold | undefined;

  const operations: Pick<PlaybackOperations, "reportPlayback"> = {
    async reportPlayback({ session }, event, { positionSec, paused }) {
      if (!session?.titleId || session.trailer) return;
      if (hold) {
        // The report is noted before the wait, so release can tell of it while its change is still
        // to come.
        hold.reports.push({ event, positionSec, paused });
        await hold.gate.opened;
      }
      const { titleId, episodeId, durationSec = 0 } = session;
      // A missing length counts as 0 and ends here, which keeps the division below from being by
      // zero. Second 5 itself is still too early.
      if (event === "start" || durationSec <= 0 || positionSec <= BEGUN_SEC) return;
      // The title is read after the wait, so it includes what reports released earlier have
      // changed.
      update(titleId, afterReport(title(titleId), episodeId, positionSec / durationSec));
    },
  };

  return {
    operations,
    /** For scripts that drive the demo: reports wait, and are told, until they are released. */
    reports: {
      hold() {
        // A second hold keeps the first one's gate and list; a new gate would leave the earlier
        // reports waiting.
        hold ??= { reports: [], gate: createGate() };
      },
      release(): HeldReport[] {
        const held = hold;
        // The hold is cleared before its gate opens, so reports sent from now on pass straight
        // through. The local copy still has the list to return.
        hold = undefined;
        held?.gate.open();
        return held?.reports ?? [];
      },
    },
  };
};
