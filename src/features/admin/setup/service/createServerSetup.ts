/*
 * Puts together what the setup page can ask of a server: its state, the plugin's installation,
 * libraries, folders, scans and restarts. Client and session are taken from the context at each
 * call, so nothing here holds on to a server. A check reads Jellyfin's own facts first, asks the
 * companion plugin if it runs, and keeps the result on the device for `kept` to show at the next
 * visit. A server that is back and an answered change both have the capabilities read anew.
 */
import { errorStatus } from "../../../../jellyfin/errors";
import type { JellyfinSession, LiveTvTimers } from "../../../../jellyfin/replies";
import { failureReason } from "../../../../lib/failureReason";
import type { DeviceStorage } from "../../../../platform/storage/types";
import type { CompanionAnswer, ServerSetup, SetupSnapshot } from "../../../../source/contract/serverSetup";
import type { SourceContext } from "../../../../source/SourceContext";
import { mapJellyfinSessions } from "../../sessions/mapJellyfinSessions";
import { readJellyfinFacts } from "../facts/readJellyfinFacts";
import { LIBRARY_KINDS, libraryName } from "../libraries/kinds";
import { libraryProblem } from "../libraries/libraryProblem";
import { companionFeatures } from "../verdicts/parseFeatures";
import { applyFix } from "./applyFix";
import { createKeptSetup } from "./createKeptSetup";
import { createRestart } from "./createRestart";
import { createSetupPrefs } from "./createSetupPrefs";
import { installCompanion } from "./installCompanion";

type ServerSetupOptions = {
  storage: () => DeviceStorage;
  /** Asks the server anew what its companion plugin offers. */
  refreshCapabilities: (serverUrl: string) => Promise<unknown>;
  /** Where the plugin's releases are listed; empty in an app that knows of no such place. */
  repositoryUrl: string;
};

/** The server's word for its scan of all libraries. */
const SCAN_TASK = "RefreshLibrary";

/**
 * "D:\" passes and "/" doesn't, so a server without drive letters is left with no drives. A
 * missing path counts as no drive.
 */
const isDrive = ({ Path = "" }) => /^[a-z]:/i.test(Path);

export const createServerSetup = (
  context: SourceContext,
  { storage, refreshCapabilities, repositoryUrl }: ServerSetupOptions,
): ServerSetup => {
  const kept = createKeptSetup(storage);
  // Nobody waits for this, and a failure is dropped, so neither a restart nor a fix fails because
  // of it.
  const learnCapabilities = () => void refreshCapabilities(context.session().serverUrl).catch(() => {});

  const askCompanion = async (): Promise<CompanionAnswer> => {
    try {
      return { state: "ok", features: companionFeatures(await context.client().pluginCall("/Setup")) };
    } catch (error) {
      const status = errorStatus(error);
      // The server answers but knows no such path, which is told apart from a plugin that fails.
      if (status === 404) return { state: "old" };
      return { state: "failed", message: status ? `error ${status}.` : `${failureReason(error)}.` };
    }
  };

  return {
    ...createSetupPrefs(context),
    ...createRestart({ client: context.client, onBack: learnCapabilities }),

    kept: async () => kept.read(context.session().serverUrl),

    async check() {
      // Taken before the first wait, so that the snapshot is kept under the server the check began
      // with.
      const { serverUrl, userId } = context.session();
      // If this fails the whole check fails, and the snapshot kept earlier stays as it was. A
      // failing plugin, in contrast, becomes part of the snapshot.
      const jellyfin = await readJellyfinFacts(context.client(), userId);
      const companion: CompanionAnswer = jellyfin.companion.running ? await askCompanion() : { state: "not-asked" };
      const snapshot: SetupSnapshot = { jellyfin, companion, checkedAt: Date.now() };
      await kept.write(serverUrl, snapshot);
      return snapshot;
    },

    installCompanion: async () => installCompanion(context.client(), repositoryUrl),

    async inUse() {
      const client = context.client();
      // Of somebody who watches a channel, the server tells only that it's converted.
      const isWatching = ({ NowPlayingItem, TranscodingInfo }: JellyfinSession) => NowPlayingItem ?? TranscodingInfo;
      const [sessions, { Items: timers = [] }] = await Promise.all([
        client.getAllSessions(),
        // Live TV may be closed to this administrator, or in need of the restart itself.
        client.getLiveTvTimers().catch((): LiveTvTimers => ({})),
      ]);
      // The set counts names, so one person on two devices is one.
      return {
        people: new Set(mapJellyfinSessions(sessions.filter(isWatching)).map(({ user }) => user)).size,
        recordings: timers.filter(({ Status }) => Status === "InProgress").length,
      };
    },

    async folders(path) {
      const client = context.client();
      // On Windows, folders begin at several places.
      const drives = path === "/" ? (await client.getDrives().catch(() => [])).filter(isDrive) : [];
      // Drives stand in for the root's folders. When reading them fails, the list is empty and the
      // root itself is read.
      const folders = drives.length > 0 ? drives : await client.getFolders(path);
      return folders.map(({ Name = "", Path = "" }) => ({ name: Name, path: Path }));
    },

    scan: async () => context.client().scanLibraries(),

    async scanProgress() {
      const scan = (await context.client().getTasks()).find(({ Key }) => Key === SCAN_TASK);
      // Null means that no scan is running. Otherwise it is a share from 0 to 1: 45 percent
      // becomes 0.45, and a scan without a percentage yet is 0.
      return !scan || scan.State === "Idle" ? null : (scan.CurrentProgressPercentage ?? 0) / 100;
    },

    async createLibrary({ kind, path }) {
      const client = context.client();
      try {
        // Read within the `try`, so a failure here is told in the same sentences as a refused
        // library. With "Movies" taken, the new one is called "Movies 2".
        const taken = (await client.getVirtualFolders()).map(({ Name = "" }) => Name);
        await client.createLibrary({
          name: libraryName(kind, taken),
          collectionType: LIBRARY_KINDS[kind].type,
          path,
        });
      } catch (error) {
        throw new Error(libraryProblem(error));
      }
    },

    async applyFix(feature, changes) {
      const answer = await applyFix(context.client(), feature, changes);
      // Comes after a refusal too, since that is returned as an answer; a thrown error skips it.
      learnCapabilities();
      return answer;
    },
  };
};
