import type { ComponentType, ReactNode } from "react";
import type { AnimeLists } from "../../catalog/anime/createAnimeLists";
import type { Pictures } from "../../catalog/mapping/pictures";
import type { createSettingsApi } from "../../catalog/preferences/createSettingsApi";
import type { createTitlesApi } from "../../catalog/titles/createTitlesApi";
import type { TitleDownloads } from "../../catalog/titles/TitleDownloads";
import type { FeatureProbeOptions } from "../../features/account/createFeatureProbe";
import type { OwnedData } from "../../features/account/createProfileWipe";
import type { OfflineWork } from "../../features/account/offlineWork";
import type { PlayerSurroundings } from "../../features/player/surroundings";
import type { FeatureParts } from "../../navigation/parts/FeatureParts";
import type { Route, RouteName, RouteOf } from "../../navigation/routes/Route";
import type { PlaybackDownloads } from "../../playback/resolve/savedCopies";
import type { SessionServices } from "../../session/createSessionServices";
import type { CalendarOperations } from "../../source/contract/calendar";
import type { Features } from "../../source/contract/features";
import type { SourceContext } from "../../source/SourceContext";
import type { SavedMedia } from "../../source/savedMedia/createSavedMedia";
import type { SavedKinds } from "../../source/savedMedia/SavedMediaRecord";
import type { WarmTask } from "../warming/usePrefetchPages";

/** What the app has for every feature's operations. */
export type FeatureMeans = {
  services: SessionServices;
  settings: ReturnType<typeof createSettingsApi>;
  pictures: () => Pictures;
  animeLists: AnimeLists;
  /** The releases of what the library holds. */
  libraryCalendar: CalendarOperations["getReleaseCalendar"];
  /** Albums, playlists and books that the device keeps. */
  savedMedia: SavedMedia;
  /** Made after the features: to be called by their operations, not by what makes them. */
  titles: () => Pick<ReturnType<typeof createTitlesApi>, "completeTitle" | "keepOffline">;
};

export type FeatureData<Operations extends object> = {
  /** Joined to the Source. */
  operations: Operations;
  offlineWork?: readonly OfflineWork[];
  ownedData?: readonly OwnedData[];
  /** What the device has of the feature, whatever the server offers. */
  onDevice?: Pick<FeatureProbeOptions, "downloadsSupported">;
  /** How its albums, playlists or books are read to be saved on the device. */
  saved?: SavedKinds;
  /** What titles and playback use of what is downloaded. */
  downloads?: TitleDownloads & PlaybackDownloads;
};

/** What a feature draws outside its own screens. Its code comes with the first page, so it is small. */
export type FeatureView = {
  parts?: FeatureParts;
  /** Around all screens, within the providers of earlier features. */
  Provider?: ComponentType<{ children: ReactNode }>;
  /** Drawn once, above the screens. */
  Host?: ComponentType;
  /** A hook that answers what the player has to know of the feature. */
  useInPlayer?: () => Partial<PlayerSurroundings>;
};

export type FeatureScreen<Place extends Route> = {
  load: () => Promise<ComponentType<object>>;
  props: (place: Place) => object;
  /** What was entered in the screen is dropped when this changes. */
  freshPer?: (place: Place) => unknown[];
};

/** All that the app knows of a feature: what it brings, and where that goes. */
export type Feature<Operations extends object = object> = {
  /** What the server may turn on now. */
  flags?: readonly (keyof Features)[];
  data?: (context: SourceContext, means: FeatureMeans) => FeatureData<Operations>;
  view?: () => Promise<FeatureView>;
  screens?: { readonly [Name in RouteName]?: FeatureScreen<RouteOf<Name>> };
  /** What its users are likely to open next. */
  warmTasks?: readonly WarmTask[];
};

/** A screen whose code is fetched when it is first drawn. */
export const screen = <Place extends Route, Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  props: (place: Place) => Props,
  freshPer?: (place: Place) => unknown[],
): FeatureScreen<Place> => ({ load: load as unknown as FeatureScreen<Place>["load"], props, freshPer });
