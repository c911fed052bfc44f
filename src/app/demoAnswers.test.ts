/*
 * Puts the same questions to the demo source and to a source over a sample server, and compares
 * the forms of both answers path by path, as formOf gives them. The two sources are opened once
 * and shared by the whole table, so whatever a question writes is still there for those after it,
 * and the order of the table matters. Paths that just one answer has are passed over, which leaves
 * the fields that both fill.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { createSampleServer, type SampleServer } from "../../server/createSampleServer";
import { createMockSource } from "../demo/createMockSource";
import type { MemberTvSourceSpec } from "../source/contract/memberTv";
import type { Source } from "../source/contract/Source";
import { formOf } from "./testing/formOf";
import { openApp } from "./testing/openApp";
import { wholeTitle } from "./testing/wholeTitle";

let server: SampleServer;
beforeAll(async () => {
  server = await createSampleServer();
});
// This one plays films: the test's own page has no decoders.
beforeEach(() => void vi.spyOn(HTMLMediaElement.prototype, "canPlayType").mockReturnValue("probably"));
afterAll(() => server.close());

const openDemo = async () => {
  // Songs are made of files, which only the page's own host has.
  const media = (fileName: string) => `data:,${fileName}`;
  const source = createMockSource({ latencyMs: 0, art: (fileName) => fileName, media });
  await source.signIn("", "", "");
  return source;
};

let sources: Promise<Source[]> | undefined;
/**
 * Keeps the promise and not the sources, so a question that comes while they are still opening
 * waits for the same pair. A failed opening is kept as well and fails the later questions with the
 * same error.
 */
const openBoth = () => {
  sources ??= Promise.all([openApp(server), openDemo()]);
  return sources;
};

/**
 * Looks the title up in the source that is asked, so the questions don't depend on the two having
 * the same ids. With no hit, reading the id throws and the question fails.
 */
const idOf = async (source: Source, name: string) => (await source.search(name)).titles[0]!.id;
const film = async (source: Source) => wholeTitle(source, await idOf(source, "Northlight"));
/**
 * This series needs at least one season and an episode in progress in both sources, since
 * questions below read seasons[0] and progress.episodeId.
 */
const series = async (source: Source) => wholeTitle(source, await idOf(source, "Ashgrove"));

const GAME = { igdbId: 511, platform: { id: 7, slug: "ps", name: "PlayStation" }, name: "Night Train to Ostry" };
/**
 * The radio and the address of a song use the first of these, so the search has to find a track in
 * both sources.
 */
const songs = async (source: Source) => (await source.searchMusic("light")).tracks;
const audiobook = async (source: Source) =>
  (await source.getBooks()).find(({ formats }) => formats.includes("audiobook"))!;

const HOUR = 3_600_000;
const SERVICE: MemberTvSourceSpec = {
  kind: "signIn",
  server: "http://tv.example",
  userName: "ada",
  password: "working",
};

/**
 * The answer may be a plain value or a promise, because the test awaits it either way.
 */
type Question = [what: string, ask: (source: Source) => unknown];

/**
 * An entry returns what is to be compared. Where a write and the readings after it belong
 * together, they stand in one entry, and the answer is a list of what was read.
 */
