/*
 * Puts the demo's source together from many small parts, each answering for one area. They share a
 * single frame, which is made first and carries the titles, the showcase and the means to respond
 * and to tell of changes. Parts that others depend on are created up front and handed on, and the
 * rest are created while the result is spread together. With a showcase, the notes and some
 * features are left out.
 */
import { localPrivacyChoice } from "../catalog/preferences/privacyChoice";
import { hasGenreNamed } from "../source/anime/isAnimeItem";
import type { Features } from "../source/contract/features";
import type { Source } from "../source/contract/Source";
import type { SavedMediaEntry, SavedMediaOperations } from "../source/contract/savedMedia";
import { noFeatures } from "../source/features";
import { createMockDevices } from "./account/createMockDevices";
import { createMockProfiles } from "./account/createMockProfiles";
import { createMockQuickConnect } from "./account/createMockQuickConnect";
import { createMockSession } from "./account/createMockSession";
import { createMockUsage } from "./account/createMockUsage";
import { createMockAdministration } from "./administration/createMockAdministration";
import { createMockBooks } from "./books/createMockBooks";
import { createMockAnimeSeason } from "./calendar/createMockAnimeSeason";
import { createMockCalendar } from "./calendar/createMockCalendar";
import { createMockCast } from "./cast/createMockCast";
import { createMockDownloadSync } from "./downloads/createMockDownloadSync";
import { createMockDownloads } from "./downloads/createMockDownloads";
import { createDemoFrame } from "./frame/createDemoFrame";
import type { DemoOptions } from "./frame/DemoFrame";
import { createGameBook } from "./games/createGameBook";
import { createMockGames } from "./games/createMockGames";
import { createMockGameSaves } from "./games/saves/createMockGameSaves";
import { createMockHome } from "./home/createMockHome";
import { createMockLibrary } from "./library/createMockLibrary";
import { createMockBroadcasts } from "./livetv/createMockBroadcasts";
import { createMockLiveTv } from "./livetv/createMockLiveTv";
import { createMockMemberTv } from "./memberTv/createMockMemberTv";
import { createMockMusic } from "./music/createMockMusic";
import { createMockPlayback } from "./playback/createMockPlayback";
import { createMockReports } from "./playback/createMockReports";
import { createMockWatchState } from "./playback/createMockWatchState";
import { comingSoon } from "./requests/comingSoon";
import { createMockRequests } from "./requests/createMockRequests";
import { createRequestBook, type RequestBook } from "./requests/createRequestBook";
import { createMockSettings } from "./settings/createMockSettings";
import { createMockTitles } from "./titles/createMockTitles";

/** Always the same list: screens read it anew whenever they are drawn. */
const NONE: readonly SavedMediaEntry[] = [];

/** The demo's songs and books lie beside its page, and aren't kept on the device. */
const noSavedMedia: SavedMediaOperations = {
  // Hands out the one constant list, since a new array at each call would look like a change to
  // whoever compares by identity.
  savedOffline: () => NONE,
  canSaveOffline: () => false,
  // Being async, this rejects its promise and doesn't throw at the call, so a caller has to await
  // or catch it.
  async saveOffline() {
    throw new Error("The demo doesn't keep music and books on this device.");
  },
  // Resolves without doing anything, as there can't be a saved entry to remove.
  async removeOffline() {},
};

/** A Source that needs no server: it answers from built-in data, and forgets most changes with the page. */
type DemoSource = Source & {
  /** For scripts that drive the demo. */
  demo: {
    live: ReturnType<typeof createMockLiveTv>["demo"];
    /**
     * Scripts see just these two of the request book's members, though the object behind them is
     * the whole book.
     */
    requests: Pick<RequestBook, "hold" | "step">;
    usage(): Record<string, number>;
    reports: ReturnType<typeof createMockReports>["reports"];
    quickConnect: { expire(): void };
  };
  /** Ends all that it does by itself, and tells nobody of changes any more. */
  dispose(): void;
};

