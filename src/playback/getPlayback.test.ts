/*
 * Runs getPlayback against a made-up server and checks what comes back: the address with its
 * query, the line that explains the way of playing, the session to report and the place to start
 * from. Most tests hand openPlayback a set of items, titles or downloads and override single
 * requests through answer; one that returns undefined leaves the request to the usual reply. Each
 * openPlayback gives an api of its own, but what lowerAuto remembers outlives it, so a test that
 * lowers Auto has to call raiseAuto before the next one runs.
 */
import { expect, test, vi } from "vitest";
import type { JellyfinMediaSource } from "../jellyfin/items";
import type { DeviceFormats, PlayingDevice } from "../platform/media/types";
import type { Playback, PlaybackOptions } from "../source/contract/playback";
import { castProfileFor } from "../source/playbackRules/castProfileFor";
import { lowerAuto, raiseAuto } from "../source/playbackRules/instances";
import { playingAsLine } from "../source/playbackRules/playingAs";
import { spokenLanguage } from "../source/playbackRules/spokenLanguage";
import { series, title } from "../source/testing/titles";
import { audio, film, openPlayback, plainBrowser, source, video } from "./testing/openPlayback";

/**
 * It says "probably" to every type, so the screen alone decides about HDR: the same HEVC is kept
 * with true and transcoded with false.
 */
const browser = (hdrScreen: boolean): PlayingDevice => ({
  kind: "browser",
  media: { canPlayType: () => "probably", hdrScreen },
  distrustsAudio: false,
});
const formats: DeviceFormats = {
  mp4: true,
  mkv: true,
  ts: false,
  h264: true,
  hevc: true,
  hevcMain10: true,
  ac3: true,
  eac3: false,
};
const tv: PlayingDevice = { kind: "formats", formats };
const phone: PlayingDevice = { kind: "native" };
/**
 * It has the same formats as the TV and differs only in unasked. That shows once a file is
 * refused: the TV still gets the file directly, while the iPhone gets a transcode.
 */
const iPhone: PlayingDevice = { kind: "formats", formats, unasked: true };

const hevc = { ...video, Codec: "hevc", Profile: "Main 10", BitDepth: 10, VideoRange: "HDR", VideoRangeType: "HDR10" };
const french = { ...audio, Index: 2, Language: "fre", IsDefault: false };
/**
 * A subtitle made of pictures. It can't be handed over as text, so a receiver gets it drawn into
 * the video, and the player's list of subtitles leaves it out.
 */
const pictures = { Type: "Subtitle", Index: 5, Codec: "PGSSUB", Language: "eng" };

const withVideo = (stream: object, changes = {}) => source({ MediaStreams: [stream, audio], ...changes });
const withAudio = (...streams: object[]) => source({ MediaStreams: [video, ...streams] });

/**
 * Opens a new api for each call, with the source as the only version of the film. The query
 * becomes a plain object, so that a test can name just the parameters it cares about.
 */
const play = async (played: JellyfinMediaSource, device: PlayingDevice, options: PlaybackOptions = {}) => {
  const { api } = openPlayback({ items: [film(played)], device });
  const playback = await api.getPlayback("film", options);
  const { pathname, searchParams } = new URL(playback.url);
  return { playback, path: pathname, query: Object.fromEntries(searchParams) };
};

/**
 * A remux lists several codecs, so the source's own can be among them and its picture be copied.
 * An encode names H.264 alone and also forbids copying, as a 10-bit H.264 source would otherwise
 * match the codec and come through unchanged.
 */
const REMUX = { VideoCodec: "av1,hevc,h264,vp9", SegmentContainer: "mp4" };
const ENCODE = { VideoCodec: "h264", AllowVideoStreamCopy: "false" };

