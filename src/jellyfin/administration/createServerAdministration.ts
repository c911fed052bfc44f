import type { JellyfinSession } from "../replies";
import type { Connection } from "../request/createConnection";
import { jsonInit } from "../request/jsonInit";
import { serverPath, withQuery } from "../request/serverPath";
import type {
  InstalledPlugin,
  ItemCounts,
  LiveTvSetup,
  PluginPackage,
  PluginRepository,
  ScheduledTask,
  ServerFolder,
  SystemInfo,
} from "./replies";

type PackageInstallation = { name: string; guid: string; version: string; repositoryUrl: string };

type NewLibrary = { name: string; collectionType: string; path: string };

const TIMEOUT_MS = 30_000;
/** The server asks its package repositories on the internet. */
const PACKAGES_TIMEOUT_MS = 60_000;
const QUICK_TIMEOUT_MS = 20_000;

export const createServerAdministration = ({ request }: Connection) => {
  const read = <Reply>(path: string, timeoutMs = TIMEOUT_MS) => request<Reply>(path, undefined, timeoutMs);

  /** Reads the reply as text, since writes are answered with anything. */
  const post = async (path: string, body?: unknown) => {
    await request(path, body === undefined ? { method: "POST" } : jsonInit(body), TIMEOUT_MS, "text");
  };

  return {
    getPlugins: () => read<InstalledPlugin[]>("/Plugins"),
    getPackages: () => read<PluginPackage[]>("/Packages", PACKAGES_TIMEOUT_MS),
    getRepositories: () => read<PluginRepository[]>("/Repositories"),
    /** Replaces the whole list. */
    setRepositories: (repositories: PluginRepository[]) => post("/Repositories", repositories),
    installPackage: async ({ name, guid, version, repositoryUrl }: PackageInstallation) =>
      post(withQuery(serverPath`/Packages/Installed/${name}`, { assemblyGuid: guid, version, repositoryUrl })),
    getSystemInfo: (timeoutMs = QUICK_TIMEOUT_MS) => read<SystemInfo>("/System/Info", timeoutMs),
    restartServer: () => post("/System/Restart"),
    getFolders: (path: string) =>
      read<ServerFolder[]>(
        withQuery("/Environment/DirectoryContents", { path, includeDirectories: true, includeFiles: false }),
      ),
    getDrives: () => read<ServerFolder[]>("/Environment/Drives"),
    getLiveTvSetup: () => read<LiveTvSetup>("/System/Configuration/livetv"),
    getItemCounts: () => read<ItemCounts>("/Items/Counts"),
    createLibrary: ({ name, collectionType, path }: NewLibrary) =>
      // In the query, a folder with a comma in its name would be two.
      post(withQuery("/Library/VirtualFolders", { name, collectionType, refreshLibrary: true }), {
        LibraryOptions: { EnableRealtimeMonitor: true, PathInfos: [{ Path: path }] },
      }),
    scanLibraries: () => post("/Library/Refresh"),
    getTasks: () => read<ScheduledTask[]>("/ScheduledTasks"),
    /** Of all users, active within the last 16 minutes. */
    getAllSessions: () => read<JellyfinSession[]>("/Sessions?ActiveWithinSeconds=960", QUICK_TIMEOUT_MS),
  };
};
