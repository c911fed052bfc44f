import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { JellyfinItem } from "../../jellyfin/items";
import { episodeCode } from "../../lib/episodeCode";
import { title } from "../../source/testing/titles";
import { episode, film, halfWatched, namedPictures, season, show } from "../testing/items";
import { mapEpisode, mapEpisodeDetails } from "./mapEpisode";
import { mapReview } from "./mapReview";
import { mapSeason } from "./mapSeason";
import { mapTitle } from "./mapTitle";
import { releaseTime } from "./release";
import { seriesFromEpisode } from "./seriesFromEpisode";
import { youtubeTrailers } from "./youtubeTrailers";

// Noon UTC on 15 June 2025 is "now" for each test. Only `Date` is faked, so real timers keep
// running; the dates in the tests below are chosen around this day.
beforeEach(() => vi.useFakeTimers({ now: Date.parse("2025-06-15T12:00:00Z"), toFake: ["Date"] }));
afterEach(() => vi.useRealTimers());

/**
 * Maps a film called "id" with the given fields laid over it. Tests that need a series or an
 * episode call their mapper directly.
 */
const mapped = (item: Partial<JellyfinItem>) => mapTitle(film("id", item), namedPictures);

describe("a title", () => {
  // The undefined name overrides the one that the film builder gives. All three pictures come down
  // to the poster, still at its width of 400, because no backdrop or thumb was found.
  test("of which nothing is known holds no more than it must", () => {
    expect(mapped({ Name: undefined })).toEqual({
      ...title("id", { name: "" }),
      poster: "primary of id, 400",
      backdrop: "primary of id, 400",
      thumb: "primary of id, 400",
    });
  });

  test("holds what the server tells", () => {
    // `UserData` is spread in again after `halfWatched`, as the plain object would otherwise
    // replace the half-watched position and lose the progress that is expected below. The rating 7
    // has to gain its decimal, "7.0".
    const item = film("id", {
      Name: "Film",
      ProductionYear: 2020,
      PremiereDate: "2020-03-01T00:00:00.0000000Z",
      DateCreated: "2021-01-01T00:00:00.0000000Z",
      ProviderIds: { Imdb: "tt1", Tmdb: "", Tvdb: "3" },
      Genres: ["Drama"],
      OfficialRating: "PG",
      CommunityRating: 7,
      Overview: "A film.",
      ...halfWatched,
      UserData: { ...halfWatched.UserData, IsFavorite: true, LastPlayedDate: "2025-06-01T00:00:00.0000000Z" },
    });
    expect(mapTitle(item, namedPictures)).toMatchObject({
      year: 2020,
      releaseDate: item.PremiereDate,
      addedAt: item.DateCreated,
      imdb: "tt1",
      tvdb: "3",
      anime: false,
      certification: "PG",
      runtimeMin: 60,
      scores: { tmdb: "7.0" },
      favorite: true,
      inMyList: true,
      progress: { positionSec: 1800, durationSec: 3600, label: "MOVIE", savedAt: Date.parse("2025-06-01") },
    });
    // The empty `Tmdb` id must leave no key at all, which matching part of the object above
    // wouldn't reveal.
    expect(mapTitle(item, namedPictures)).not.toHaveProperty("tmdb");
  });

  // The label follows the item's type; "Movie" has no entry of its own and gets the default,
  // "MOVIE".
  test.each([
    ["Movie", "MOVIE"],
    ["MusicVideo", "MUSIC VIDEO"],
    ["Video", "VIDEO"],
  ])("that is a %s is called so where it goes on", (Type, label) => {
    expect(mapped({ Type, ...halfWatched }).progress?.label).toBe(label);
  });

  test("that is a series has neither length nor place", () => {
    // The show is given a length and a position on purpose: a film would report both, so their
    // absence is due to its being a series. The local `mapped` hides the helper of that name.
    const mapped = mapTitle(show("id", halfWatched), namedPictures);
    expect(mapped.kind).toBe("series");
    expect(mapped).not.toHaveProperty("runtimeMin");
    expect(mapped).not.toHaveProperty("progress");
  });

  test("is upcoming until its day", () => {
    // Measured against the faked 15 June: the next day and the next year lie ahead, while a
    // premiere at the start of the day itself counts as out.
    expect(mapped({ PremiereDate: "2025-06-16T00:00:00Z" }).upcoming).toBe(true);
    expect(mapped({ ProductionYear: 2026 }).upcoming).toBe(true);
    expect(mapped({ PremiereDate: "2025-06-15T00:00:00Z" })).not.toHaveProperty("upcoming");
  });

  // All three premiere after the faked day, so only files can make them count as released. A film
  // on disk is enough, but a series also needs an unplayed episode or a played percentage; with a
  // count of 0 it stays upcoming, even though it is marked as played.
  test.each([
    ["film with a file", film, {}, undefined],
    ["series with an episode", show, { UserData: { UnplayedItemCount: 1 } }, undefined],
    ["series that has a folder alone", show, { UserData: { UnplayedItemCount: 0, Played: true } }, true],
  ])("that is a %s is upcoming before its day: %s", (_, make, more, upcoming) => {
    const item = make("id", { PremiereDate: "2025-08-01T00:00:00Z", LocationType: "FileSystem", ...more });
    expect(mapTitle(item, namedPictures).upcoming).toBe(upcoming);
  });

  test("has no date where the server writes its first day, and reads as plain text", () => {
    // The first day of year 1 is how the server writes an unknown date. It must yield neither a
    // release date nor the year 1, so the year falls to 0.
    const item = mapped({ PremiereDate: "0001-01-01T00:00:00.0000000Z", Overview: "<p>A &amp; B</p>" });
    expect(item).toMatchObject({ year: 0, overview: "A & B" });
    expect(item).not.toHaveProperty("releaseDate");
  });

  test("shows the best picture there is", () => {
    // One backdrop serves twice, at 1920 and at 600 in place of the missing thumb. A thumb of the
    // item's own then takes precedence.
    const backdrop = { BackdropImageTags: ["tag"] };
    expect(mapped(backdrop)).toMatchObject({ backdrop: "backdrop of id, 1920", thumb: "backdrop of id, 600" });
    expect(mapped({ ...backdrop, ImageTags: { Thumb: "tag", Logo: "tag" } })).toMatchObject({
      thumb: "thumb of id, 600",
      logo: "logo of id, 600",
    });
  });

  // The flag has three outcomes. Undefined means that the item was read without enough fields,
  // which differs from false; the last two rows turn on an empty list of locations and on absent
  // provider ids.
  test.each([
    ["by its genre", { Genres: ["anime"] }, true],
    ["not, by its databases", { Genres: ["Drama"], ProviderIds: {} }, false],
    ["maybe, as animation of unknown origin", { Genres: ["Animation"], ProviderIds: {} }, undefined],
    ["not, as animation of known origin", { Genres: ["Animation"], ProviderIds: {}, ProductionLocations: [] }, false],
    ["maybe, when databases weren't asked for", { Genres: ["Drama"] }, undefined],
  ])("is anime %s", (_, item, anime) => {
    expect(mapped(item).anime).toBe(anime);
  });

  test("names up to 24 of its cast, and its director", () => {
    // Thirty actors and a guest star make 31 candidates, so the limit of 24 is really reached. The
    // director has no id and must still be named, the writer must stay out of the cast, and the
    // star leads because the order given is kept. An actor without a role is shown as "Actor", and
    // one without a picture has no `image` key.
    const actors = Array.from({ length: 30 }, (_, index) => ({
      Id: `${index}`,
      Name: `Actor ${index}`,
      Type: "Actor",
    }));
    const { cast, director } = mapped({
      People: [
        { Name: "Nameless in the library", Type: "Director" },
        { Id: "writer", Name: "Writer", Type: "Writer" },
        { Id: "star", Name: "Star", Type: "GuestStar", Role: "Villain", PrimaryImageTag: "tag" },
        ...actors,
      ],
    });
    expect(director).toBe("Nameless in the library");
    expect(cast).toHaveLength(24);
    expect(cast.slice(0, 2)).toEqual([
      { id: "star", name: "Star", role: "Villain", image: "primary of star, 300" },
      { id: "0", name: "Actor 0", role: "Actor" },
    ]);
  });
});