// Each row gives a source, a device, the options, the line to be shown and the parameters that the
// address must hold at least. What was refused matters together with who refused it: "file"
// changes the outcome for the phone and the iPhone, not for the TV or the browser; "media" has
// picture and sound both converted; "jumps" asks for no more than a remux. A cap counts only below
// the source's own rate, so 4 becomes a VideoBitrate of 4000000 while 10 leaves the film direct.
test.each<[string, JellyfinMediaSource, PlayingDevice, PlaybackOptions, string, Record<string, string>]>([
  ["an MP4", source(), plainBrowser, {}, "Direct play", { Static: "true" }],
  ["an MKV", source({ Container: "mkv" }), plainBrowser, {}, "Remux: container (MKV)", REMUX],
  [
    "an MKV with a name that speaks of MP4",
    source({ Container: "mkv", Name: "Film (from mp4)" }),
    plainBrowser,
    {},
    "Remux: container (MKV)",
    REMUX,
  ],
  ["an MKV on a TV", source({ Container: "mkv" }), tv, {}, "Direct play", {}],
  ["an MKV on Android", withVideo(hevc, { Container: "mkv" }), phone, {}, "Direct play", {}],
  [
    "HEVC that the browser doesn't know",
    withVideo(hevc),
    plainBrowser,
    {},
    "Transcode: video codec (HEVC), 10-bit video, HDR",
    ENCODE,
  ],
  ["HEVC that the browser plays", withVideo(hevc), browser(true), {}, "Remux: HEVC kept as it is", REMUX],
  [
    "HDR on a screen without",
    withVideo(hevc),
    browser(false),
    {},
    "Transcode: video codec (HEVC), 10-bit video, HDR",
    ENCODE,
  ],
  ["H.264 of 10 bits", withVideo({ ...video, BitDepth: 10 }), browser(true), {}, "Transcode: 10-bit video", ENCODE],
  ["HEVC on a TV", withVideo(hevc), tv, {}, "Direct play", {}],
  [
    "Dolby Vision without another picture, on a TV",
    withVideo({ ...hevc, VideoRangeType: "DOVI" }),
    tv,
    {},
    "Transcode: HDR",
    ENCODE,
  ],
  ["DTS", withAudio({ ...audio, Codec: "dts" }), plainBrowser, {}, "Remux: audio (DTS)", REMUX],
  ["AC-3 on a TV that decodes it", withAudio({ ...audio, Codec: "ac3" }), tv, {}, "Direct play", {}],
  ["E-AC-3 on a TV that doesn't", withAudio({ ...audio, Codec: "eac3" }), tv, {}, "Remux: audio (EAC3)", REMUX],
  [
    "AAC where it is distrusted",
    source(),
    { kind: "browser", media: {}, distrustsAudio: true },
    {},
    "Remux: audio (AAC)",
    REMUX,
  ],
  [
    "another audio track",
    withAudio(audio, french),
    plainBrowser,
    { audioTrackId: "2" },
    "Remux: another audio track",
    { ...REMUX, AudioStreamIndex: "2" },
  ],
  [
    "another audio track on a phone",
    withAudio(audio, french),
    phone,
    { audioTrackId: "2" },
    "Remux: another audio track",
    { VideoCodec: "hevc,h264", SegmentContainer: "ts" },
  ],
  [
    "an MKV that a phone has refused",
    source({ Container: "mkv" }),
    phone,
    { refused: "file" },
    "Remux: container (MKV), audio (AAC)",
    { VideoCodec: "hevc,h264", SegmentContainer: "ts" },
  ],
  [
    "HEVC that a phone has refused",
    withVideo(hevc),
    phone,
    { refused: "file" },
    "Transcode: video codec (HEVC), 10-bit video, HDR, audio (AAC)",
    ENCODE,
  ],
  [
    "HEVC that an iPhone has refused",
    withVideo(hevc),
    iPhone,
    { refused: "file" },
    "Transcode: video codec (HEVC), 10-bit video, HDR, audio (AAC)",
    ENCODE,
  ],
  ["a file that a TV couldn't load", withVideo(hevc), tv, { refused: "file" }, "Direct play", {}],
  ["a file that a browser couldn't load", source(), plainBrowser, { refused: "file" }, "Direct play", {}],
  [
    "a film that a browser couldn't decode",
    source({ TranscodingUrl: "/videos/film/master.m3u8", TranscodingSubProtocol: "hls" }),
    plainBrowser,
    { refused: "media" },
    "Transcode: didn't play as it is",
    { ...ENCODE, AllowAudioStreamCopy: "false" },
  ],
  [
    "a film that a browser couldn't jump in",
    source(),
    plainBrowser,
    { refused: "jumps" },
    "Remux: didn't play as it is",
    REMUX,
  ],
  ["a cap below the source", source(), phone, { quality: "4" }, "Transcode: 4 Mbps cap", { VideoBitrate: "4000000" }],
  ["a cap above the source", source(), phone, { quality: "10" }, "Direct play", {}],
  ["silence", withAudio(), plainBrowser, {}, "Direct play", {}],
])("%s", async (_, played, device, options, line, expected) => {
  const { playback, path, query } = await play(played, device, options);
  // A remux counts as a transcode here: whatever isn't direct goes through the HLS address and is
  // reported to the server as "Transcode", even where the picture is copied.
  const isDirect = line === "Direct play";
  expect(playingAsLine(playback.playingAs!)).toBe(line);
  expect(path).toBe(isDirect ? "/Videos/film/stream" : "/Videos/film/master.m3u8");
  expect(query).toMatchObject({ MediaSourceId: "film", PlaySessionId: "play", ...expected });
  expect(playback).toMatchObject({
    kind: isDirect ? "direct" : "hls",
    session: { playMethod: isDirect ? "DirectPlay" : "Transcode", playSessionId: "play" },
  });
});

