/*
 * Gathers what setup needs to know about a Jellyfin server into one JellyfinFacts object.
 * readJellyfinFacts sends its requests side by side. System info, folders, counts and plugins are
 * required, and a failure of one rejects the whole; books, live TV and packages turn into
 * undefined instead.
 */
import type { JellyfinClient } from "../../../../jellyfin/createJellyfinClient";
import { within } from "../../../../lib/within";
import type { JellyfinFacts } from "../../../../source/contract/serverSetup";
import { installedCompanion, isCompanion, newestCompanion } from "./companionBuilds";

/** The server asks its plugin repositories on the internet, and one that doesn't answer holds it up for minutes. */
const PACKAGES_WAIT_MS = 10_000;

/** After an update, the release that it replaces runs on until the restart. */
const RUNNING = ["Active", "Superseded"];

const unlessItFails = <Answer, Instead>(answer: Promise<Answer>, instead: Instead) => answer.catch(() => instead);

/** The server's own count of books leaves out those that are listened to. */
const countBooks = async (client: JellyfinClient, userId: string) => {
  // A limit of 0 asks for no items, as just the total is used.
  const books = { userId, itemScope: "global", recursive: true, includeItemTypes: "Book,AudioBook", limit: 0 } as const;
  return (await client.getItems(books)).TotalRecordCount;
};

const readLiveTv = async (client: JellyfinClient, userId: string) => {
  const [{ TunerHosts, ListingProviders }, { TotalRecordCount = 0 }] = await Promise.all([
    client.getLiveTvSetup(),
    client.getLiveTvChannels(userId, { limit: 1, addCurrentProgram: false, lean: true }),
  ]);
  return { tuners: TunerHosts?.length ?? 0, guides: ListingProviders?.length ?? 0, channels: TotalRecordCount };
};

export const readJellyfinFacts = async (client: JellyfinClient, userId: string): Promise<JellyfinFacts> => {
  // The answers come back in the order of this list, whatever finishes first, so the names on the
  // left must keep step with the calls.
  const [info, folders, counts, books, liveTv, plugins, packages] = await Promise.all([
    client.getSystemInfo(),
    client.getVirtualFolders(),
    client.getItemCounts(),
    unlessItFails(countBooks(client, userId), undefined),
    unlessItFails(readLiveTv(client, userId), undefined),
    client.getPlugins(),
    unlessItFails(within(PACKAGES_WAIT_MS, client.getPackages()), undefined),
  ]);
  const version = info.Version ?? "";
  const installed = installedCompanion(plugins);
  // books falls back to the server's own count when the separate count failed, but a counted 0
  // stands. running looks at the companion's entries together, not just the newest: with 1.1
  // waiting for a restart beside a superseded 1.0, installed is 1.1 and running is true. newest is
  // undefined when the packages couldn't be read or hold no companion, and null when no build
  // fits.
  return {
    version,
    pendingRestart: info.HasPendingRestart === true,
    libraries: folders.map(({ Name = "", CollectionType = "" }) => ({
      name: Name,
      type: CollectionType.toLowerCase(),
    })),
    counts: {
      movies: counts.MovieCount ?? 0,
      shows: counts.SeriesCount ?? 0,
      albums: counts.AlbumCount ?? 0,
      songs: counts.SongCount ?? 0,
      books: books ?? counts.BookCount ?? 0,
    },
    liveTv,
    companion: {
      installed: installed ? { version: installed.Version ?? "", status: installed.Status ?? "Active" } : null,
      running: plugins.some((plugin) => isCompanion(plugin) && RUNNING.includes(plugin.Status ?? "Active")),
      newest: packages && newestCompanion(packages, version),
    },
  };
};
