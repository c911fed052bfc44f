import type { JellyfinMediaSource } from "../../../jellyfin/items";
import { failureSentence } from "../../../lib/failureReason";
import { formatSize } from "../../../lib/formatSize";
import { isUnanswered } from "../../../lib/isUnanswered";
import { randomUuid } from "../../../platform/crypto/randomUuid";
import { isNoSpace } from "../../../platform/fileStore/noSpace";
import { isPlain, videoTraits } from "../../../playback/decision/videoTraits";
import { buildAutoTranscodeHints, unmeasuredCodec } from "../../../playback/stream/buildAutoTranscodeHints";
import { chooseAudio } from "../../../playback/tracks/chooseAudio";
import { soundsOf } from "../../../playback/tracks/toTracks";
import type { DownloadsStore } from "../records/createDownloadsStore";
import type { DownloadRecord } from "../records/DownloadRecord";
import { isCutShort, mayBreakOff } from "../records/recordRules";
import type { DownloadStorage } from "../storage/DownloadStorage";
import { downloadSubtitles } from "../subtitles/downloadSubtitles";
import { createProgressNotes } from "./createProgressNotes";
import type { Run } from "./EngineParts";
import { hydrateSource } from "./hydrateSource";

const SMALLEST_FILE = 256 * 1024;

type StreamWanted = { record: DownloadRecord; source: JellyfinMediaSource; playSessionId: string };

const createTicket = async ({ client }: Run, { record, source, playSessionId }: StreamWanted) => {
  const { quality, resumable, playbackItemId, mediaSourceId, burnedInSubtitle, audioLanguage = "" } = record;
  const traits = videoTraits(source);
  const { url } = await client.createMediaTicket({
    kind: "stream",
    itemId: playbackItemId,
    mediaSourceId,
    deliveryMethod: "direct",
    quality: quality === "original" ? "auto" : quality,
    forceTranscode: !resumable,
    transcodeMode: traits && isPlain(traits) ? "remux" : "encode",
    ...buildAutoTranscodeHints(source),
    unmeasuredCodec: unmeasuredCodec(source),
    // Its sound doesn't fit into another container as it is.
    soundAnew: /\bts\b/i.test(source.Container ?? ""),
    audioStreamIndex: resumable ? undefined : chooseAudio(soundsOf(source), { language: audioLanguage }).chosen?.Index,
    subtitleStreamIndex: burnedInSubtitle?.streamIndex,
    playSessionId,
  });
  return url;
};

type RunParts = { store: DownloadsStore; storage: DownloadStorage };

/**
 * Brings one download to its end. Never fails: the record tells. Whoever stops it has noted why. Answers false where the
 * server was lost on the way, and the download waits for it.
 */
export const runDownload = async ({ store, storage }: RunParts, record: DownloadRecord, run: Run): Promise<boolean> => {
  const { id, fileKey, resumable, userId } = record;
  const { signal } = run;
  const patch = (fields: Partial<DownloadRecord>) => store.getState().patch(id, fields);
  const resumeFrom = resumable ? record.bytesDownloaded : 0;

  /** An earlier run may have ended while only subtitles were missing. */
  const isHeldWhole = async () => {
    const bytes = record.bytesDownloaded;
    return bytes >= SMALLEST_FILE && bytes === record.totalBytes && bytes === (await storage.size(fileKey));
  };

  const transfer = async (source: JellyfinMediaSource) => {
    // The server names by it what it converts, and would send again whatever an earlier run left there.
    const playSessionId = randomUuid();
    try {
      return await storage.download({
        url: await createTicket(run, { record, source, playSessionId }),
        fileKey,
        resumeFrom,
        totalBytes: record.totalBytes ?? undefined,
        modified: record.modified,
        inParts: resumable,
        signal,
        onProgress: createProgressNotes(resumeFrom, record.modified, patch),
      });
    } finally {
      if (!resumable) run.client.endConversion(playSessionId).catch(() => {});
    }
  };

  const check = async (bytes: number) => {
    if (bytes < SMALLEST_FILE) {
      // It isn't the film, and the film must not be put behind it.
      await storage.remove(fileKey);
      patch({ bytesDownloaded: 0, totalBytes: null, modified: undefined });
      throw new Error("The server sent an empty file.");
    }
    if (resumable) return;
    const lastStart = await storage.lastFragmentStart(fileKey);
    // A file's subtitles may outlast its picture. Then every conversion ends there.
    const isEnd = lastStart !== null && lastStart === record.endedAt;
    if (isCutShort(record, bytes, lastStart) && !isEnd) {
      patch({ endedAt: lastStart ?? undefined });
      const expected = formatSize(record.estimatedBytes ?? 0);
      throw new Error(
        `The server stopped converting early (${formatSize(bytes)} of about ${expected}). Retry to download it again.`,
      );
    }
    // Its size says nothing any more: calm films take far less than others.
    if (lastStart !== null) patch({ estimatedBytes: null });
  };

  let isWhole = false;
  const breakOff = async (error: unknown) => {
    // What doesn't fit leaves its room to those behind it.
    const isKept = isWhole || (resumable && !isNoSpace(error));
    const { bytesDownloaded = 0 } = store.getState().getDownload(id) ?? {};
    const isFurther = isKept && bytesDownloaded > record.bytesDownloaded;
    const goesOn = isUnanswered(error) && !isNoSpace(error) && (isFurther || mayBreakOff(record));
    if (!isKept) await storage.remove(fileKey);
    patch({
      speedBps: undefined,
      breaks: isFurther ? 0 : (record.breaks ?? 0) + 1,
      ...(goesOn ? { status: "queued" } : { status: "failed", error: failureSentence(error) }),
      ...(!isKept && { bytesDownloaded: 0, totalBytes: null }),
    });
    return !goesOn;
  };

  patch({ status: "downloading", error: undefined });
  try {
    const wanted = { Id: record.mediaSourceId };
    const source = await hydrateSource(run.client, userId, wanted, [record.playbackItemId, record.itemId]);
    if (signal.aborted) return true;
    const subtitles = downloadSubtitles({ store, storage }, record, run);
    subtitles.catch(() => {}); // The film may break off first.
    const received = (await isHeldWhole()) ? record.bytesDownloaded : await transfer(source);
    await check(received);
    isWhole = true;
    patch({ bytesDownloaded: received, totalBytes: received });
    const bytes = resumable ? received : await storage.index(fileKey);
    const whole = { bytesDownloaded: bytes, totalBytes: bytes };
    patch(whole);
    await subtitles;
    patch({ status: "completed", ...whole, speedBps: undefined, completedAt: Date.now() });
    return true;
  } catch (error) {
    return signal.aborted || breakOff(error);
  }
};
