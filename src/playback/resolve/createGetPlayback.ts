/*
 * Turns a title id and the viewer's options into what a player needs: an address, its tracks, a
 * starting point and the session. A trailer or a saved copy ends the path early. Otherwise a
 * pending report goes out first, then the source, the item, the anime verdict, settings and locks
 * are gathered side by side, and planStream picks the method from them. The ticket, the subtitles
 * and the next part come last, as they build on the plan, the source or the item.
 */
import { animeLibraryIds } from "../../catalog/anime/animeSelection";
import type { Pictures } from "../../catalog/mapping/pictures";
import { isWatched } from "../../catalog/mapping/userData";
import { versionFromSource } from "../../catalog/mediaSources/versionFromSource";
import type { Unsent } from "../../catalog/titles/withUnsent";
import type { JellyfinMediaSource } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { unique } from "../../lib/lists";
import { opensType } from "../../platform/media/decodesType";
import type { PlayingDevice } from "../../platform/media/types";
import { isAnimeItem } from "../../source/anime/isAnimeItem";
import type { PlaybackOperations, PlayingAs } from "../../source/contract/playback";
import type { Title } from "../../source/contract/titles";
import { heldEpisode } from "../../source/heldEpisode";
import { autoMbps } from "../../source/playbackRules/instances";
import type { SourceContext } from "../../source/SourceContext";
import type { ReadItem } from "../createItemReads";
import { videoStreamOf } from "../decision/videoTraits";
import { planStream } from "../stream/planStream";
import { playsOnlyAsItIs, refusalOf } from "../stream/refusalOf";
import { addressSubtitles } from "../subtitles/addressSubtitles";
import { isTextSubtitle, soundsOf, subtitlesOf, toAudioTrack } from "../tracks/toTracks";
import type { VersionSources } from "../versions/createVersionSources";
import { createNextPart } from "./createNextPart";
import { findSource } from "./findSource";
import { resumeFrom } from "./resumeFrom";
import { findSavedCopy, type PlaybackDownloads, savedPlayback } from "./savedCopies";
import { trailerPlayback } from "./trailerPlayback";

const POSTER_WIDTH = 1280;
const NOT_ALLOWED = "Your account may look around on this server, but not play anything.";
const NO_EPISODES = "It has no episodes yet.";
/**
 * Not thrown here but returned as `refusal` with direct play, unless refusalOf has words of its
 * own. NOT_CONVERTED does the same for the other methods.
 */
const NOT_READ = "The file can't be played. It may be missing on the server, or damaged.";
const NOT_CONVERTED = "The server couldn't convert this version. Its log says why.";
/**
 * Constrained Baseline at level 3.0, a modest form of H.264: a browser that turns this down can't
 * be expected to open richer ones.
 */
const H264 = 'video/mp4; codecs="avc1.42E01E"';
const NO_H264 = "This browser lacks H.264, the format that most films play in. Another browser may have it.";
const METHOD_WORDS = { direct: "DIRECT PLAY", remux: "REMUX", transcode: "TRANSCODING" };

export type GetPlaybackParts = {
  readItem: ReadItem;
  versions: Pick<VersionSources, "loadSources" | "forgetVersions">;
  downloads?: PlaybackDownloads;
  /** Answers a title once its seasons and its next episode are there. */
  completeTitle(titleId: string): Promise<Title>;
  /** Of the present session. */
  pictures(): Pictures;
  device(): PlayingDevice;
  /** The last report about an item that the server has yet to hear. */
  unsent: Unsent;
  /**
   * Awaited without a catch before the item is read, so a rejection ends getPlayback.
   */
  sendUnsent(id: string): Promise<void>;
};