test.each([
  ["outside the hours of its account", /PlaybackInfo/, 403, "403"],
  ["while the server has a problem", /./, 500, "500"],
  ["once it was deleted", /./, 404, "any more"],
])("a film that can't be had %s says so", async (_, refused, status, said) => {
  // The answer reads this flag at each request, so the server can change its mind midway. For 403
  // and 404 the film is played once before, which proves that the failure is noticed by an api
  // that has already had good answers; for 500 the first request fails already.
  let isRefused = false;
  const answer = ({ line }: { line: string }) =>
    isRefused && refused.test(line) ? new Response("", { status }) : undefined;
  const { api } = openPlayback({ answer });
  if (status !== 500) await api.getPlayback("film");
  isRefused = true;
  await expect(api.getPlayback("film")).rejects.toThrow(said);
});

test("once more has come too slowly, Auto asks for less, and only where that helps", async () => {
  // Auto is lowered for all plays that follow, although each has its own api. A source of 16 Mbps
  // is then converted to 3, but one of 2 Mbps already lies below that and stays direct. So does a
  // source that may not be converted, and one for which the original quality was chosen.
  lowerAuto(0.25, 16);
  const lineFor = async (played: JellyfinMediaSource, options?: PlaybackOptions) =>
    playingAsLine((await play(played, plainBrowser, options)).playback.playingAs!);
  const lowered = "Transcode: 3 Mbps, as more came too slowly";
  expect(await lineFor(source({ Bitrate: 16_000_000 }))).toBe(lowered);
  expect(await lineFor(source({ Bitrate: 2_000_000 }))).toBe("Direct play");
  expect(await lineFor(source({ Bitrate: 16_000_000, SupportsTranscoding: false }))).toBe("Direct play");
  expect(await lineFor(source({ Bitrate: 16_000_000 }), { quality: "original" })).toBe("Direct play");
  raiseAuto();
  expect(await lineFor(source({ Bitrate: 16_000_000 }))).toBe("Direct play");
});

test("an account that may not convert has the film as it is, whatever is chosen, and nobody tries for less", async () => {
  const only = source({ Bitrate: 16_000_000, SupportsTranscoding: false });
  for (const quality of ["auto", "2"] as const) {
    const { playback } = await play(only, plainBrowser, { quality });
    // Without a rate in the playback there is nothing to lower Auto by. The same film gets 16 from
    // its bitrate of 16000000 as soon as the server may convert it, as the last line shows.
    expect([playingAsLine(playback.playingAs!), playback.mbps]).toEqual(["Direct play", undefined]);
  }
  expect((await play(source({ Bitrate: 16_000_000 }), plainBrowser)).playback.mbps).toBe(16);
});

test("a server that converts too slowly is asked for a small picture, once, and for files as they are", async () => {
  // Without a measured share, lowering works once: the second call returns false because nothing
  // is left to change.
  expect([lowerAuto(undefined, 20), lowerAuto(undefined, 20)]).toEqual([true, false]);
  const { query } = await play(withVideo({ ...hevc, Width: 1920, Height: 1080 }), plainBrowser);
  const { playback } = await play(source({ Bitrate: 16_000_000 }), plainBrowser);
  // Both plays have to come before this, since they depend on the lowered state, and the
  // expectations below come after it, so that a failure there doesn't leave Auto lowered for the
  // tests that follow.
  raiseAuto();
  // HEVC has to be encoded for this browser anyway, so it is asked for at 960 instead of 1920
  // wide. The film of 16 Mbps needs no encoding and stays direct, unlike after the slow connection
  // above, where the same rate led to a transcode.
  expect(query).toMatchObject({ VideoBitrate: "3000000", MaxWidth: "960" });
  expect(playback.kind).toBe("direct");
});

