/*
 * Fetches the subtitle tracks a download still lacks, one after another, and writes each as a JSON
 * file into the download storage. One subtitle source is opened for the whole run and shared by
 * its tracks. The record in the store follows along: a track goes to downloading and then to
 * completed, failed or back to queued. The file is written before the record says completed,
 * because the loader trusts that status before it reads the file back.
 */
import { failureSentence } from "../../../lib/failureReason";
import { isUnanswered } from "../../../lib/isUnanswered";
import type { Run } from "../engine/EngineParts";
import type { DownloadsStore } from "../records/createDownloadsStore";
import type { DownloadRecord, SavedSubtitleTrack } from "../records/DownloadRecord";
import { mayBreakOff } from "../records/recordRules";
import type { DownloadStorage } from "../storage/DownloadStorage";
import { openSubtitles, type SubtitleSource } from "./openSubtitles";
import type { SavedEvent } from "./readStreamedTrack";

type OfflineSubtitleFile = { version: 1; kind: "text" | "image"; events: SavedEvent[] };

type SubtitleParts = { store: DownloadsStore; storage: DownloadStorage };

/**
 * Saves the tracks of a download that aren't here yet. What becomes of each, the record tells. Fails only where the
 * server was lost, and the rest can wait.
 */
export const downloadSubtitles = async ({ store, storage }: SubtitleParts, record: DownloadRecord, run: Run) => {
  const { client, signal } = run;
  // An error after an abort doesn't count as a lost server, and neither does one for a record that
  // may not break off.
  const isLost = (error: unknown) => !signal.aborted && mayBreakOff(record) && isUnanswered(error);
  const { patchSubtitle, getDownload } = store.getState();
  // The store's copy comes first, as the record handed in may be older. Failed tracks count as
  // pending too, so a new run tries them again.
  const pending = (getDownload(record.id) ?? record).subtitles.filter(({ status }) => status !== "completed");
  const patch = (track: SavedSubtitleTrack, fields: Partial<SavedSubtitleTrack>) =>
    patchSubtitle(record.id, track.trackId, fields);
  const fail = (track: SavedSubtitleTrack, error: unknown) =>
    patch(track, { status: "failed", error: failureSentence(error) });
  if (pending.length === 0 || signal.aborted) return;

  const save = async (track: SavedSubtitleTrack, subtitles: SubtitleSource) => {
    patch(track, { status: "downloading", progress: 0, error: undefined });
    // A source that reports 0 seconds, as the server's own reading does, falls back to the runtime
    // in the record.
    const runtimeSec = subtitles.durationSec || record.runtimeSec;
    const onProgress = (progress: number) => patch(track, { progress });
    const events = await subtitles.readTrack(track, { runtimeSec, signal, onProgress });
    const file: OfflineSubtitleFile = { version: 1, kind: track.kind, events: events.sort((a, b) => a.s - b.s) };
    await storage.writeText(track.fileKey, JSON.stringify(file));
    // Picture events with an empty `i` are saved but not counted.
    const cueCount = events.filter((event) => event.type === "cue" || event.i.length > 0).length;
    patch(track, { status: "completed", progress: 1, cueCount });
  };

  let subtitles: SubtitleSource;
  try {
    const media = { itemId: record.playbackItemId, mediaSourceId: record.mediaSourceId };
    subtitles = await openSubtitles(client, media, record.userId);
  } catch (error) {
    if (isLost(error)) throw error;
    // Without a source no track can be read, so the one error is noted on all of them.
    for (const track of pending) fail(track, error);
    return;
  }
  for (const track of pending) {
    if (signal.aborted) return;
    try {
      await save(track, subtitles);
    } catch (error) {
      // An aborted track is queued again and the loop ends quietly. A lost server queues it too,
      // but is thrown on, which leaves the tracks behind it untouched. Another error fails this
      // track alone.
      if (signal.aborted || isLost(error)) patch(track, { status: "queued" });
      else fail(track, error);
      if (isLost(error)) throw error;
    }
  }
};

/** A saved track, as it was written; null for one that isn't here, or can't be read. */
export const loadOfflineSubtitles = async (
  storage: DownloadStorage,
  { subtitles }: DownloadRecord,
  wantedId: string,
): Promise<OfflineSubtitleFile | null> => {
  const track = subtitles.find(({ trackId }) => trackId === wantedId);
  if (track?.status !== "completed") return null;
  try {
    // Empty text is parsed as null. Broken JSON or a failed read ends in the catch.
    return JSON.parse((await storage.readText(track.fileKey)) || "null");
  } catch {
    return null;
  }
};
