/*
 * Covers how versions of a film are profiled, ordered and labelled, using sources that carry just
 * the fields under test. Stored sort settings are checked separately from the sorting, which takes
 * the same loose input.
 */
import { describe, expect, test } from "vitest";
import type { JellyfinMediaSource, JellyfinMediaStream } from "../../jellyfin/items";
import { describeMediaSource } from "./describeMediaSource";
import { pickPreferredMediaSource, sortMediaSources } from "./sortMediaSources";
import { buildPlaybackSourceProfile } from "./sourceProfile";
import { normalizeVersionSortOrder } from "./versionSortOrder";

const source = (Id: string, more: JellyfinMediaSource | Omit<JellyfinMediaSource, "Id"> = {}) => ({ Id, ...more });

/**
 * The audio stream comes first, so a profile that simply took the first stream would fail.
 */
const picture = (Width: number, Height: number, more: JellyfinMediaStream = {}): JellyfinMediaStream[] => [
  { Type: "Audio", Codec: "aac" },
  { Type: "Video", Width, Height, ...more },
];

describe("a profile", () => {
  test.each([
    ["a wide picture", { MediaStreams: picture(1920, 800) }, { resolution: 1080 }],
    ["a wide 4K picture", { MediaStreams: picture(3840, 1600) }, { resolution: 2160 }],
    ["a name", { Name: "Film 1080p 4.7 GB" }, { resolution: 1080, fileSize: 4.7 * 1024 ** 3 }],
    ["a name in words", { Name: "Film UHD" }, { resolution: 2160 }],
    ["a name without whole words", { Name: "Film1080px 10GBit" }, { resolution: 0, fileSize: 0 }],
    ["the stream's bitrate", { MediaStreams: picture(1, 1, { BitRate: 5 }) }, { bitrate: 5 }],
    ["a bitrate of 0, which is known", { Bitrate: 0, MediaStreams: picture(1, 1, { BitRate: 5 }) }, { bitrate: 0 }],
    ["a remote path", { Path: "HTTPS://WWW.Example.org:8920/a?b" }, { providerName: "example.org:8920" }],
    ["a local path", { Path: "/films/http://a.org" }, { providerName: "" }],
    [
      "codecs",
      { Container: "MKV", MediaStreams: picture(1, 1, { Codec: "HEVC" }) },
      { codec: "hevc / mkv", container: "mkv" },
    ],
    ["separators", { Name: " A\n|| B " }, { name: "A  ·  B" }],
    ["no name", { Name: " " }, { name: "id" }],
  ])("from %s", (_, more, profile) => {
    expect(buildPlaybackSourceProfile(source("id", more))).toMatchObject(profile);
  });
});

describe("the order of versions", () => {
  // Writes the order as one text, with switched-off keys in brackets.
  const keys = (value: unknown) =>
    normalizeVersionSortOrder(value)
      .map(({ key, enabled }) => (enabled ? key : `(${key})`))
      .join(" ");

  // Stored settings may be a plain list, JSON or missing. Repeated and unknown keys are dropped,
  // and absent ones are added in the default order. `jellyfinOrder` ends up last and enabled, even
  // when stored first or switched off.
  test.each([
    ["bitrate", "bitrate resolution fileSize providerName codec jellyfinOrder"],
    ["fileSize,fileSize,bogus", "fileSize resolution bitrate providerName codec jellyfinOrder"],
    ['["jellyfinOrder","resolution"]', "resolution bitrate fileSize providerName codec jellyfinOrder"],
    [
      '[{"key":"resolution","enabled":false},"codec",{"key":"jellyfinOrder","enabled":false}]',
      "(resolution) codec bitrate fileSize providerName jellyfinOrder",
    ],
    ['{"key":"codec"}', "resolution bitrate fileSize providerName codec jellyfinOrder"],
    [undefined, "resolution bitrate fileSize providerName codec jellyfinOrder"],
  ])("%s", (stored, order) => {
    expect(keys(stored)).toBe(order);
  });

  const order = (sources: JellyfinMediaSource[], by?: unknown) =>
    sortMediaSources(sources, by)
      .map(({ Id }) => Id)
      .join(" ");

  test("takes the best picture, then the highest bitrate, and unknown pictures last", () => {
    // A bitrate of 99 doesn't help an unknown picture, and the 4K version wins with no bitrate at
    // all, because the resolution is compared first.
    const sources = [
      source("unknown", { Bitrate: 99 }),
      source("hd", { Name: "1080p", Bitrate: 5 }),
      source("hd-better", { Name: "1080p", Bitrate: 8 }),
      source("uhd", { Name: "4K" }),
    ];
    expect(order(sources)).toBe("uhd hd-better hd unknown");
    expect(pickPreferredMediaSource(sources)?.Id).toBe("uhd");
    expect(pickPreferredMediaSource([])).toBeNull();
  });

  test("counts within texts, and puts empty ones last", () => {
    // Numbers within a text compare as numbers, so 9 precedes 10. Case is ignored, which makes the
    // two nines equal and leaves them in the order given.
    const sources = [
      source("none"),
      source("ten", { Container: "codec10" }),
      source("nine", { Container: "CODEC9" }),
      source("nine-again", { Container: "codec9" }),
    ];
    expect(order(sources, "codec")).toBe("nine nine-again ten none");
  });

  test("is the server's when all else is off", () => {
    // The lesser picture stays first because it was listed first.
    const off = ["resolution", "bitrate", "fileSize", "providerName", "codec"].map((key) => ({ key, enabled: false }));
    expect(order([source("hd", { Name: "1080p" }), source("uhd", { Name: "4K" })], off)).toBe("hd uhd");
  });
});

describe("a label", () => {
  const GB = 1024 ** 3;

  // A size of one byte is lifted to 1 MB instead of rounding to 0. A name of 88 characters just
  // fits; the last has 89, is cut to 85 and loses its trailing space before the dots.
  test.each([
    [
      { Name: "Film 2160p", Container: "mkv", Bitrate: 25_000_000, Size: 18 * GB, MediaStreams: picture(3840, 2160) },
      "Film 2160p · 2160p · MKV · 25 Mbps · 18 GB",
    ],
    [{ Name: "Film 1080p 4.7 GB" }, "Film 1080p 4.7 GB · 1080p · 4.7 GB"],
    [{ Size: 2 * GB }, "2 GB"],
    [{ Size: 700 * 1024 ** 2 }, "700 MB"],
    [{ Size: 1 }, "1 MB"],
    [{}, "id"],
    [{ Name: "x".repeat(88) }, "x".repeat(88)],
    [{ Name: `${"x".repeat(84)} yyyy` }, `${"x".repeat(84)}...`],
  ])("%j reads %s", (more, label) => {
    expect(describeMediaSource(source("id", more))).toBe(label);
  });
});