test("a film in several files goes on from one to the next", async () => {
  // Only the first item states a PartCount, and the server's list of parts holds just the other
  // two. Even so cd2 has to lead on to cd3, and the last part to nothing.
  const items = [{ ...film(source()), PartCount: 3 }, ...["cd2", "cd3"].map((Id) => ({ ...film(source({ Id })), Id }))];
  const { api } = openPlayback({
    items,
    titles: ["film", "cd2", "cd3"].map((id) => title(id)),
    answer: ({ url }) => (url.includes("/AdditionalParts") ? { Items: items.slice(1) } : undefined),
  });
  const next: (string | undefined)[] = [];
  for (const id of ["film", "cd2", "cd3"]) next.push((await api.getPlayback(id)).nextPart);
  expect(next).toEqual(["cd2", "cd3", undefined]);
});

/**
 * Made is a parameter that only this address carries. Finding it in the query proves that the
 * server's address was used, and its absence that a new one was built.
 */
const ready = { TranscodingUrl: "/videos/film/master.m3u8?SegmentContainer=mp4&Made=server" };

test.each<[string, PlayingDevice, PlaybackOptions, Record<string, string>]>([
  ["is taken", plainBrowser, {}, { Made: "server", SegmentContainer: "mp4" }],
  ["comes in the segments that a phone takes", phone, {}, { Made: "server", SegmentContainer: "ts" }],
  ["has the wrong audio for another track", phone, { audioTrackId: "2" }, { AudioStreamIndex: "2" }],
  ["knows of no cap", phone, { quality: "4" }, { VideoBitrate: "4000000" }],
  ["isn't made for a receiver", phone, { cast: castProfileFor("") }, { Static: "true" }],
])("an address that the server offers %s", async (_, device, options, expected) => {
  // The French track is there for the row that asks for track 2: the offered address was made for
  // the default audio and can't serve it. A cap, too, leads to a new address, and the receiver
  // gets the file itself.
  const { query } = await play(source({ ...ready, MediaStreams: [video, audio, french] }), device, options);
  expect(query).toMatchObject(expected);
  expect("Made" in query).toBe("Made" in expected);
});

test.each([
  [{ ...pictures, Codec: "subrip" }, "Direct play", "5"],
  [pictures, "Transcode", undefined],
])("a receiver gets its subtitles with the stream: %o", async (subtitle, line, castTextTrackId) => {
  // No subtitle is chosen in the options, so the English one is picked for the Japanese sound. As
  // text it travels beside a direct stream under its id "5". As pictures it has to be burned in,
  // which forces a transcode although nothing else about the film needs one, and then there is no
  // track to name.
  const japanese = { ...audio, Language: "jpn" };
  const played = source({ MediaStreams: [video, japanese, subtitle] });
  const { playback, query } = await play(played, phone, { cast: castProfileFor("") });
  expect(playingAsLine(playback.playingAs!)).toBe(line);
  expect(playback.castTextTrackId).toBe(castTextTrackId);
  expect(query.SubtitleMethod).toBe(castTextTrackId ? undefined : "Encode");
});

test("a receiver for 1080p gets a smaller picture", async () => {
  // The codec is one that the receiver plays, so size alone asks for the transcode. The 3840 by
  // 2160 picture is bounded at 1920 by 1080, which keeps its shape.
  const wide = withVideo({ ...video, Width: 3840, Height: 2160 });
  const { playback, query } = await play(wide, phone, { cast: castProfileFor("Chromecast Ultra") });
  expect(playback.playingAs?.method).toBe("transcode");
  expect(query).toMatchObject({ MaxWidth: "1920", MaxHeight: "1080" });
});

test("a film that was seen to its end on another device begins anew, whatever its page still says", async () => {
  // The title still says 3000 seconds while the server's item says position 0. The item wins, so
  // its 0 has to count as an answer and not as a missing value that the title may fill in.
  const progress = { positionSec: 3000, durationSec: 6000, label: "" };
  const { api } = openPlayback({
    items: [{ ...film(source()), RunTimeTicks: 6e10, UserData: { PlaybackPositionTicks: 0, Played: true } }],
    titles: [title("film", { progress })],
  });
  expect((await api.getPlayback("film")).startSec).toBe(0);
});

