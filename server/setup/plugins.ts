/*
 * Plays the part of a media server's plugin administration over HTTP. The handlers share one
 * memory per server state, which holds the repositories, the installed copies of the companion and
 * whether a restart is due. The repositories decide which packages are offered, an installation is
 * accepted only from that offer, and it stays pending until the restart route settles on one
 * version and writes the outcome back into the scene.
 */
import type { PackageInfo, PluginInfo, PluginStatus, RepositoryInfo } from "@jellyfin/sdk/lib/generated-client/models";
import { COMPANION_GUID } from "../../src/lib/companionPlugin";
import { compareVersions } from "../../src/lib/compareVersions";
import { createMemory } from "../createMemory";
import { PLUGIN_VERSION } from "../plugin/version";
import { notFound } from "../request/failures";
import { forAdministrators } from "../request/forAdministrators";
import type { Server } from "../Server";
import type { State } from "../state";

/** Lists the companion plugin. A server that is yet to be set up doesn't know of it. */
export const PLUGIN_REPOSITORY = "https://plugins.velmoria.test/manifest.json";
const JELLYFIN_REPOSITORY = "https://repo.jellyfin.org/files/plugin/manifest.json";

const COMPANION_ID = COMPANION_GUID.replaceAll("-", "");

const repository = (Name: string, Url: string): RepositoryInfo => ({ Name, Url, Enabled: true });

const companion = (Version: string, Status: PluginStatus): PluginInfo => ({
  Name: "Velmoria Companion",
  Version,
  Description: "What a media server lacks for the Velmoria app.",
  Id: COMPANION_ID,
  CanUninstall: true,
  HasImage: false,
  Status,
});

const versionAtStart = { none: undefined, old: "1.2.0.0", current: PLUGIN_VERSION };

/**
 * The scene gives the starting point; from then on the handlers change these fields in place. A
 * scene without the plugin starts with neither its repository nor an installed copy.
 */
const upkeep = createMemory(({ scene }) => {
  const version = versionAtStart[scene.plugin];
  return {
    repositories: [
      repository("Jellyfin Stable", JELLYFIN_REPOSITORY),
      ...(version ? [repository("Velmoria", PLUGIN_REPOSITORY)] : []),
    ],
    companions: version ? [companion(version, "Active")] : [],
    pendingRestart: false,
  };
});

export const isRestartPending = (state: State) => upkeep(state).pendingRestart;

/**
 * The offer hangs on the repository: if it is absent or disabled, the list is empty and an
 * installation ends in 404.
 */
const packagesOf = (repositories: readonly RepositoryInfo[]): PackageInfo[] => {
  const source = repositories.find(({ Url, Enabled }) => Url === PLUGIN_REPOSITORY && Enabled);
  if (!source) return [];
  const version = (number: string) => ({
    version: number,
    VersionNumber: number,
    changelog: `What is new in ${number}`,
    targetAbi: "12.0.0.0",
    sourceUrl: PLUGIN_REPOSITORY.replace("manifest.json", `${number}.zip`),
    repositoryName: source.Name!,
    repositoryUrl: PLUGIN_REPOSITORY,
  });
  return [
    {
      name: "Velmoria Companion",
      description: "What a media server lacks for the Velmoria app.",
      overview: "For the Velmoria app",
      owner: "velmoria",
      category: "General",
      guid: COMPANION_ID,
      versions: [version(PLUGIN_VERSION), version("1.4.0.0")],
    },
  ];
};

/** The server's plugins, where they come from, and the restart that they wait for. */
export const addPlugins = ({ app, state, restart }: Server) => {
  const route = { preHandler: forAdministrators } as const;

  app.get("/Plugins", route, async () => upkeep(state).companions);
  app.get("/Packages", route, async () => packagesOf(upkeep(state).repositories));
  app.get("/Repositories", route, async () => upkeep(state).repositories);
  app.post("/Repositories", route, async (request, reply) => {
    // The body replaces the whole list, so a repository that it leaves out is gone.
    upkeep(state).repositories = request.body as RepositoryInfo[];
    return reply.code(204).send();
  });

  app.post("/Packages/Installed/:name", route, async ({ fields, params }, reply) => {
    const memory = upkeep(state);
    const { name } = params as { name: string };
    const wanted = fields.text("version") ?? PLUGIN_VERSION;
    const known = packagesOf(memory.repositories).find((one) => one.name === name);
    if (!known?.versions?.some(({ version }) => version === wanted)) throw notFound();
    // Copies installed earlier stay listed beside the new one until the restart drops them.
    const replaced = memory.companions.map((one) => ({ ...one, Status: "Superseded" as const }));
    memory.companions = [companion(wanted, "Restart"), ...replaced];
    memory.pendingRestart = true;
    return reply.code(204).send();
  });

  app.post("/System/Restart", route, async (_request, reply) => {
    const memory = upkeep(state);
    // Sorting works on a copy because sort changes its array. The swapped arguments put the
    // highest version first, whichever was installed last.
    const [newest] = [...memory.companions].sort((one, other) => compareVersions(other.Version!, one.Version!));
    if (newest) {
      memory.companions = [{ ...newest, Status: "Active" }];
      state.scene.plugin = newest.Version === PLUGIN_VERSION ? "current" : "old";
    }
    memory.pendingRestart = false;
    // The reply goes out before the server goes away, or the client would see a broken connection
    // instead of 204.
    await reply.code(204).send();
    restart({ ms: state.ways.restartMs });
  });
};
