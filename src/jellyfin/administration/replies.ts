export type VirtualFolder = { Name?: string; CollectionType?: string; ItemId?: string };

export type InstalledPlugin = { Id: string; Name?: string; Version?: string; Status?: string };

export type PluginPackage = {
  name: string;
  guid?: string;
  versions?: { version?: string; targetAbi?: string; repositoryUrl?: string }[];
};

export type PluginRepository = { Name?: string; Url?: string; Enabled?: boolean };

export type SystemInfo = { Version?: string; ServerName?: string; HasPendingRestart?: boolean };

export type ServerFolder = { Name?: string; Path?: string };

/** Work that the server does by itself or when asked. `Key` tells which. */
export type ScheduledTask = { Key?: string; State?: string; CurrentProgressPercentage?: number };

export type LiveTvSetup = { TunerHosts?: unknown[]; ListingProviders?: unknown[] };

export type ItemCounts = {
  MovieCount?: number;
  SeriesCount?: number;
  AlbumCount?: number;
  SongCount?: number;
  BookCount?: number;
};