test("a film comes with all that the player shows of it", async () => {
  const subtitle = { Type: "Subtitle", Index: 4, Codec: "subrip", Language: "eng", IsForced: true };
  const commentary = { ...french, DisplayTitle: "Commentary", Channels: 6 };
  const played = source({
    MediaStreams: [video, { ...audio, DisplayTitle: "English" }, commentary, subtitle, pictures],
  });
  // Ticks are ten millionths of a second: 6e10 makes a film of 6000 seconds, and 3e10 a start at
  // 3000.
  const { api } = openPlayback({
    items: [{ ...film(played), RunTimeTicks: 6e10, UserData: { PlaybackPositionTicks: 3e10 } }],
    titles: [title("film", { backdrop: "backdrop.jpg", anime: false })],
    gates: { progressiveSubtitles: true },
    locks: { playback: true, streamingQualityDefault: "10" },
  });
  const media = { itemId: "film", mediaSourceId: "film" };
  // Unlike toMatchObject, this compares the whole playback, so a new field with a value has to be
  // added here too. The quality "10" comes from the locked default, and otherSubtitles is true on
  // account of the picture subtitle, which is missing from the list below.
  expect(await api.getPlayback("film")).toEqual<Partial<Playback>>({
    url: expect.any(String),
    kind: "direct",
    poster: "backdrop.jpg",
    startSec: 3000,
    versionId: "film",
    label: "1080P · ENGLISH · DIRECT PLAY",
    playingAs: { method: "direct", reasons: [] },
    refusal: "The file can't be played. It may be missing on the server, or damaged.",
    otherSubtitles: true,
    quality: "10",
    qualityLocked: true,
    audioTrackId: "1",
    audioTracks: [
      { id: "1", label: "English", detail: "AAC", language: "eng" },
      { id: "2", label: "Commentary", detail: "AAC · 6CH", language: "fre" },
    ],
    subtitles: [
      {
        id: "4",
        label: "eng",
        language: "eng",
        detail: "SUBRIP · FORCED",
        isForced: true,
        isDefault: false,
        isAside: false,
        url: "https://media.test/Videos/film/film/Subtitles/4/Stream.vtt?MediaSourceId=film&CopyTimestamps=true&ApiKey=secret-token",
      },
    ],
    subtitleService: media,
    anime: false,
    media,
    session: { ...media, audioIndex: 1, playMethod: "DirectPlay", playSessionId: "play", titleId: "film" },
  });
});

/**
 * Holds just an id and a name. The cast hides from the type checker that the other fields are
 * absent, so a test whose code reads more of them has to add them itself.
 */
const episode = (id: string) => ({ id, name: id }) as NonNullable<ReturnType<typeof title>["nextEpisode"]>;

test("a series that has no episodes yet says so", async () => {
  const { api } = openPlayback({
    titles: [series("show")],
    // The question mark limits this to the listing of items; a request for a single item has a
    // slash there and gets the usual reply.
    answer: ({ line }) => (line.startsWith("GET /Users/ana/Items?") ? { Items: [] } : undefined),
  });
  await expect(api.getPlayback("show")).rejects.toThrow("It has no episodes yet.");
});

test("a series goes on with its next episode, in Japanese if it is anime", async () => {
  const japanese = { ...french, Language: "jpn" };
  // The genre stands on the series and not on the episode, so it has to be looked up there before
  // the Japanese track can win over the first one.
  const { api } = openPlayback({
    items: [
      { Id: "show", Type: "Series", Genres: ["Anime"] },
      { Id: "e2", Type: "Episode", MediaSources: [source({ Id: "e2", MediaStreams: [video, audio, japanese] })] },
    ],
    titles: [series("show", { nextEpisode: episode("e2") })],
  });
  const playback = await api.getPlayback("show");
  // The server hears of the episode as the item that plays, while titleId keeps the series it was
  // opened from.
  expect(playback).toMatchObject({
    anime: true,
    audioTrackId: "2",
    session: { itemId: "e2", titleId: "show", episodeId: "e2" },
  });
  expect(playback.poster).toContain("/Items/e2/Images/Primary?maxWidth=1280");
});