export const createGetPlayback = (
  context: SourceContext,
  { readItem, versions, downloads, completeTitle, pictures, device, unsent, sendUnsent }: GetPlaybackParts,
): PlaybackOperations["getPlayback"] => {
  // A title already held spares a request. Completing it is left to a series with neither a chosen
  // nor a next episode, since nothing else tells which one to play.
  const findTitle = async (titleId: string, episodeId: string | undefined) => {
    const title = context.titles.get(titleId) ?? (await context.source.getTitle(titleId));
    const lacksEpisode = title.kind === "series" && !episodeId && !title.nextEpisode;
    return lacksEpisode ? completeTitle(titleId) : title;
  };

  /** Of a series that doesn't tell what comes next: it may be empty, or not have been read. */
  const findEpisode = async (userId: string, parentId: string) => {
    const [first] = itemsOf(
      await context.client().getItems({ userId, parentId, includeItemTypes: "Episode", limit: 1 }),
    );
    if (!first) throw new Error(NO_EPISODES);
    return first.Id;
  };

  // Made once and not per playback, because it remembers what follows what. Playing the first of
  // three parts stores 1→2 and 2→3, so the second later finds the third, though it doesn't name it
  // itself.
  const nextPartOf = createNextPart(context);

  return async (titleId, options = {}) => {
    const trailer = trailerPlayback(options.trailerId, context.titles.get(titleId));
    if (trailer) return trailer;

    const { userId } = context.session();
    const client = context.client();
    const title = await findTitle(titleId, options.episodeId);
    // A function, so that a chosen episode or a film costs no search for the next one.
    const nextId = async () => title.nextEpisode?.id ?? findEpisode(userId, titleId);
    const episodeId = options.episodeId ?? (title.kind === "series" ? await nextId() : undefined);
    // The item that really plays: the episode of a series, or the film itself. Copies, reports and
    // the place to resume go by this id, not by the series'.
    const ownId = episodeId ?? titleId;

    const wanted = { versionId: options.versionId, isOnline: context.isOnline() };
    const copy = options.cast ? null : await findSavedCopy(downloads, ownId, wanted);
    // The report is still unsent on this path, so it is handed over to tell where to go on.
    if (copy) return savedPlayback(copy, title, { itemId: ownId, titleId, episodeId }, unsent(ownId));

    // It would answer with the place before.
    await sendUnsent(ownId);
    // A promise, not yet awaited: the source search, the anime verdict and the batch below share
    // this one read.
    const readOwnItem = readItem(userId, ownId);
    // A failed lookup counts as "not there", so it can't stop playback.
    const isInAnimeLibrary = (id: string) =>
      client.getAncestors(id, userId).then(
        (folders) => animeLibraryIds(folders.filter(({ Type }) => Type === "CollectionFolder")).length > 0,
        () => false,
      );
    // A title marked as anime settles it. Where the mark is undefined, the title's own item is
    // read, which for an episode is the series; where it is false, the title's genres stand in and
    // only the libraries are asked.
    const judgeAnime = async () => {
      if (title.anime) return true;
      const ofTitle = () => (episodeId ? readItem(userId, titleId) : readOwnItem);
      // The episodes of a series may lie in two libraries.
      const { otherIds = [] } = heldEpisode(context.titles, ownId) ?? {};
      // The item comes first and the library answers after it. For a film, titleId and ownId are
      // the same, so `unique` leaves one lookup unless heldEpisode adds ids.
      const [item, ...isThere] = await Promise.all([
        title.anime === undefined ? ofTitle() : undefined,
        ...unique([titleId, ownId, ...otherIds]).map(isInAnimeLibrary),
      ]);
      return isAnimeItem(item?.Genres ?? title.genres, item?.ProviderIds, isThere.includes(true), item);
    };
    // Settings and locks may fail and are then undefined for the plan. A failure of the source,
    // the item or the verdict ends the call.
    const [{ itemId, source, playSessionId, mostBps }, ownItem, anime, settings, locks] = await Promise.all([
      findSource(versions, client, userId, {
        titleId,
        episodeId,
        versionId: options.versionId,
        ownItem: readOwnItem,
        ahead: options.ahead,
      }),
      readOwnItem,
      judgeAnime(),
      context.source.getSettings().catch(() => undefined),
      context.source.getLocks().catch(() => undefined),
    ]);

    if (ownItem?.PlayAccess === "None") throw new Error(NOT_ALLOWED);

    const playsOn = device();
    const plan = planStream(source, { options, device: playsOn, settings, locks, anime, mostBps, autoMbps });
    const { audio, method } = plan;
    // Skipped when casting, as the receiver decodes then and not this device.
    const missing = options.cast ? undefined : missingDecoder(playsOn, source, method);
    if (missing) throw new Error(missing);
    const refusal = refusalOf(source, method);
    // Thrown only if the source can't be had in another form. Otherwise the words travel along in
    // the result.
    if (refusal && playsOnlyAsItIs(source)) throw new Error(refusal);
    // The next part is sought for films outside casting, and its failure is swallowed: the film
    // plays without it.
    const [{ url }, subtitles, nextPart] = await Promise.all([
      client.createMediaTicket({ ...plan.target, itemId, playSessionId }),
      addressSubtitles(client, itemId, source, { forReceiver: options.cast !== undefined }),
      options.cast || episodeId ? undefined : nextPartOf(ownItem).catch(() => undefined),
    ]);

    const media = { itemId, mediaSourceId: source.Id };
    // Missing pieces drop out below: "1080p", no audio title and direct play give "1080P · DIRECT
    // PLAY".
    const label = [versionFromSource(source).resolution, audio?.DisplayTitle, METHOD_WORDS[method]];
    // Remux and transcode both go out as "hls" and count as "Transcode" in the session; only
    // `playingAs` and the label tell them apart.
    return {
      url,
      kind: method === "direct" ? "direct" : "hls",
      playingAs: { method, reasons: plan.reasons },
      refusal: refusal ?? (method === "direct" ? NOT_READ : NOT_CONVERTED),
      quality: plan.quality,
      mbps: plan.mbps,
      qualityLocked: plan.isQualityLocked,
      ...resumeFrom(ownItem, title, episodeId),
      poster: episodeId && ownItem ? pictures().primary(ownItem, POSTER_WIDTH) : title.backdrop,
      versionId: source.Id,
      label: label.filter(Boolean).join(" · ").toUpperCase(),
      audioTrackId: audio && String(audio.Index),
      audioTracks: soundsOf(source).map(toAudioTrack),
      subtitles,
      ...(!subtitlesOf(source).every(isTextSubtitle) && { otherSubtitles: true }),
      castTextTrackId: subtitles.find(({ id }) => id === plan.castTextTrackId)?.id,
      subtitleService: context.gates().progressiveSubtitles ? media : undefined,
      anime,
      ...(nextPart && { nextPart }),
      media,
      session: {
        ...media,
        audioIndex: audio?.Index,
        playMethod: method === "direct" ? "DirectPlay" : "Transcode",
        playSessionId,
        titleId,
        episodeId,
        ...(ownItem && isWatched(ownItem) && { watched: true }),
      },
    };
  };
};

/** Words for a browser, as some Linux systems have, that can't show what servers convert pictures to. */
const missingDecoder = (
  device: PlayingDevice,
  source: JellyfinMediaSource,
  method: PlayingAs["method"],
): string | undefined => {
  // A transcode counts as H.264 whatever the file holds, while direct play and remux keep the
  // file's own codec. An HEVC file played directly thus passes here, but transcoded it needs the
  // decoder.
  const isH264 = method === "transcode" || videoStreamOf(source)?.Codec?.toLowerCase() === "h264";
  // Without canPlayType there is nothing to ask, so nothing is held against the browser.
  const lacksIt = device.kind === "browser" && device.media.canPlayType && !opensType(device.media, H264);
  return isH264 && lacksIt ? NO_H264 : undefined;
};