const questions: Question[] = [
  ["who is signed in", (source) => source.getSession()],
  ["the profiles", (source) => source.getProfiles()],
  ["how signing in begins", (source) => source.getSignInStart()],
  ["the server at an address", (source) => source.checkServer(server.url)],
  ["the signed-in devices", (source) => source.getSignedInDevices()],
  ["the settings", (source) => source.getSettings()],
  ["what is locked", (source) => source.getLocks()],
  ["the administrator's defaults", (source) => source.getAdminPolicy()],
  ["the rating keys", (source) => source.getRatingKeys()],
  ["home", (source) => source.getHome()],
  ["a film", film],
  ["a series", series],
  ["titles like a film", async (source) => source.getSimilar((await film(source)).id)],
  [
    "the episodes of a season",
    async (source) => {
      const { id, seasons } = await series(source);
      return source.getSeasonEpisodes(id, seasons[0]!.id);
    },
  ],
  ["an episode", async (source) => source.getEpisodeDetails((await series(source)).progress!.episodeId!)],
  ["reviews", async (source) => source.getReviews((await film(source)).id)],
  ["the releases", (source) => source.getReleaseCalendar()],
  ["a page of the library", (source) => source.getLibraryPage("movie", { sort: "az", start: 0, limit: 100 })],
  ["what was begun", (source) => source.getResume()],
  ["a search", (source) => source.search("Northlight")],
  ["a person", async (source) => source.getPerson((await film(source)).cast[0]!.id)],
  ["what plays", async (source) => source.getPlayback((await film(source)).id)],
  ["the games", (source) => source.getGames()],
  ["the systems that games are for", (source) => source.getGamePlatforms()],
  ["the games of a catalogue", (source) => source.browseGames({ sort: "top" })],
  ["the releases of a game", (source) => source.getGameReleases(GAME.igdbId, GAME.platform, GAME.name)],
  [
    "a game that was asked for",
    async (source) => {
      // Requested first, so that both the catalogue's game and the list of requests are read with
      // the request in place.
      await source.requestGame(GAME);
      return [await source.getCatalogGame(GAME.igdbId), await source.getGameRequests()];
    },
  ],
  [
    "what is saved in a game",
    async (source) => {
      await source.writeRomSave("copperpost-snes", { kind: "save" }, new Uint8Array(3), "post.srm");
      // Writes to the same place as the line before, this time without a file name and with 4
      // bytes where there were 3. With the state in slot 1, the list is read after a first save, a
      // repeated one and a state.
      await source.writeRomSave("copperpost-snes", { kind: "save" }, new Uint8Array(4));
      await source.writeRomSave("copperpost-snes", { kind: "state", slot: 1 }, new Uint8Array(5));
      return source.listRomSaves("copperpost-snes");
    },
  ],
  ["what can be asked for", (source) => source.searchRequestable("the last ferry")],
  ["a show that can be asked for", (source) => source.getRequestableTitle("show", { tmdbId: 920_001 })],
  [
    "a film that was asked for",
    async (source) => {
      // as const keeps kind as the literal "film"; otherwise it would widen to string.
      const wanted = { kind: "film", tmdbId: 910_001, title: "The Last Ferry" } as const;
      // The awaits in the list run one after another from left to right, so status and requests
      // are read once the request has been answered. Started together, they could be read too
      // early.
      return [await source.requestTitle(wanted), await source.getRequestStatus(wanted), await source.getMyRequests()];
    },
  ],
  ["how the server is", (source) => source.getAdminStatus()],
  ["what was watched", (source) => source.getAdminMetrics(30)],
  ["the plugins' settings", (source) => source.getPluginSettings()],
  [
    "a setting that is refused",
    async (source) => {
      const [companion] = await source.getPluginSettings();
      // The refusal has to come as an answer. If the call rejected, the question would fail before
      // anything could be compared.
      return source.savePluginSettings(companion!.plugin, { nothing: 1 });
    },
  ],
  [
    "a plugin's tab",
    async (source) => {
      const tabs = await source.getExtensions();
      const requests = tabs.find(({ view }) => view === "list")!;
      // The tabs are part of the answer, and the view is that of the first tab shown as a list. A
      // source without such a tab fails the question.
      return [tabs, await source.getExtensionView(requests.source, "all")];
    },
  ],
  ["the music home", (source) => source.getMusicHome()],
  ["an album", async (source) => source.getAlbum((await source.getMusicHome()).albums[0]!.id)],
  ["an artist", async (source) => source.getArtist((await source.getArtists())[0]!.id)],
  ["Liked Songs", (source) => source.getPlaylist("liked")],
  ["a playlist", async (source) => source.getPlaylist((await source.getMusicHome()).playlists[1]!.id)],
  ["a search for music", (source) => source.searchMusic("light")],
  ["a radio", async (source) => source.getInstantMix({ type: "track", id: (await songs(source))[0]!.id })],
  ["lyrics", async (source) => Promise.all((await songs(source)).map(({ id }) => source.getLyrics(id)))],
  ["where a song is heard", async (source) => source.getTrackUrl((await songs(source))[0]!.id)],
  ["what Jams are open to", (source) => source.getJamAccess()],
  ["the books", (source) => source.getBooks()],
  ["a book that is heard", async (source) => source.getBook((await audiobook(source)).id)],
  ["where a book is heard", async (source) => source.getAudiobookUrl((await audiobook(source)).id)],
  ["the first channels", (source) => source.getLiveStart()],
  ["the channels for sports", (source) => source.getChannels("Sports")],
  ["the guide", (source) => source.getGuide(Date.now(), Date.now() + HOUR)],
  ["a test of a television service", (source) => source.testMemberTvSource(SERVICE)],
  ["a television service", (source) => source.saveMemberTvSource(SERVICE, "Attic")],
  [
    "with whom television is shared",
    async (source) => {
      // Invited first, so that the sharing is read with an invitation made.
      await source.inviteToMemberTv("ben");
      return source.getMemberTvSharing();
    },
  ],
  ["everybody's television services", (source) => source.getMemberTvSources()],
];

/** Types hold the demo to the fields that an answer must have. This compares what stands in them. */
test.each(questions)("the demo and a server answer alike: %s", async (_, ask) => {
  // The cast states that there are exactly two sources, which the type Source[] can't tell.
  const [real, demo] = (await openBoth()) as [Source, Source];
  const [told, expected] = [formOf(await ask(demo)), formOf(await ask(real))];
  // If the server's answer has the paths a, b and c and the demo's has a, b and d, then a and b
  // are compared.
  const common = [...expected.keys()].filter((path) => told.has(path));
  // Two answers without a common path would leave two empty objects, which are equal, and the
  // comparison below would pass with nothing compared.
  expect(common).not.toEqual([]);
  const ofCommon = (form: typeof told) => Object.fromEntries(common.map((path) => [path, form.get(path)]));
  expect(ofCommon(told)).toEqual(ofCommon(expected));
});