test.each([
  ["a film", "film", undefined],
  ["a series", "show", "film"],
  ["an episode whose series is opened in another library", "film", "film"],
  ["an episode that is played from another library", "copy", "film"],
])("what lies in the anime library is heard in Japanese, whatever its own genres say: %s", async (_, id, episodeId) => {
  // The id "film" stands for the film itself and, where a row gives an episodeId, for an episode
  // of the show. Both titles say anime: false, so the library is the only source for a true. It
  // may hold the film, the series, the episode or the episode's other id "copy", and each of them
  // has to be enough.
  const episodes = [{ ...episode("film"), otherIds: ["copy"] }];
  const show = series("show", { anime: false, seasons: [{ id: "s1", number: 1, name: "", image: "", episodes }] });
  const { api, context } = openPlayback({
    items: [film(source({}, { ...french, Language: "jpn" }))],
    titles: [title("film", { anime: false }), show],
    animeIds: [id],
  });
  context.titles.set("show", show);
  const playback = await api.getPlayback(episodeId ? "show" : "film", { episodeId });
  expect(playback).toMatchObject({ anime: true, audioTrackId: "2" });
});

test.each([
  ["e1", 3000],
  ["e2", undefined], // the progress is of another episode
])("while the item of %s can't be read, its title tells where to go on: %s", async (episodeId, startSec) => {
  const { api } = openPlayback({
    items: [{ Id: episodeId, MediaSources: [source()] }],
    titles: [
      series("show", { anime: false, progress: { positionSec: 3000, durationSec: 6000, label: "", episodeId: "e1" } }),
    ],
    // Each read below /Users fails, the item's own included, so the title's progress is all that
    // is left. It belongs to e1; for e2 the start stays undefined instead of borrowing the 3000
    // seconds.
    answer: ({ line }) => (line.startsWith("GET /Users") ? new Response("", { status: 500 }) : undefined),
  });
  expect((await api.getPlayback("show", { episodeId })).startSec).toBe(startSec);
});

test("one look answers where to go on and which versions there are, beside what the server says of them", async () => {
  const { api, lines } = openPlayback({ titles: [title("film", { anime: false })] });
  await api.getPlayback("film");
  // Pins the number of requests as well as their order, with the queries cut off. Another request
  // on the way to a playback, or one moved, fails here even if the film plays just the same.
  expect(lines().map((line) => line.split("?")[0])).toEqual([
    "GET /Users/ana/Items",
    "GET /Users/ana/Items/film",
    "POST /Items/film/PlaybackInfo",
    "POST /Items/film/PlaybackInfo",
    "GET /Items/film/Ancestors",
  ]);
});

test("the server opens nothing for a playback that is only asked for ahead", async () => {
  const { api, sent } = openPlayback({ items: [film(source({ RequiresOpening: true }))] });
  // Counts over all requests so far. Preparing has to fail with a count of 0, and the real
  // playback then brings it to exactly 1.
  const opens = () => sent.filter(({ line }) => line.includes("AutoOpenLiveStream=true")).length;
  await expect(api.preparePlayback("film")).rejects.toThrow("opens");
  expect(opens()).toBe(0);
  await api.getPlayback("film");
  expect(opens()).toBe(1);
});

test("a chosen version plays, and the best one when the choice is gone", async () => {
  const small = source({ Id: "small", MediaStreams: [{ ...video, Height: 480 }, audio] });
  // The small version is listed first on purpose: with no choice, or one that no longer exists,
  // the taller picture has to win and not the first in the list.
  const { api } = openPlayback({ items: [film(small, source())] });
  expect((await api.getPlayback("film")).versionId).toBe("film");
  expect((await api.getPlayback("film", { versionId: "small" })).versionId).toBe("small");
  expect((await api.getPlayback("film", { versionId: "gone" })).versionId).toBe("film");
});

test("a film goes on in the version that was played last, unless another is chosen, and the server hears of the film", async () => {
  const small = source({ Id: "small", MediaStreams: [{ ...video, Height: 480 }, audio] });
  // 30000000000 ticks are 3000 seconds, half of the film. Only the small version has this
  // progress, so it is the one to go on in. The session still names "film" as the item and gives
  // the version as its media source. Choosing the other version keeps the place.
  const half = { PlaybackPositionTicks: 30_000_000_000, LastPlayedDate: "2026-01-01T20:00:00Z" };
  const { api } = openPlayback({
    items: [{ ...film(source(), small), RunTimeTicks: 60_000_000_000 }],
    answer: ({ line }) => (line.startsWith("GET /UserItems/small/") ? half : undefined),
  });
  expect(await api.getPlayback("film")).toMatchObject({
    versionId: "small",
    startSec: 3000,
    session: { itemId: "film", mediaSourceId: "small" },
  });
  expect(await api.getPlayback("film", { versionId: "film" })).toMatchObject({ versionId: "film", startSec: 3000 });
});