describe("an episode", () => {
  test("without numbers stands in season 1, and is called by its name", () => {
    // With no season or episode number, the season falls back to 1 and the number to 0. The label
    // then uses the name in capitals, since "E0" would tell nobody anything.
    const item = film("id", { Type: "Episode", Name: "Knots", ...halfWatched });
    expect(mapEpisode(item, namedPictures)).toMatchObject({ seriesId: "", seasonNumber: 1, number: 0, runtimeMin: 60 });
    expect(mapTitle(item, namedPictures).progress).toMatchObject({ label: "S1 · KNOTS", episodeId: "id" });
  });

  test("of which the file holds the next one, too, is called by both numbers", () => {
    // The file runs from episode 3 through episode 4, so the code joins both numbers, each padded
    // to two digits.
    const both = episode("show", 1, 3, { IndexNumberEnd: 4 });
    expect(episodeCode(mapEpisode(both, namedPictures))).toBe("S01 · E03–04");
  });

  test("tells when it airs", () => {
    const airing = episode("show", 1, 1, { PremiereDate: "2025-06-20T00:00:00.0000000Z", ProductionYear: 2030 });
    // This differs from `airing` in its location alone, so the pair shows that a file on disk
    // outweighs an air date five days ahead.
    const missing = { ...airing, LocationType: "Virtual" };
    expect(mapEpisode(missing, namedPictures)).toMatchObject({ airDate: "2025-06-20", upcoming: true });
    expect(mapEpisode(airing, namedPictures)).not.toHaveProperty("upcoming"); // its file is there early
    for (const unknown of [undefined, "0001-01-01T00:00:00.0000000Z"]) {
      const mapped = mapEpisode(episode("show", 1, 1, { PremiereDate: unknown, ProductionYear: 2030 }), namedPictures);
      expect(mapped).not.toHaveProperty("upcoming");
      expect(mapped).not.toHaveProperty("airDate");
    }
  });

  test("has a place of its own in its details alone", () => {
    // The same item goes through both mappers, and only the details may carry the position. The
    // rating 8.25 lies halfway between two decimals and is expected as the upper one, "8.3".
    const item = episode("show", 2, 5, { ...halfWatched, CommunityRating: 8.25 });
    expect(mapEpisode(item, namedPictures)).not.toHaveProperty("progressSec");
    expect(mapEpisodeDetails(item, namedPictures)).toMatchObject({ progressSec: 1800, rating: "8.3", cast: [] });
    expect(mapEpisodeDetails(episode("show", 2, 5), namedPictures)).not.toHaveProperty("progressSec");
  });

  test("stands for its series", () => {
    // The favourite mark belongs to the episode, so it must show up on `nextEpisode` and not on
    // the series. The thumb is the episode's own picture, while the poster is the series' and the
    // backdrop comes from the parent that the episode names.
    const item = episode("show", 2, 5, {
      ...halfWatched,
      SeriesName: "The Show",
      ParentBackdropItemId: "parent",
      UserData: { ...halfWatched.UserData, IsFavorite: true },
    });
    expect(seriesFromEpisode(item, namedPictures)).toMatchObject({
      id: "show",
      kind: "series",
      name: "The Show",
      poster: "primary of show, 400",
      backdrop: "backdrop of parent, 1920",
      thumb: `primary of ${item.Id}, 600`,
      progress: { label: "S2 · E5", episodeId: item.Id },
      nextEpisode: { id: item.Id, favorite: true },
      favorite: false,
    });
    // Lacking a series id and name, the episode lends its own, so the title still has something to
    // be found and called by.
    expect(seriesFromEpisode(film("lone", { Type: "Episode" }), namedPictures)).toMatchObject({
      id: "lone",
      name: "lone",
      backdrop: "backdrop of lone, 1920",
    });
  });
});