/**
 * Explains to the user what is made up. The notes go into the source when there is no showcase.
 */
const NOTES = {
  music: "Written, played and drawn for this demo. The songs of an album share one tune.",
  books: "Written, read aloud and drawn for this demo. Every book opens the same story.",
  liveTv:
    "Demo guide with made-up channels. The live app reads channels, guide data and recordings from Jellyfin Live TV (tuners, M3U/XMLTV).",
  reviews: "Demo reviews. The live app shows TMDB member reviews and critic scores from the ratings cache.",
};

/**
 * The order of the constants matters: the frame goes into nearly all the parts, the session needs
 * the profiles, and quick connect needs both.
 */
export const createMockSource = (options: DemoOptions): DemoSource => {
  const { frame, subscribe, dispose } = createDemoFrame(options);
  const profiles = createMockProfiles(frame, options.demoPin);
  const session = createMockSession(frame, profiles);
  // Gets the session's own signIn and the profiles' own list, so that signing in this way ends in
  // the same state as the usual way.
  const quickConnect = createMockQuickConnect(frame, {
    signIn: session.signIn,
    getProfiles: profiles.api.getProfiles,
  });
  const usage = createMockUsage();
  const reports = createMockReports(frame);
  // Kept in a constant because it is used twice: its operations are spread into the source, and
  // the download sync reads and starts this device's downloads through it. A second instance would
  // have a list of its own.
  const downloads = createMockDownloads(frame);
  const liveTv = createMockLiveTv(frame);
  const music = createMockMusic(frame);
  // The books of games and requests are each shared by the part that users see and by the
  // administration, so that both work on the same records.
  const games = createGameBook(frame);
  const requests = createRequestBook(frame);

  // Starts from noFeatures, so a flag that isn't named here keeps the value it has there. The
  // object is built once, when the source is created.
  const features: Features = {
    ...noFeatures(),
    music: true,
    books: true,
    liveTv: true,
    jams: true,
    jamHostLock: true,
    downloads: true,
    castDevices: true,
    quickConnect: true,
    separateMyList: true,
    anime: Object.values(frame.titles).some(({ genres }) => hasGenreNamed(genres, "Anime")),
    usageCounts: true,
    ratings: true,
    discoveryRows: true,
    games: !frame.showcase,
    cloudSaves: !frame.showcase,
    gameRequests: !frame.showcase,
    memberTv: !frame.showcase,
    requests: true,
    requestSearch: true,
    upcoming: true,
    adminPanel: true,
  };

  // Where two parts have a member of the same name, the one spread later wins, so moving a line
  // can change which one answers.
  return {
    name: "Demo library",
    features,
    privacyChoice: localPrivacyChoice(),
    ...(!frame.showcase && { notes: NOTES }),
    ...profiles.api,
    ...session,
    ...quickConnect.operations,
    ...createMockDevices(frame),
    ...usage.operations,
    ...createMockSettings(frame),
    ...createMockHome(frame),
    ...createMockTitles(frame),
    ...createMockLibrary(frame),
    ...createMockCalendar(frame, (today) => comingSoon(frame, today)),
    ...createMockAnimeSeason(frame),
    ...createMockPlayback(frame),
    ...reports.operations,
    ...createMockWatchState(frame),
    ...downloads,
    ...createMockDownloadSync(frame, downloads),
    ...createMockCast(frame, music.getTracks),
    ...music,
    ...createMockBooks(frame),
    ...noSavedMedia,
    ...liveTv.api,
    ...createMockBroadcasts(frame),
    ...createMockMemberTv(frame),
    ...createMockGames(frame, games),
    ...createMockGameSaves(frame),
    ...createMockRequests(frame, requests),
    ...createMockAdministration(frame, { games, requests }),
    subscribe,
    demo: {
      live: liveTv.demo,
      requests,
      usage: usage.totals,
      reports: reports.reports,
      quickConnect: { expire: quickConnect.expire },
    },
    dispose,
  };
};