test.each<[string, Partial<JellyfinMediaSource>, string | undefined]>([
  ["plays what needs no converting, whatever quality was chosen", {}, undefined],
  ["is told before anything is tried", { Container: "mkv" }, "your account may not have it converted"],
])("an account without any right to convert %s", async (_, changes, refusal) => {
  // With both ways closed, even a repacked MKV is out of reach, so the call fails before there is
  // an address. The MP4 plays directly, and the chosen 4 Mbps are passed over because no cap can
  // be met without converting.
  const denied = { SupportsTranscoding: false, SupportsDirectStream: false };
  const { api } = openPlayback({ items: [film(source({ ...denied, ...changes }))] });
  const playback = api.getPlayback("film", { quality: "4" });
  await (refusal ? expect(playback).rejects.toThrow(refusal) : expect(playback).resolves.toHaveProperty("url"));
});

test.each([
  ["the account's, whose server may convert it all the same", { SupportsTranscoding: false }, "your account may not"],
  ["the server's", {}, "The server couldn't convert this version."],
])("a stream that has to be converted comes with the reason for a failure: %s", async (_, changes, reason) => {
  // Here SupportsTranscoding alone is false, so the stream is still tried, in contrast to the test
  // above. The playback carries the text to be shown should it fail.
  const { playback } = await play(withVideo(hevc, changes), plainBrowser);
  expect(playback.refusal).toContain(reason);
});

test("a browser without H.264 hears so at once, and plays what it has another decoder for", async () => {
  // An empty string is how canPlayType says no. The refusal covers H.264 alone, so the HEVC film
  // can still be played as it is, given the HDR screen.
  const canPlayType = (type: string) => (type.includes("avc1") ? "" : "probably");
  const device: PlayingDevice = { kind: "browser", media: { canPlayType, hdrScreen: true }, distrustsAudio: false };
  const { api } = openPlayback({ device });
  await expect(api.getPlayback("film")).rejects.toThrow("lacks H.264");
  const { playback } = await play(withVideo(hevc), device);
  expect(playback.url).toBeTruthy();
});

test("an account that may play nothing hears that", async () => {
  const { api } = openPlayback({ items: [{ ...film(source()), PlayAccess: "None" }] });
  await expect(api.getPlayback("film")).rejects.toThrow("not play anything");
});

test("a file that was replaced on the server plays in the place of the one that was listed", async () => {
  const items = [film(source({ Id: "old" }))];
  const { api } = openPlayback({ items });
  expect((await api.getPlayback("film")).versionId).toBe("old");
  // The made-up server reads this same array at each request, so swapping the entry replaces the
  // file for an api that has already listed the old one. Its id is then unknown, and the new file
  // takes its place.
  items[0] = film(source({ Id: "new" }));
  expect(await api.getPlayback("film", { versionId: "old" })).toMatchObject({
    versionId: "new",
    session: { mediaSourceId: "new" },
  });
  expect((await api.getVersions("film")).map(({ id }) => id)).toEqual(["new"]);
});

test("every language is offered, and before the subtitles that describe noises, too", async () => {
  // The indexes run from 2 to 31, and the first subtitle is the one that describes noises. It
  // moves behind the others, so the list begins with "3" and ends with "2", and none of the 30 is
  // dropped.
  const subtitles = Array.from({ length: 30 }, (_, index) => ({
    Type: "Subtitle",
    Index: index + 2,
    Codec: "subrip",
    IsHearingImpaired: index === 0,
  }));
  const { api } = openPlayback({ items: [film(source({}, ...subtitles))] });
  const ids = (await api.getPlayback("film")).subtitles.map(({ id }) => id);
  expect([ids.length, ids[0], ids.at(-1)]).toEqual([30, "3", "2"]);
});