test("a season knows how many episodes it has", () => {
  // Season 0 is a real number here and must not be taken for a missing one.
  expect(mapSeason(season("show", 0, { ChildCount: 3 }), namedPictures)).toMatchObject({ number: 0, episodeCount: 3 });
});

// A premiere outranks the production year, a bare year stands for its first of January, and
// nothing known gives 0. Months in `Date.UTC` count from 0, so the 2 means March.
test.each([
  [{ PremiereDate: "2020-03-01T00:00:00.0000000Z", ProductionYear: 2010 }, Date.UTC(2020, 2, 1)],
  [{ ProductionYear: 2010 }, Date.UTC(2010, 0, 1)],
  [{}, 0],
])("%j is sorted by its release", (item, time) => {
  expect(releaseTime(film("id", item))).toBe(time);
});

test("the first six trailers of the video service can be played", () => {
  // Eight of these nine addresses can be played. The foreign one is dropped before the limit
  // applies and so takes up no place, which leaves -7 and -8 as the ones cut off.
  const urls = [
    "https://www.youtube.com/watch?v=abcdefghi-1&t=4",
    "https://vimeo.com/123456789012",
    "https://youtu.be/abcdefghi_2?si=x",
    "https://www.youtube.com/embed/abcdefghi-3",
    ...[4, 5, 6, 7, 8].map((id) => `https://www.youtube.com/watch?v=abcdefghi-${id}`),
  ];
  const trailers = youtubeTrailers({ RemoteTrailers: urls.map((Url) => ({ Url })) });
  expect(trailers.map(({ id }) => id.slice(-2)).join(" ")).toBe("-1 _2 -3 -4 -5 -6");
  expect(trailers[0]).toMatchObject({ id: "yt:abcdefghi-1", name: "Trailer", durationSec: 0 });
  expect(trailers[0]?.image).toMatch(/\/vi\/abcdefghi-1\/hqdefault\.jpg$/);
  expect(youtubeTrailers(undefined)).toEqual([]);
});

// The first text has 220 characters and stays whole. The second has 221, so it loses its last word
// and the spaces before it, then gains an ellipsis. `body` keeps the full text either way, and a
// rating that isn't a number gives a null score.
test.each([
  ["x".repeat(220), "7.5/10", "x".repeat(220), 7.5],
  [`${"x".repeat(215)}  ${"y".repeat(4)}`, "good", `${"x".repeat(215)}…`, null],
])("a review of many words is cut", (content, rating, excerpt, score) => {
  const review = mapReview("abc", { author: "Ana", content, rating }, 0);
  expect(review).toMatchObject({ id: "abc-r0", outlet: "TMDB", excerpt, score, body: content });
});
