/*
 * Turns one of the server's media sources into the version that the app shows. Numbers come from
 * the source's profile, which falls back to the name where the streams tell nothing. The flags are
 * searched for in lowercase text joined from the name and the streams, so a word in either is
 * enough.
 */
import type { JellyfinMediaSource, JellyfinMediaStream } from "../../jellyfin/items";
import type { Version } from "../../source/contract/titles";
import { releaseLabel } from "./releaseLabel";
import { buildPlaybackSourceProfile } from "./sourceProfile";

/** `position` is the source's place in the server's list. */
export const versionFromSource = (
  source: JellyfinMediaSource,
  position = 0,
  sources: readonly JellyfinMediaSource[] = [],
): Version => {
  const profile = buildPlaybackSourceProfile(source, position);
  const streams = source.MediaStreams ?? [];
  const video = streams.find((stream) => stream.Type === "Video");
  const audio = streams.filter((stream) => stream.Type === "Audio");
  const videoText = words(profile.name, video?.DisplayTitle, video?.VideoRange, video?.VideoRangeType);
  // All audio streams are searched, so Atmos on a second track counts, though the audio text below
  // names the first track.
  const audioText = words(
    profile.name,
    ...audio.flatMap((stream) => [stream.DisplayTitle, stream.Profile, stream.Codec]),
  );
  // The release may go by the version's given name only if the list holds several sources. The
  // size is rounded to two decimals.
  return {
    id: source.Id,
    resolution: resolutionClass(profile.resolution),
    dolbyVision: /\b(dv|dovi|dolby vision|dolbyvision)\b/.test(videoText),
    hdr10: /\b(hdr|hdr10)\b/.test(videoText),
    atmos: audioText.includes("atmos"),
    surround:
      audio.some((stream) => (stream.Channels ?? 0) >= 6) ||
      /\b(5\.1|7\.1|dd5|ddp5|dd\+|eac3|truehd|dts)\b/.test(audioText),
    hevc: /\b(hevc|h265|h\.265|x265)\b/.test(`${videoText} ${video?.Codec ?? ""}`),
    release: releaseLabel(profile.name, profile.bitrate, profile.providerName, sources.length > 1),
    sizeGb: Math.round((profile.fileSize / 1024 ** 3) * 100) / 100,
    score: null,
    video: video ? [codecName(video), video.Height && `${video.Height}p`].filter(Boolean).join(" · ") : "",
    audio: audio[0]?.DisplayTitle || codecName(audio[0]),
    ...(source.VelmoriaPlayedLast && { playedLast: true }),
  };
};

/** The classes begin below their own height, as pictures are cropped. An unknown picture is most often 1080p. */
const resolutionClass = (lines: number): Version["resolution"] => {
  // The profile has already allowed for wide pictures: 1920 × 800 arrives as 1080 lines, not 800.
  // Zero has to be caught before the last line, which would call it SD.
  if (lines >= 1900) return "4K";
  if (lines >= 900 || lines === 0) return "1080p";
  return lines >= 600 ? "720p" : "SD";
};

const codecName = (stream: JellyfinMediaStream | undefined) => (stream?.Codec ?? "").toUpperCase();

/**
 * The spaces between the texts keep their words apart, which the word boundaries in the patterns
 * rely on.
 */
const words = (...texts: (string | undefined)[]) =>
  texts
    .map((text) => text ?? "")
    .join(" ")
    .toLowerCase();