test("a film plays without the subtitles, settings and playback information that fail", async () => {
  const subtitles = [3, 4].map((Index) => ({ Type: "Subtitle", Index, Codec: "srt" }));
  const { api, context, client } = openPlayback({
    items: [film(source({}, ...subtitles))],
    answer: ({ line }) => (line.includes("PlaybackInfo") ? new Response("", { status: 500 }) : undefined),
  });
  const away = () => Promise.reject(new Error("away"));
  Object.assign(context.source, { getSettings: away, getLocks: away });
  // The original has to be kept before it is replaced, since the new function hands every other
  // target on to it. Only subtitle 3 fails, and it alone goes missing from the result.
  const ticket = client.createMediaTicket;
  client.createMediaTicket = async (target) => {
    if (target.kind === "subtitle" && target.subtitleStreamIndex === 3) throw new Error("no ticket");
    return ticket(target);
  };
  const playback = await api.getPlayback("film");
  expect(playback).toMatchObject({ kind: "direct", subtitles: [{ id: "4" }] });
});

test("a finished download plays without a word to the server, unless another version or a receiver is chosen", async () => {
  const record = { id: "d1", quality: "Original", mediaSourceId: "film" };
  // Asked without a download id it falls back to "d1", the finished one; any other id has no file
  // and gives null.
  const offlineFor = vi.fn(async (_itemId: string, downloadId = "d1") =>
    downloadId === "d1" ? { url: "file:///film.mp4", record, tracks: [] } : null,
  );
  const { api, sent } = openPlayback({ downloads: { offlineFor } });
  expect(await api.getPlayback("film")).toMatchObject({
    url: "file:///film.mp4",
    label: "DOWNLOADED · ORIGINAL · OFFLINE",
    session: { itemId: "film", playMethod: "DirectPlay", offline: true },
  });
  expect((await api.getPlayback("film", { versionId: "offline:d1" })).session?.offline).toBe(true);
  // Has to stand before the loop, whose three choices do go to the server: a version of its own, a
  // download that is gone, and a receiver.
  expect(sent).toEqual([]);
  for (const options of [{ versionId: "film" }, { versionId: "offline:gone" }, { cast: castProfileFor("") }]) {
    expect((await api.getPlayback("film", options)).session?.offline).toBeUndefined();
  }
  // Without a connection the download plays even where the server's version was chosen.
  const offline = openPlayback({ downloads: { offlineFor }, online: false });
  expect((await offline.api.getPlayback("film", { versionId: "film" })).session?.offline).toBe(true);
});

test("what a download speaks is known, so that subtitles can be chosen by it", async () => {
  // The download brings no list of audio tracks. The language kept in its record has to make up
  // one track, or there would be nothing to choose subtitles by.
  const record = { id: "d1", quality: "Original", mediaSourceId: "film", spokenLanguage: "jpn" };
  const { api } = openPlayback({
    downloads: { offlineFor: async () => ({ url: "file:///film.mp4", record, tracks: [] }) },
  });
  const playback = await api.getPlayback("film");
  expect(spokenLanguage(playback)).toBe("jpn");
  expect(playback.audioTracks).toMatchObject([{ label: "Japanese" }]);
});

test("a download goes on where it was left without a connection, also after a restart", async () => {
  const record = { id: "d1", quality: "Original", mediaSourceId: "film" };
  const { api, pendingProgress } = openPlayback({
    titles: [title("film", { runtimeMin: 100 })],
    downloads: { offlineFor: async () => ({ url: "file:///film.mp4", record, tracks: [] }) },
    pageStorage: localStorage,
  });
  // Saved before the film is asked for: 30000000000 ticks are 3000 seconds into a film of 100
  // minutes.
  pendingProgress.save({ ItemId: "film", PositionTicks: 30_000_000_000 });
  expect((await api.getPlayback("film")).startSec).toBe(3000);
  // The storage is shared by the tests of this page, so the saved place must not stay behind for
  // another playback of "film".
  localStorage.clear();
});

test("a trailer is shown by the video service, whatever its id holds", async () => {
  const { api, sent, switchUser } = openPlayback();
  // Nobody is signed in from here on. A trailer needs no account and no request to the server,
  // whereas the film itself is refused with 401.
  switchUser(null);
  const { url, kind } = await api.getPlayback("film", { trailerId: "yt:../x?list=1" });
  expect(kind).toBe("youtube");
  // The slash, question mark and equals sign are escaped, so the id remains a single part of the
  // path and can't add a folder or a query to the address.
  expect(new URL(url).pathname).toBe("/embed/..%2Fx%3Flist%3D1");
  expect(sent).toEqual([]);
  await expect(api.getPlayback("film")).rejects.toThrow("401 Not signed in");
});
