import type { ComponentType, FunctionComponent } from "react";
import type { SearchScope } from "../../source/contract/library";
import type { Season, Title } from "../../source/contract/titles";
import type { UseTitleMenuEntry } from "./TitleMenuEntry";

type KeySize = "sm" | "md" | "lg";

/** What features put into the frame and into each other's screens. A part that no feature fills draws nothing. */
export type FeatureParts = {
  /** In page headers: how far the downloads are. `compact` draws a square, `onFullWidth` hears its other width. */
  DownloadIndicator?: ComponentType<{ compact?: boolean; onFullWidth?: (width: number) => void }>;
  /** On the phone's Downloads tab. */
  DownloadTabBadge?: ComponentType<{ active: boolean }>;
  /** In the top bar: which receiver is cast to, and the choice of one. */
  CastStatusButton?: ComponentType;
  /** The same in a television's side bar, which is `open` while the focus is in it. */
  CastStatusRow?: ComponentType<{ open: boolean }>;
  /** Beside the song that plays: where it is heard, and the choice of another device. */
  CastDevicesKey?: ComponentType;
  /** Float above every page, the receiver's above the music's. */
  NowPlayingBar?: ComponentType;
  CastMiniBar?: ComponentType;
  WhatsNewBanner?: ComponentType;
  /** Called before somebody else takes over the app. */
  stopMusic?: () => void;

  /** On home: helps administrators to set up what their server still lacks. */
  SetupCard?: ComponentType;
  /** Below the results of a search: what matches it and isn't on the server. */
  NotOnServer?: ComponentType<{ query: string; scope: SearchScope }>;

  /** Tabs of the settings. */
  MemberTvSettings?: FunctionComponent;
  AdminSettings?: FunctionComponent;
  /** Below who watches what: television of the server's members, for its administrators. */
  MemberTvAdmin?: ComponentType;
  /** In the settings' list on a television: how far the downloads are. */
  DownloadShare?: ComponentType;
  /** A page of the settings. */
  MyRequestsPage?: ComponentType;
  /** Whether this device shows files of its own. */
  localFilesSupported?: boolean;

  /** `name` tells the accessibility label what is downloaded. */
  DownloadKey?: ComponentType<{ titleId: string; episodeId?: string; size?: KeySize; label?: boolean; name?: string }>;
  /** Above a season's episodes. */
  SeasonDownloadLine?: ComponentType<{ title: Title; season: Season }>;
  CastKey?: ComponentType<{ title: Title; size?: KeySize }>;
  TitleRequestKeys?: ComponentType<{ title: Title; size?: KeySize }>;
  /** Below a season's episodes: those that were asked for and haven't come yet. */
  MissingEpisodes?: ComponentType<{ title: Title; seasonNumber: number }>;
  /** The last entries of a title's menu, in this order. */
  titleMenuEntries?: readonly UseTitleMenuEntry[];
};
