/*
 * Checks the short label of a release and what a version tells of its picture, sound and size. The
 * label cases call releaseLabel directly, with a name, a bitrate and a host. The others build a
 * source from a name and streams, and so also pass through the profile that versionFromSource
 * reads.
 */
import { describe, expect, test } from "vitest";
import type { JellyfinMediaStream } from "../../jellyfin/items";
import { releaseLabel } from "./releaseLabel";
import { versionFromSource } from "./versionFromSource";

describe("a release", () => {
  // In the first row the search for a group starts at "1080p", the earliest word of picture or
  // origin. "WEB-DL" is cut out, and "-GRP" is found before the ending ".mkv". A bitrate of 0
  // leaves the rate to the name. Brackets count up to 12 characters, so "director's cut, long" is
  // passed over for "Cut".
  test.each([
    ["Film.2020.1080p.WEB-DL.x264-GRP.mkv", 8_000_000, "WEBDL · GRP · 8.0 MBPS"],
    ["Film 2020 WEB-DL 1080p-GRP", 8_460_000, "WEBDL · GRP · 8.5 MBPS"],
    ["Film WEB-DL", 0, "WEBDL"], // "DL" is no group
    ["Spider-Man (2002)", 8_000_000, "8.0 MBPS"], // nor is "Man"
    ["Spider-Man 2002 Remux DTS-HD MA 5.1-GRP", 0, "REMUX · GRP"],
    ["Film 〈 Blu-ray 〉 WEB [x265-ab1]", 0, "BLURAY · AB1"],
    ["Film 12.5 Mbps", 0, "12.5 MBPS"],
    ["Film 12.5 ᴹᵇᵖˢ", 0, "12.5 MBPS"],
    ["Film [director's cut, long] [ Cut ]", 0, "CUT"],
    ["a film of so very many words that it takes up two lines", 0, "A FILM OF SO VERY MANY WORDS THAT IT TAK"],
  ])("%s at %i", (name, bitrate, label) => {
    expect(releaseLabel(name, bitrate, "")).toBe(label);
  });

  // Both limits are 40 characters. The name with "Colored" has 41 and is dropped, which leaves the
  // rate. The last one has 37 and fits, but not with the 11 of " · 8.0 MBPS", so it stands alone.
  test.each([
    ["Director's Cut", "DIRECTOR'S CUT · 8.0 MBPS"],
    ["4K DV HDR10+ Director's Cut", "DIRECTOR'S CUT · 8.0 MBPS"],
    ["1080p", "8.0 MBPS"],
    ["Film 1080p WEB-DL", "WEBDL · 8.0 MBPS"],
    ["The Original Theatrical Cut", "THE ORIGINAL THEATRICAL CUT · 8.0 MBPS"],
    ["The Extended Cut of the Festival, Colored", "8.0 MBPS"],
    ["The Extended Cut of the Last Festival", "THE EXTENDED CUT OF THE LAST FESTIVAL"],
  ])("that is one of several goes by its name: %s", (name, label) => {
    expect(releaseLabel(name, 8_000_000, "", true)).toBe(label);
  });

  // With neither release nor rate, a host with a proper name is shown. An address, a port or a
  // name without a dot falls back to the film's name.
  test.each([
    ["media.example.org", "MEDIA.EXAMPLE.ORG"],
    ["192.168.1.20", "FILM"],
    ["localhost", "FILM"],
    ["example.org:8920", "FILM"],
  ])("from %s", (host, label) => {
    expect(releaseLabel("Film", 0, host)).toBe(label);
  });
});

const version = (Name: string, ...MediaStreams: JellyfinMediaStream[]) =>
  versionFromSource({ Id: "id", Name, MediaStreams });

// Pairs such as 1900 and 1899 hold both sides of a limit. 0 stands for an unknown height, not for
// a small picture.
test.each([
  [0, "1080p"],
  [1900, "4K"],
  [1899, "1080p"],
  [900, "1080p"],
  [899, "720p"],
  [599, "SD"],
])("%i lines count as %s", (Height, resolution) => {
  expect(version("", { Type: "Video", Height }).resolution).toBe(resolution);
});

test("the streams tell what a version offers", () => {
  const rich = version(
    "Film",
    { Type: "Video", Codec: "hevc", Height: 2160, VideoRange: "HDR", VideoRangeType: "DOVI" },
    { Type: "Audio", Codec: "truehd", DisplayTitle: "English - TrueHD Atmos", Channels: 8 },
  );
  // HDR comes from VideoRange here, as "DOVI" alone only tells of Dolby Vision.
  expect(rich).toMatchObject({
    dolbyVision: true,
    hdr10: true,
    atmos: true,
    surround: true,
    hevc: true,
    video: "HEVC · 2160p",
    audio: "English - TrueHD Atmos",
  });
  // Without a height the picture is told by its codec alone, and without a title so is the sound.
  const plain = version("Film", { Type: "Video", Codec: "h264" }, { Type: "Audio", Codec: "aac", Channels: 2 });
  expect(plain).toMatchObject({
    dolbyVision: false,
    hdr10: false,
    atmos: false,
    surround: false,
    hevc: false,
    video: "H264",
    audio: "AAC",
  });
});

test("a version without streams is known by its name", () => {
  // The flags and the size are read from the name, but the texts for video and audio come from
  // streams alone and stay empty.
  expect(version("Film 4K DV HDR10+ x265 5.1 9.87 GB")).toMatchObject({
    resolution: "4K",
    dolbyVision: true,
    hdr10: true,
    surround: true,
    hevc: true,
    sizeGb: 9.87,
    video: "",
    audio: "",
  });
});
