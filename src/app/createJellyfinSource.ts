/*
 * Builds one Source from many smaller APIs that share a single context, which carries the session,
 * the client, storage and the announcing of topics. Parts that need one another get functions that
 * look the other up when called, since they can't all be made first. Changes made here go through
 * onWatchState to the other tabs and to otherDevices, which uses them to tell the server's echo
 * from news of other devices. The socket is subscribed to at the end, when the source is complete.
 */
import { createAnimeLists } from "../catalog/anime/createAnimeLists";
import { createUsageApi } from "../catalog/createUsageApi";
import { createWatchStateApi } from "../catalog/createWatchStateApi";
import { createHomeApi } from "../catalog/home/createHomeApi";
import { createLibraryApi } from "../catalog/library/createLibraryApi";
import { picturesFrom } from "../catalog/mapping/pictures";
import { createSettingsApi } from "../catalog/preferences/createSettingsApi";
import { serverPrivacyChoice } from "../catalog/preferences/privacyChoice";
import { createTitlesApi } from "../catalog/titles/createTitlesApi";
import { createAccount } from "../features/account/createAccount";
import { savedMediaOfProfile } from "../features/account/savedMediaOfProfile";
import { createSignInStart } from "../features/account/signIn/createSignInStart";
import { connectivity } from "../platform/connectivity";
import { recordDatabase } from "../platform/records/recordDatabase";
import { deviceStorage } from "../platform/storage/deviceStorage";
import { pageStorage } from "../platform/storage/pageStorage";
import { promptStorage } from "../platform/storage/promptStorage";
import { watchStorage } from "../platform/storage/watchStorage";
import { createOfflineProgress } from "../playback/reports/createOfflineProgress";
import type { SessionServices } from "../session/createSessionServices";
import type { Source } from "../source/contract/Source";
import { createSourceContext } from "../source/createSourceContext";
import { PENDING_PROGRESS_KEY } from "../source/ownedDocuments";
import { forgetReportedPositions } from "../source/playbackRules/instances";
import { createSavedMedia } from "../source/savedMedia/createSavedMedia";
import { createSavedMediaApi } from "../source/savedMedia/createSavedMediaApi";
import { titleTopic } from "../source/titleTopics";
import { changedItems, createOtherDevices } from "./createOtherDevices";
import { createOtherTabs } from "./createOtherTabs";
import { playbackLater } from "./playbackLater";
import { composeSource } from "./wiring/composeSource";
import { dataOfFeatures } from "./wiring/features";

