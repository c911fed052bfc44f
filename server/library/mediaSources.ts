/*
 * Describes the files behind an item, one media source for each of its versions. The version's
 * codec and sound pick the film that stands in for it, and that film decides the container and
 * which streams are listed. `findSource` goes the other way, from an id back to version and film,
 * and relies on `sourceId` giving the same id for the same position in `versions`.
 */
import type { MediaSourceInfo, MediaStream } from "@jellyfin/sdk/lib/generated-client/models";
import type { Version } from "../../src/source/contract/titles";
import { idOf, toTicks } from "../formats";
import { FILM_SECONDS } from "../media/filmLength";
import type { FilmName } from "../media/films";
import type { LibraryItem } from "./Library";

const SIZES = { "4K": [3840, 2160], "1080p": [1920, 1080], "720p": [1280, 720], SD: [720, 480] } as const;
const LANGUAGE_NAMES: Readonly<Record<string, string>> = { eng: "English", fra: "French", deu: "German" };
const GIGABYTE = 1024 ** 3;
/**
 * Bitrates are worked out from these lengths and not from FILM_SECONDS, which is what RunTimeTicks
 * reports. A film of 9 GB gives 9 * 1024 ** 3 * 8 / 7200, about 10.7 million bits a second.
 */
const USUAL_SECONDS = { Movie: 7200, Episode: 2700 };

/** Browsers play H.264 with stereo AAC; anything better comes in a container that they refuse. */
const isPlain = (version: Version) => !version.hevc && !version.surround;

/**
 * HEVC or surround sound leads to the mkv, whatever the item is. Of the plain versions, a film
 * gets both languages and an episode gets English alone.
 */
const filmOf = (item: LibraryItem, version: Version): FilmName =>
  !isPlain(version) ? "bilingual.mkv" : item.Type === "Movie" ? "bilingual.mp4" : "english.mp4";

const videoStream = (version: Version): MediaStream => {
  const [Width, Height] = SIZES[version.resolution];
  // Dolby Vision is tested before HDR10, because a version can have both and must then be reported
  // as DOVIWithHDR10.
  const range = version.dolbyVision
    ? ({ VideoRange: "HDR", VideoRangeType: version.hdr10 ? "DOVIWithHDR10" : "DOVI" } as const)
    : version.hdr10
      ? ({ VideoRange: "HDR", VideoRangeType: "HDR10" } as const)
      : ({ VideoRange: "SDR", VideoRangeType: "SDR" } as const);
  // The title says "Dolby Vision" with or without HDR10 beneath it; otherwise it repeats the range
  // type.
  const rangeName = version.dolbyVision ? "Dolby Vision" : range.VideoRangeType;
  return {
    Type: "Video",
    Codec: version.hevc ? "hevc" : "h264",
    Profile: version.hevc ? "Main 10" : "High",
    Level: version.hevc ? 150 : 41,
    BitDepth: version.hevc ? 10 : 8,
    PixelFormat: version.hevc ? "yuv420p10le" : "yuv420p",
    Width,
    Height,
    ...range,
    DisplayTitle: `${version.resolution} ${version.hevc ? "HEVC" : "H264"} ${rangeName}`,
    IsDefault: true,
    RealFrameRate: 24,
  };
};

const audioStream = (version: Version, language: string, isDefault: boolean): MediaStream => {
  // Atmos is tested before surround, so a version with both is listed as TrueHD with 8 channels
  // and not as EAC3 with 6.
  const format = version.atmos
    ? { Codec: "truehd", Profile: "Dolby TrueHD + Dolby Atmos", Channels: 8, title: "TrueHD + Dolby Atmos - 7.1" }
    : version.surround
      ? { Codec: "eac3", Channels: 6, title: "Dolby Digital Plus - 5.1" }
      : { Codec: "aac", Profile: "LC", Channels: 2, title: "AAC - Stereo" };
  // `title` is taken out here so that it goes into DisplayTitle and not into the stream as a field
  // of its own. The bit rate below is 192,000 for each pair of channels: 192,000 for stereo,
  // 576,000 for six and 768,000 for eight.
  const { title, ...stream } = format;
  return {
    Type: "Audio",
    ...stream,
    Language: language,
    DisplayTitle: `${LANGUAGE_NAMES[language]} - ${title}${isDefault ? " - Default" : ""}`,
    IsDefault: isDefault,
    BitRate: 192_000 * (stream.Channels / 2),
  };
};

