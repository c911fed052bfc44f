import type { SendRequest, ServerAdministration } from "../JellyfinClient";
import { jsonInit } from "../request/jsonInit";
import { serverPath, withQuery } from "../request/serverPath";

const TIMEOUT_MS = 30_000;
/** The server asks its package repositories on the internet. */
const PACKAGES_TIMEOUT_MS = 60_000;
const QUICK_TIMEOUT_MS = 20_000;

export const createServerAdministration = (request: SendRequest): ServerAdministration => {
  const read = <Reply>(path: string, timeoutMs = TIMEOUT_MS) => request<Reply>(path, undefined, timeoutMs);

  /** Reads the reply as text, since writes are answered with anything. */
  const post = async (path: string, body?: unknown) => {
    await request(path, body === undefined ? { method: "POST" } : jsonInit(body), TIMEOUT_MS, "text");
  };

  return {
    getPlugins: () => read("/Plugins"),
    getPackages: () => read("/Packages", PACKAGES_TIMEOUT_MS),
    getRepositories: () => read("/Repositories"),
    setRepositories: (repositories) => post("/Repositories", repositories),
    installPackage: async ({ name, guid, version, repositoryUrl }) =>
      post(withQuery(serverPath`/Packages/Installed/${name}`, { assemblyGuid: guid, version, repositoryUrl })),
    getSystemInfo: (timeoutMs = QUICK_TIMEOUT_MS) => read("/System/Info", timeoutMs),
    restartServer: () => post("/System/Restart"),
    getFolders: (path) =>
      read(withQuery("/Environment/DirectoryContents", { path, includeDirectories: true, includeFiles: false })),
    getDrives: () => read("/Environment/Drives"),
    getLiveTvSetup: () => read("/System/Configuration/livetv"),
    getItemCounts: () => read("/Items/Counts"),
    createLibrary: ({ name, collectionType, path }) =>
      // In the query, a folder with a comma in its name would be two.
      post(withQuery("/Library/VirtualFolders", { name, collectionType, refreshLibrary: true }), {
        LibraryOptions: { EnableRealtimeMonitor: true, PathInfos: [{ Path: path }] },
      }),
    scanLibraries: () => post("/Library/Refresh"),
    getTasks: () => read("/ScheduledTasks"),
    getAllSessions: () => read("/Sessions?ActiveWithinSeconds=960", QUICK_TIMEOUT_MS),
  };
};