/** The Source over a media server, made once for the app's whole life. It starts to follow the session at once. */
export const createJellyfinSource = (services: SessionServices): Source => {
  const { sessionStore, capabilities, imageUrls } = services;
  // onWord uses otherDevices, which is declared below. That works because createOtherTabs calls
  // onWord from the watcher that listen sets up, and listen is called near the end.
  const otherTabs = createOtherTabs({
    storage: pageStorage(),
    watch: watchStorage,
    // The server tells of what was marked there, too.
    onWord: (itemIds) => otherDevices.noteOwn(itemIds),
  });
  const otherDevices = createOtherDevices({
    onItems(itemIds) {
      // The answer tells otherDevices whether any id belongs to a title known here. When a film
      // marked here comes back together with its folder, the folder alone gives false, and the
      // word is dropped as an echo.
      const titleIds = context.noteChanged(itemIds);
      if (titleIds.length > 0) context.emit(...titleIds.map(titleTopic));
      return titleIds.length > 0;
    },
    onChange() {
      // Expired before the topic goes out, so that a listener that reads home at once isn't
      // answered from the old watch state.
      context.expire("watchState");
      context.emit("home");
      // Of all tabs, one has the live connection.
      otherTabs.tell();
    },
  });
  // Phones keep nothing else in this way.
  const documents = promptStorage([PENDING_PROGRESS_KEY]);
  const context = createSourceContext({
    sessionStore,
    client: services.getJellyfinClient,
    gates: () => services.serverGates(),
    isOnline: connectivity.isOnline,
    storage: deviceStorage(),
    pageStorage: documents,
    queryRecords: recordDatabase("velmoria-query-cache", "queries"),
    // Without noteOwn, the server's word of this same change would pass for news from another
    // device and bring a second reading of home.
    onWatchState(itemIds) {
      otherTabs.tell(itemIds);
      otherDevices.noteOwn(itemIds);
    },
  });
  // Read at each call, since the source outlives a session and the store's server can change with
  // the profile.
  const serverUrl = () => sessionStore.getState().serverUrl;
  const pictures = () => picturesFrom(imageUrls, sessionStore.getState());

  const settings = createSettingsApi(context);
  const animeLists = createAnimeLists(context);
  // The calendar is taken out of the library's methods and handed to the features as
  // libraryCalendar, so the library part given to composeSource comes without it.
  const { getReleaseCalendar: libraryCalendar, ...library } = createLibraryApi(context, {
    pictures,
    animeLists,
    pluginVersion: () => capabilities.getCapabilities(serverUrl()).plugin?.version,
    // account is made further down, so this may be called once the whole source is built, but not
    // while createLibraryApi runs.
    refreshFeatures: () => account.refreshFeatures(),
  });
  const savedMedia = createSavedMedia(context);
  const features = dataOfFeatures(context, {
    services,
    settings,
    pictures,
    animeLists,
    libraryCalendar,
    savedMedia,
    // Breaks a circle: titles needs the downloads that come out of features, and features need
    // titles. Calling this while dataOfFeatures runs would throw, as titles has no value by then.
    titles: () => titles,
  });
  const { downloads } = features;
  const pendingProgress = createOfflineProgress(context, {
    ...services,
    // Where the features bring no downloads, no title counts as downloaded.
    isDownloaded: (titleId) => downloads?.titleIds().has(titleId) ?? false,
  });
  const titles = createTitlesApi(context, { pictures, downloads, unsent: pendingProgress.unsent });
  // Gathers the offline work and the data owned by a profile from the parts above, so it has to
  // come after them. Pending progress is given a start of 3000 ms and the settings 3500 ms, half a
  // second later.
  const account = createAccount(context, {
    services,
    connectivity,
    pageStorage: documents,
    built: ["quickConnect", "anime", "ratings", "usageCounts", ...features.flags],
    offlineWork: [
      { ...pendingProgress, startAfterMs: 3000 },
      { flushAll: settings.flush, startAfterMs: 3500 },
      ...features.offlineWork,
    ],
    ownedData: [...features.ownedData, savedMediaOfProfile(context), { what: "settings", forget: settings.forget }],
    onNewAccount: settings.outlast,
    savedMedia: async () => savedMedia.list(),
    ...features.onDevice,
  });

  const source: Source = composeSource(
    {
      name: "Velmoria",
      features: context.features,
      queryStore: context.queryStore,
      privacyChoice: serverPrivacyChoice(context),
      subscribe: context.subscribe,
    },
    account.sessionApi,
    createSignInStart(services),
    account.profilesApi,
    titles.api,
    createWatchStateApi(context, {
      forgetReportedPositions,
      readPlace: titles.readPlace,
      tellMark: pendingProgress.tellMark,
    }),
    playbackLater(async () => {
      // Imported when this function runs, so createPlaybackApi isn't loaded together with the
      // modules at the top.
      const { createPlaybackApi } = await import("../playback/createPlaybackApi");
      const { completeTitle } = titles;
      // Lets playback say what plays here, so that otherDevices leaves the server's word of that
      // item or its media source out of the news.
      const { notePlaying } = otherDevices;
      return createPlaybackApi(context, {
        settings,
        pendingProgress,
        pictures,
        downloads,
        completeTitle,
        notePlaying,
      });
    }),
    createHomeApi(context, {
      pictures,
      animeLists,
      capabilitiesReady: () => capabilities.capabilitiesReady(serverUrl()),
      loadAppPrefs: settings.loadAppPrefs,
      unsent: pendingProgress.unsent,
    }),
    library,
    createUsageApi(context),
    createSavedMediaApi(context, { savedMedia, kinds: features.saved }),
    settings.api,
    ...features.operations,
  );

  // Set before account.start, so that work begun there finds the source on the context.
  context.source = source;
  account.start();
  // Refreshes at once in a tab that is looked at. In a hidden one, any number of changes come to a
  // single refresh when it is seen again.
  const noteChange = otherTabs.listen(() => void source.refresh());
  // A browser doesn't report a storage write to the tab that made it, so this tab notes the change
  // itself beside telling the others.
  services.sessionSocket.subscribe(["LibraryChanged"], () => {
    otherTabs.tell();
    noteChange();
  });
  // What changes without a live connection is told to nobody.
  let hasListened = false;
  // The first connection just sets the flag. A later one follows a gap, and a refresh makes up for
  // what was missed in it.
  services.sessionSocket.onConnected(() => {
    if (hasListened) noteChange();
    hasListened = true;
  });
  // Data without a list gives no ids, and note then returns without starting a timer.
  services.sessionSocket.subscribe(["UserDataChanged"], ({ Data }) => otherDevices.note(changedItems(Data)));
  return source;
};
