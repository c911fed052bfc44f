import { localPrivacyChoice } from "../catalog/preferences/privacyChoice";
import { hasGenreNamed } from "../source/anime/isAnimeItem";
import type { Features } from "../source/contract/features";
import type { Source } from "../source/contract/Source";
import { noFeatures } from "../source/features";
import { createDemoDevices } from "./account/createDemoDevices";
import { createDemoQuickConnect } from "./account/createDemoQuickConnect";
import { createDemoSession } from "./account/createDemoSession";
import { createDemoUsage } from "./account/createDemoUsage";
import { createMockProfiles } from "./account/createMockProfiles";
import { createDemoAdministration } from "./administration/createDemoAdministration";
import { createDemoBooks } from "./books/createDemoBooks";
import { createDemoAnimeSeason } from "./calendar/createDemoAnimeSeason";
import { createDemoCalendar } from "./calendar/createDemoCalendar";
import { createDemoCast } from "./cast/createDemoCast";
import { createDemoDownloadSync } from "./downloads/createDemoDownloadSync";
import { createDemoDownloads } from "./downloads/createDemoDownloads";
import { createDemoFrame } from "./frame/createDemoFrame";
import type { DemoOptions } from "./frame/DemoFrame";
import { createDemoGames } from "./games/createDemoGames";
import { createGameBook } from "./games/createGameBook";
import { createDemoGameSaves } from "./games/saves/createDemoGameSaves";
import { createDemoHome } from "./home/createDemoHome";
import { createDemoLibrary } from "./library/createDemoLibrary";
import { createDemoBroadcasts } from "./livetv/createDemoBroadcasts";
import { createMockLiveTv } from "./livetv/createMockLiveTv";
import { createMockMemberTv } from "./memberTv/createMockMemberTv";
import { createDemoMusic } from "./music/createDemoMusic";
import { noSavedMedia } from "./noSavedMedia";
import { createDemoPlayback } from "./playback/createDemoPlayback";
import { createDemoReports } from "./playback/createDemoReports";
import { createDemoWatchState } from "./playback/createDemoWatchState";
import { comingSoon } from "./requests/comingSoon";
import { createDemoRequests } from "./requests/createDemoRequests";
import { createRequestBook, type RequestBook } from "./requests/createRequestBook";
import { createDemoSettings } from "./settings/createDemoSettings";
import { createDemoTitles } from "./titles/createDemoTitles";

/** A Source that needs no server: it answers from built-in data, and forgets most changes with the page. */
export type DemoSource = Source & {
  /** For scripts that drive the demo. */
  demo: {
    live: ReturnType<typeof createMockLiveTv>["demo"];
    requests: Pick<RequestBook, "hold" | "step">;
    usage(): Record<string, number>;
    reports: ReturnType<typeof createDemoReports>["reports"];
    quickConnect: { expire(): void };
  };
  /** Ends all that it does by itself, and tells nobody of changes any more. */
  dispose(): void;
};

const NOTES = {
  music: "Written, played and drawn for this demo. All songs sound the same.",
  books: "Written, read aloud and drawn for this demo. Every book opens the same story.",
  liveTv:
    "Demo guide with made-up channels. The live app reads channels, guide data and recordings from Jellyfin Live TV (tuners, M3U/XMLTV).",
};

export const createMockSource = (options: DemoOptions): DemoSource => {
  const { frame, subscribe, dispose } = createDemoFrame(options);
  const profiles = createMockProfiles(frame, options.demoPin);
  const session = createDemoSession(frame, profiles);
  const quickConnect = createDemoQuickConnect(frame, {
    signIn: session.signIn,
    getProfiles: profiles.api.getProfiles,
  });
  const usage = createDemoUsage();
  const reports = createDemoReports(frame);
  const downloads = createDemoDownloads(frame);
  const liveTv = createMockLiveTv(frame);
  const games = createGameBook(frame);
  const requests = createRequestBook(frame);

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
    games: !frame.showcase,
    cloudSaves: !frame.showcase,
    gameRequests: !frame.showcase,
    memberTv: !frame.showcase,
    requests: true,
    requestSearch: true,
    upcoming: true,
    adminPanel: true,
  };

  return {
    name: "Demo library",
    features,
    privacyChoice: localPrivacyChoice(),
    ...(!frame.showcase && { notes: NOTES }),
    ...profiles.api,
    ...session,
    ...quickConnect.operations,
    ...createDemoDevices(frame),
    ...usage.operations,
    ...createDemoSettings(frame),
    ...createDemoHome(frame),
    ...createDemoTitles(frame),
    ...createDemoLibrary(frame),
    ...createDemoCalendar(frame, (today) => comingSoon(frame, today)),
    ...createDemoAnimeSeason(frame),
    ...createDemoPlayback(frame),
    ...reports.operations,
    ...createDemoWatchState(frame),
    ...downloads,
    ...createDemoDownloadSync(frame, downloads),
    ...createDemoCast(frame),
    ...createDemoMusic(frame),
    ...createDemoBooks(frame),
    ...noSavedMedia,
    ...liveTv.api,
    ...createDemoBroadcasts(frame),
    ...createMockMemberTv(frame),
    ...createDemoGames(frame, games),
    ...createDemoGameSaves(frame),
    ...createDemoRequests(frame, requests),
    ...createDemoAdministration(frame, { games, requests }),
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
