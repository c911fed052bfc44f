/*
 * Feeds small hand-made sessions through `mapJellyfinSessions` and checks order, titles, progress,
 * pictures and conversion reasons. Most cases go through `playing`, which looks at what a single
 * session plays.
 */
import { expect, test } from "vitest";
import type { JellyfinSession } from "../../../jellyfin/replies";
import { mapJellyfinSessions } from "./mapJellyfinSessions";

/**
 * Has a user by default, because sessions without one are filtered out before anything else is
 * mapped.
 */
const session = (Id: string, more: Partial<JellyfinSession> = {}): JellyfinSession => ({
  Id,
  UserName: "Ana",
  ...more,
});

/**
 * Gives `undefined` when the session plays nothing, as the mapping then leaves the field out.
 */
const playing = (more: Partial<JellyfinSession>) => mapJellyfinSessions([session("a", more)])[0]?.playing;

test("viewers come first, each group by its last activity, and devices without a user not at all", () => {
  const film = { Id: "f", Name: "Film" };
  // The expected order is the reverse of this one, so it can't come out right without sorting.
  // "active" has the latest date of all and still stands behind both viewers; "idle" has no date,
  // which counts as an empty text and comes last.
  const mapped = mapJellyfinSessions([
    session("idle"),
    session("active", { LastActivityDate: "2027-01-02T10:00:00.0000000Z" }),
    session("early", { NowPlayingItem: film, LastActivityDate: "2027-01-01T09:00:00.0000000Z" }),
    session("late", { NowPlayingItem: film, LastActivityDate: "2027-01-01T10:00:00.0000000Z" }),
    session("nobody", { UserName: undefined }),
  ]);
  expect(mapped.map(({ id }) => id)).toEqual(["late", "early", "active", "idle"]);
});

test("somebody watches a channel when what the server converts has no end", () => {
  // There is no `NowPlayingItem`, so the channel has to be inferred from the conversion alone.
  // `IsVideoDirect` makes the method "DirectStream" instead of "Transcode".
  const TranscodingInfo = { IsVideoDirect: true, Bitrate: 4_000_000 };
  expect(playing({ TranscodingInfo })).toMatchObject({ title: "Live TV", method: "DirectStream", bitrate: 4_000_000 });
  expect(playing({ TranscodingInfo: { ...TranscodingInfo, CompletionPercentage: 12.5 } })).toBeUndefined(); // a download
});

test("an episode is named by its series, with what is known of its numbers", () => {
  // `IndexNumber` is left out here; the second title shows a question mark in its place.
  const episode = { Id: "e", Name: "Low Tide", SeriesName: "Ashgrove", ParentIndexNumber: 1 };
  expect(playing({ NowPlayingItem: { ...episode, IndexNumber: 3 } })?.title).toBe("Ashgrove · S1E3 · Low Tide");
  expect(playing({ NowPlayingItem: episode })?.title).toBe("Ashgrove · S1E? · Low Tide");
});

// An unknown length gives 0 instead of a division by `undefined`; 250 / 1000 is 0.25; 1200 / 1000
// would be 1.2 and is cut to 1.
test.each([
  [undefined, 500, 0],
  [1000, 250, 0.25],
  [1000, 1200, 1], // the last report may lie behind the end
])("of %s ticks, %i are %d", (RunTimeTicks, PositionTicks, progress) => {
  expect(playing({ NowPlayingItem: { Id: "f", RunTimeTicks }, PlayState: { PositionTicks } })?.progress).toBe(progress);
});

test("a song without a picture has its album's", () => {
  // Without `ImageTags` the album's id is taken.
  const song = { Id: "song", Type: "Audio", AlbumId: "album" };
  expect(playing({ NowPlayingItem: song })?.itemId).toBe("album");
  expect(playing({ NowPlayingItem: { ...song, ImageTags: { Primary: "tag" } } })?.itemId).toBe("song");
});

test("reasons for a conversion come as a list, or as one text", () => {
  const reasons = (TranscodeReasons: string | string[]) =>
    playing({ NowPlayingItem: { Id: "f" }, TranscodingInfo: { TranscodeReasons } })?.reasons;
  // Splitting at the commas gives three parts; the middle one is a single space, trimmed to
  // nothing and dropped.
  expect(reasons("VideoCodecNotSupported, ,AudioCodecNotSupported")).toEqual([
    "VideoCodecNotSupported",
    "AudioCodecNotSupported",
  ]);
  expect(reasons(["AudioCodecNotSupported"])).toEqual(["AudioCodecNotSupported"]);
});
