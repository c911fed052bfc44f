import type { JellyfinMediaSource } from "../../../jellyfin/items";
import { failureReason } from "../../../lib/failureReason";
import type { PlayingDevice } from "../../../platform/media/types";
import { isPlain, videoTraits } from "../../../playback/decision/videoTraits";
import { planStream } from "../../../playback/stream/planStream";
import { playsOnlyAsItIs, refusalOf } from "../../../playback/stream/refusalOf";
import { chooseAudio } from "../../../playback/tracks/chooseAudio";
import { soundsOf } from "../../../playback/tracks/toTracks";
import { downloadIdFor } from "../records/recordKeys";
import { buildRecord, type PlannedCopy, type QueueRequest } from "./buildRecord";
import type { EngineParts } from "./EngineParts";
import { prepareDownload } from "./prepareDownload";

type QueueResult = { queued: number; skipped: number; errors: string[] };

const NOT_ALLOWED = "your account may not download from this server";

/**
 * Without the server nobody converts a file: one that this device can't play, or not with the wanted sound, is converted
 * before it comes. For an account that may not have a picture converted, the server copies it without a word.
 */
const planCopy = (
  { quality: wanted, audioLanguage }: QueueRequest,
  source: JellyfinMediaSource,
  device: PlayingDevice,
): PlannedCopy => {
  const { method } = planStream(source, { options: {}, device, anime: false });
  const refusal = refusalOf(source, method);
  if (refusal && (method === "transcode" || playsOnlyAsItIs(source))) throw new Error(refusal);
  const sounds = soundsOf(source);
  const { chosen, isOther } = chooseAudio(sounds, { language: audioLanguage });
  // Phones' players choose among the sounds of a file, browsers play its own first choice.
  const speaksAsWanted = device.kind === "native" || !isOther;
  if (method === "direct" && ((wanted === "original" && speaksAsWanted) || source.SupportsTranscoding === false)) {
    const heard = speaksAsWanted ? chosen : chooseAudio(sounds, { language: "" }).chosen;
    return { quality: "original", resumable: true, spokenLanguage: heard?.Language };
  }
  // Where the picture is fit for any device, the server copies it into a file that this one plays.
  const traits = videoTraits(source);
  const isKept = wanted !== "original" || (traits && isPlain(traits));
  return { quality: isKept ? wanted : "1080p", resumable: false, spokenLanguage: chosen?.Language };
};

/** Prepares downloads one after another, and notes them for the transfer. One that fails doesn't stop the others. */
export const createQueueDownloads = ({ store, getDownloadStorage, services, device }: EngineParts) => {
  /** What is being prepared: a second call for the same leaves it alone. */
  const claims = new Set<string>();

  return async (requests: readonly QueueRequest[]): Promise<QueueResult> => {
    const { serverUrl, token, userId } = services.sessionStore.getState();
    if (!token || !userId) throw new Error("Sign in to download.");
    const storage = await getDownloadStorage();
    if (!storage.supported) throw new Error(storage.reason ?? "Downloads are not supported here.");
    storage.requestPersistence().catch(() => {}); // Some browsers never answer.
    await store.getState().whenLoaded();

    const client = services.getJellyfinClient();
    const { getDownload, upsert } = store.getState();
    const { catalogStreamTag } = services.serverGates(serverUrl);
    const result: QueueResult = { queued: 0, skipped: 0, errors: [] };

    const idFor = ({ item, mediaSourceId }: QueueRequest) => {
      const id = downloadIdFor(serverUrl, userId, item.Id);
      const held = getDownload(id);
      const isOther = mediaSourceId && held && held.status !== "failed" && held.mediaSourceId !== mediaSourceId;
      return isOther ? `${id}|${mediaSourceId}` : id;
    };

    const add = async (id: string, request: QueueRequest) => {
      const { item, mediaSourceId: versionId } = request;
      if (item.CanDownload === false) throw new Error(NOT_ALLOWED);
      const prepared = await prepareDownload(client, { item, userId, versionId, catalogStreamTag });
      const copy = planCopy(request, prepared.source, device());
      await upsert(buildRecord({ id, serverUrl, userId }, { ...request, ...copy }, prepared, Date.now()));
    };

    for (const request of requests) {
      const { Type = "", Name, Id } = request.item;
      const id = idFor(request);
      const held = getDownload(id);
      const isHeld = (held && held.status !== "failed") || claims.has(id);
      if (!["Movie", "Episode"].includes(Type) || isHeld) {
        result.skipped += 1;
        continue;
      }
      claims.add(id);
      try {
        await add(id, request);
        result.queued += 1;
      } catch (error) {
        result.errors.push(`${Name ?? Id}: ${failureReason(error)}`);
      } finally {
        claims.delete(id);
      }
    }
    return result;
  };
};