/**
 * Text subtitles count as files beside the film, PGSSUB as a picture format within it. The three
 * flags at the end follow from that one default.
 */
const subtitleStream = (
  language: string,
  Codec: "subrip" | "ass" | "PGSSUB",
  isText = Codec !== "PGSSUB",
): MediaStream => ({
  Type: "Subtitle",
  Codec,
  Language: language,
  DisplayTitle: `${LANGUAGE_NAMES[language]} - ${Codec.toUpperCase()}`,
  IsDefault: false,
  IsForced: false,
  IsExternal: isText,
  IsTextSubtitleStream: isText,
  SupportsExternalStream: isText,
});

/** Files beside the film come first, and move the numbers of what is in it. */
const mediaStreams = (film: FilmName, version: Version): MediaStream[] =>
  [
    subtitleStream("eng", "subrip"),
    subtitleStream("fra", "ass"),
    videoStream(version),
    audioStream(version, "eng", true),
    ...(film === "english.mp4" ? [] : [audioStream(version, "fra", false)]),
    ...(film === "bilingual.mkv" ? [subtitleStream("deu", "PGSSUB")] : []),
  ].map((stream, Index) => ({ ...stream, Index }));

/**
 * Id and MediaStreams are optional in the SDK's type; here they are sure to be there, so callers
 * need no checks.
 */
type ItemSource = MediaSourceInfo & { Id: string; MediaStreams: MediaStream[] };

/** The first source carries the item's own id, the others have one of theirs. */
export const sourceId = ({ Id, versionOf = Id }: LibraryItem, version: Version, index: number) =>
  index === 0 ? versionOf : idOf(`${versionOf} ${version.id}`);

/**
 * DefaultAudioStreamIndex must agree with the order in `mediaStreams`: the two subtitle files take
 * 0 and 1, the video 2, and the English sound 3. Another stream ahead of the sound would make the
 * number point at the wrong one.
 */
const toSource = (item: LibraryItem, version: Version, index: number): ItemSource => {
  const film = filmOf(item, version);
  const container = film.split(".")[1]!;
  // Parts that do not apply are false or empty and drop out, so a 4K version with both ranges
  // starts with "4K DV HDR10" and a plain one with "1080p" alone.
  const name = [version.resolution, version.dolbyVision && "DV", version.hdr10 && "HDR10", version.release]
    .filter(Boolean)
    .join(" ");
  const Size = Math.round(version.sizeGb * GIGABYTE);
  return {
    Protocol: "File",
    Type: item.isRecorded ? "Placeholder" : "Default",
    Id: sourceId(item, version, index),
    ETag: idOf(`${item.Id} ${version.id} etag`),
    Name: name,
    Path: `/media/${item.SeriesName ?? item.Name}/${item.Name} - ${name}.${container}`,
    Container: container,
    Size,
    Bitrate: Math.round((Size * 8) / USUAL_SECONDS[item.Type === "Movie" ? "Movie" : "Episode"]),
    RunTimeTicks: toTicks(FILM_SECONDS),
    VideoType: "VideoFile",
    IsRemote: false,
    SupportsDirectPlay: true,
    SupportsDirectStream: true,
    SupportsTranscoding: true,
    MediaStreams: mediaStreams(film, version),
    DefaultAudioStreamIndex: 3,
  };
};

export const mediaSources = (item: LibraryItem) =>
  item.versions.map((version, index) => toSource(item, version, index));

/** The version and the source of this id, or the item's own when none is named. */
export const findSource = (item: LibraryItem, id = item.Id) => {
  // An id that fits no version gives -1, and reading the array there gives undefined, so the
  // result is undefined and not an error.
  const index = item.versions.findIndex((version, position) => sourceId(item, version, position) === id);
  const version = item.versions[index];
  return version && { film: filmOf(item, version), source: toSource(item, version, index) };
};
