/*
 * Describes a set of replacement data in which each part is optional, so that a showcase can swap
 * one area and leave the others alone. Parts that depend on others are functions and get the
 * finished records handed in: artists, playlists and mixes take the albums, the guide takes the
 * titles.
 */
import type { AdminSession } from "../../source/contract/administration";
import type { Book } from "../../source/contract/books";
import type { CalendarEntry } from "../../source/contract/calendar";
import type { CastDevice } from "../../source/contract/cast";
import type { SyncDevice } from "../../source/contract/downloads";
import type { HomeRow } from "../../source/contract/home";
import type { Channel } from "../../source/contract/livetv";
import type { Album, Artist, Lyrics, Playlist, RadioMix, Track } from "../../source/contract/music";
import type { SignedInDevice } from "../../source/contract/session";
import type { HomeRowSetting } from "../../source/contract/settings";
import type { Title } from "../../source/contract/titles";
import type { Art } from "./Art";
import type { DemoDownload, RemoteDownload } from "./DemoDownload";

type ById<Item> = Record<string, Item>;

/** Data that the demo shows in the place of its own. Whatever is absent stays as built in. */
export type DemoShowcase = {
  /**
   * Called once, when the frame is made. The frame writes changed titles into the record that
   * comes back, so it has to be a fresh object, not one shared between calls.
   */
  catalog?(art: Art): ById<Title>;
  albums?(art: Art): ById<Album>;
  artists?(albums: ById<Album>, art: Art): ById<Artist>;
  playlists?(albums: ById<Album>): ById<Playlist>;
  books?(art: Art): ById<Book>;
  lyrics?(track: Track): Lyrics | null;
  guide?(from: number, to: number, titles: ById<Title>): Channel[];
  groups?: string[];
  liveCategories?: string[];
  signedInDevices?: SignedInDevice[];
  /**
   * Laid over the default settings but under the stored ones. Any change of a setting stores the
   * rows as well, and from then on the stored rows win.
   */
  homeRows?: HomeRowSetting[];
  home?(titles: Title[]): { heroIds: string[]; rows: ById<HomeRow> };
  calendar?(today: string, title: (id: string) => Title): CalendarEntry[];
  recentSearches?: string[];
  media?(titleId: string, episodeId?: string): { file: string; subtitles: boolean; durationSec: number };
  downloads?(): DemoDownload[];
  deviceName?: string;
  devices?(): SyncDevice[];
  remote?: RemoteDownload[];
  castDevices?: CastDevice[];
  sessions?(): AdminSession[];
  music?: { recent: string[]; mixes(albums: ById<Album>): RadioMix[]; jamAddTrack: string };
  trackFile?: string;
};
