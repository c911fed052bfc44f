/*
 * Turns the media streams of a source into the audio and subtitle tracks that a player lists.
 * Streams are first picked by type and given a settled language, and subtitles are also marked as
 * forced where their title says so. Ordinary subtitles then go before those set aside, with the
 * server's order kept within each group. Track choice and labels both build on these prepared
 * streams, not on the raw ones.
 */
import type { JellyfinMediaSource, JellyfinMediaStream } from "../../jellyfin/items";
import { withKnown } from "../../lib/withKnown";
import type { PlaybackAudioTrack, PlaybackSubtitle } from "../../source/contract/playback";
import { isNamedAside, languageOfTrack, namesSignsAlone } from "../../source/playbackRules/namedTracks";

/** What servers turn into cues. They call MicroDVD's files text, too, but can't read them. */
const TEXT_SUBTITLES = ["srt", "subrip", "ass", "ssa", "webvtt", "vtt", "mov_text", "text", "ttml", "sami"];

/**
 * Each stream is copied, so the source keeps the language that the server stated. A source without
 * streams gives an empty list.
 */
const streamsOf = ({ MediaStreams = [] }: JellyfinMediaSource, type: "Audio" | "Subtitle") =>
  MediaStreams.filter(({ Type }) => Type === type).map((stream) => ({
    ...stream,
    Language: languageOfTrack(stream.Language, stream.Title),
  }));

export const soundsOf = (source: JellyfinMediaSource) => streamsOf(source, "Audio");

/**
 * Either sign is enough: the server's flag, or a title that names the track as such.
 */
const isAside = ({ IsHearingImpaired, DisplayTitle }: JellyfinMediaStream) =>
  Boolean(IsHearingImpaired) || isNamedAside(DisplayTitle);

/** The server lists "film.en.sdh.srt" before "film.en.srt". */
export const subtitlesOf = (source: JellyfinMediaSource) =>
  streamsOf(source, "Subtitle")
    .map((stream) => ({ ...stream, IsForced: stream.IsForced || namesSignsAlone(stream.DisplayTitle) }))
    .sort((one, other) => Number(isAside(one)) - Number(isAside(other)));

/**
 * A stream without a codec counts as not being text.
 */
export const isTextSubtitle = ({ Codec = "" }: JellyfinMediaStream) => TEXT_SUBTITLES.includes(Codec.toLowerCase());

/** Its effects and comments are lines like others. Only the file itself tells them apart. */
export const isStyledSubtitle = ({ Codec = "" }: JellyfinMediaStream) => /^(ass|ssa)$/i.test(Codec);

/**
 * An empty title falls through like an absent one; with no language either, index 3 gives "Track
 * 3".
 */
const labelOf = ({ DisplayTitle, Language, Index }: JellyfinMediaStream) =>
  DisplayTitle || Language || `Track ${Index}`;

/**
 * Empty parts vanish along with their separator: AAC with 6 channels gives "AAC · 6CH", with 0 or
 * unknown channels just "AAC".
 */
const detailOf = (...parts: (string | false | undefined)[]) => parts.filter(Boolean).join(" · ");

/**
 * The id is the stream's index as text, the form in which chooseAudio compares a wished track.
 */
export const toAudioTrack = (stream: JellyfinMediaStream): PlaybackAudioTrack =>
  withKnown<PlaybackAudioTrack>(
    {
      id: String(stream.Index),
      label: labelOf(stream),
      detail: detailOf(stream.Codec?.toUpperCase(), Boolean(stream.Channels) && `${stream.Channels}CH`),
    },
    { language: stream.Language },
  );

export const toSubtitle = (stream: JellyfinMediaStream, url: string): PlaybackSubtitle => ({
  id: String(stream.Index),
  label: labelOf(stream),
  language: stream.Language ?? "",
  detail: detailOf(stream.Codec?.toUpperCase(), stream.IsForced && "FORCED"),
  isForced: Boolean(stream.IsForced),
  isDefault: Boolean(stream.IsDefault),
  isAside: isAside(stream),
  url,
});
