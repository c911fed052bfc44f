/*
 * Builds the playback operations of a source out of their parts and ties together the state that
 * these share. One item reader serves the versions, the playback and the reached place, so that
 * equal reads at the same time become one request. Progress that the server hasn't received yet
 * goes through `pendingProgress`, which playing, reporting and resuming all consult.
 */
import { progressOf } from "../catalog/mapping/userData";
import { playingDevice } from "../platform/media/playingDevice";
import type { PlayingDevice } from "../platform/media/types";
import type { PlaybackOperations, PlaybackSession } from "../source/contract/playback";
import type { AppPrefs } from "../source/preferenceDocuments";
import type { SourceContext } from "../source/SourceContext";
import { createItemReads } from "./createItemReads";
import { createPlaybackAhead } from "./createPlaybackAhead";
import { createPreviewFrames } from "./previews/createPreviewFrames";
import { createSkipSegments } from "./previews/createSkipSegments";
import { createDropStream } from "./reports/createDropStream";
import type { OfflineProgress } from "./reports/createOfflineProgress";
import { createReportPlayback } from "./reports/createReportPlayback";
import { createGetPlayback, type GetPlaybackParts } from "./resolve/createGetPlayback";
import { fetchSubtitleTracks } from "./subtitles/fetchSubtitleTracks";
import { createVersionOrder } from "./versions/createVersionOrder";
import { createVersionReads } from "./versions/createVersionReads";
import { createVersionSources } from "./versions/createVersionSources";

type PlaybackParts = Pick<GetPlaybackParts, "downloads" | "completeTitle" | "pictures"> & {
  settings: { loadAppPrefs(): Promise<AppPrefs> };
  pendingProgress: Pick<OfflineProgress, "prefix" | "save" | "tell" | "unsent" | "flush" | "flushFirst">;
  device?: () => PlayingDevice;
  /** Hears what plays on this device, and when nothing does any more. */
  notePlaying?(session: PlaybackSession | undefined): void;
};

export const createPlaybackApi = (
  context: SourceContext,
  { settings, pendingProgress, device = playingDevice, notePlaying = () => {}, ...parts }: PlaybackParts,
): PlaybackOperations => {
  const readItem = createItemReads(context);
  const found = createVersionSources(context, { readItem, loadAppPrefs: settings.loadAppPrefs });
  const { notePlayed, loadSources } = createVersionOrder(context, found);
  // The ordered `loadSources` replaces the one in `found`, so it has to come after the spread.
  // What gets `versions` below sees the same order.
  const versions = { ...found, loadSources };
  const getPlayback = createGetPlayback(context, {
    ...parts,
    readItem,
    versions,
    device,
    unsent: pendingProgress.unsent,
    sendUnsent: pendingProgress.flushFirst,
  });
  const report = createReportPlayback(context, {
    pendingProgress,
    forgetVersions: versions.forgetVersions,
    notePlaying,
  });
  return {
    ...createVersionReads(context, versions),
    ...createPlaybackAhead(context, getPlayback),
    async reportPlayback(playback, event, state) {
      // Noted before the report is awaited, so a report that fails or takes long doesn't hold it
      // up.
      if (event === "start" && playback.session) notePlayed(playback.session);
      await report(playback, event, state);
    },
    dropStream: createDropStream(context),
    async getReachedPlace({ session }) {
      if (!session) return undefined;
      // A function and not a value, since the answer can change while the flush is awaited.
      const isUnsent = () => pendingProgress.unsent(session.itemId) !== undefined;
      // After a break of the connection, the server would answer with the place before that.
      if (isUnsent()) await pendingProgress.flushFirst(session.itemId);
      // What is still unsent now means that the server's place is out of date: no place is better
      // than a wrong one.
      if (isUnsent()) return undefined;
      const item = await readItem(context.session().userId, session.itemId);
      // Undefined as well when the read failed, since `readItem` turns errors into undefined.
      return item && progressOf(item)?.positionSec;
    },
    getSkipSegments: createSkipSegments(context),
    getPreviewFrames: createPreviewFrames(context),
    getSubtitleTracks: (media) => fetchSubtitleTracks(context.client(), media),
  };
};
