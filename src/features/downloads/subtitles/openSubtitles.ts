/*
 * Opens the subtitles of one media version behind a single interface, whichever way the server can
 * deliver them. With subtitle support in the plugin, one fetch brings the tracks, the length and a
 * ticket, and reading goes through the stream reader. Without it, the tracks are listed from the
 * media source, and a text track is fetched in one reply and turned into the same kind of events.
 */
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import type { JellyfinMediaSource, JellyfinMediaStream } from "../../../jellyfin/items";
import { refused } from "../../../lib/refused";
import { ticksToSeconds } from "../../../lib/ticks";
import { fetchSubtitleTracks } from "../../../playback/subtitles/fetchSubtitleTracks";
import { isStyledSubtitle, isTextSubtitle, subtitlesOf } from "../../../playback/tracks/toTracks";
import type { MediaKey } from "../../../source/contract/playback";
import type { StreamedSubtitleTrack } from "../../../source/contract/subtitles";
import { parseAss } from "../../../source/playbackRules/cues/parseAss";
import { withoutCodes } from "../../../source/playbackRules/cues/withoutCodes";
import type { SavedSubtitleTrack } from "../records/DownloadRecord";
import { readStreamedTrack, type SavedEvent, type TrackRead } from "./readStreamedTrack";

/** The subtitles of one version, and how to read a whole track of them. */
export type SubtitleSource = {
  tracks: readonly StreamedSubtitleTrack[];
  /**
   * 0 where the length isn't known, as in the server's own reading. The caller then has to bring a
   * runtime of its own.
   */
  durationSec: number;
  readTrack(track: Pick<SavedSubtitleTrack, "trackId" | "source">, read: TrackRead): Promise<SavedEvent[]>;
};

export const openSubtitles = async (
  client: JellyfinClient,
  media: MediaKey,
  userId: string,
  source?: JellyfinMediaSource,
): Promise<SubtitleSource> => {
  // A caller that holds the media source already can pass it and spare the request for playback
  // info. With the plugin it isn't used.
  if (!client.options.plugin?.subtitles)
    return serverSubtitles(client, media, source ?? (await findSource(client, media, userId)));
  const { ticket, tracks, durationSec } = await fetchSubtitleTracks(client, media);
  return { tracks, durationSec, readTrack: (track, read) => readStreamedTrack(ticket.streamUrl, track, read) };
};

const findSource = async (client: JellyfinClient, { itemId, mediaSourceId }: MediaKey, userId: string) => {
  const { MediaSources = [] } = await client.getPlaybackInfo(itemId, userId);
  // Undefined when the version is gone. That gives an empty list of tracks, not an error at
  // opening.
  return MediaSources.find(({ Id }) => Id === mediaSourceId);
};

/** A file that is put beside the film moves the server's numbers of all tracks. */
const trackIdOf = ({ Language = "", DisplayTitle = "" }: JellyfinMediaStream) => `${Language} ${DisplayTitle}`;

/**
 * Picture streams are listed as well, but marked as not supported.
 */
const toTrack = (stream: JellyfinMediaStream): StreamedSubtitleTrack => ({
  id: trackIdOf(stream),
  index: stream.Index ?? null,
  language: stream.Language,
  title: stream.DisplayTitle,
  kind: isTextSubtitle(stream) ? "text" : "image",
  source: "embedded",
  isForced: stream.IsForced,
  supported: isTextSubtitle(stream),
});

type TrackReply = { TrackEvents?: { Text?: string; StartPositionTicks?: number; EndPositionTicks?: number }[] };

/** What the server itself can read: tracks of text, each as a whole. */
const serverSubtitles = (
  client: JellyfinClient,
  media: MediaKey,
  source: JellyfinMediaSource | undefined,
): SubtitleSource => {
  const streams = source ? subtitlesOf(source) : [];
  return {
    tracks: streams.map(toTrack),
    durationSec: 0,
    // The text comes in one reply, so of the read only the signal is used; runtime and progress
    // are left alone.
    async readTrack({ trackId }, { signal }) {
      // The index is looked up by the saved id at the moment of reading, since the number from the
      // time of saving may belong to another track by now.
      const stream = streams.find((stream) => trackIdOf(stream) === trackId);
      if (stream?.Index === undefined) throw refused("The server doesn't have these subtitles any more.", 404);
      // Styled tracks are fetched as ASS text and parsed here. Others come as JSON with times in
      // ticks.
      const format = isStyledSubtitle(stream) ? "ass" : "js";
      const { url } = await client.createMediaTicket({
        kind: "subtitle",
        ...media,
        subtitleStreamIndex: stream.Index,
        format,
      });
      const reply = await fetch(url, { signal });
      if (!reply.ok) throw refused(`Subtitle download failed (${reply.status}).`, reply.status);
      if (format === "ass") return parseAss(await reply.text());
      const { TrackEvents = [] }: TrackReply = await reply.json();
      // A line that is blank once its codes are gone is dropped, as it would show nothing.
      return TrackEvents.map(({ Text = "", StartPositionTicks, EndPositionTicks }) => ({
        type: "cue" as const,
        s: ticksToSeconds(StartPositionTicks),
        e: ticksToSeconds(EndPositionTicks),
        t: withoutCodes(Text),
      })).filter(({ t }) => t.trim());
    },
  };
};
