import type { JellyfinClient } from "../../../../jellyfin/createJellyfinClient";
import { errorStatus, JellyfinTimeoutError } from "../../../../jellyfin/errors";
import { compareVersions } from "../../../../lib/compareVersions";
import { isCompanion, newestCompanion } from "../facts/companionBuilds";
import { waitUntil } from "./waitUntil";

const LISTED = { limitMs: 120_000, everyMs: 1500 };

/** The server answers so, or not in time, when one of its repositories doesn't answer itself. */
const readPackages = async (client: JellyfinClient) => {
  try {
    return await client.getPackages();
  } catch (error) {
    if (!(error instanceof JellyfinTimeoutError) && errorStatus(error) !== 500) throw error;
    throw new Error(
      "One of Jellyfin's plugin repositories doesn't answer. Take it out in Jellyfin's Dashboard → Plugins, or try again later.",
    );
  }
};

/** What only a further repository may list. One that doesn't is taken out again: the server would ask it ever after. */
const findIn = async <Build>(client: JellyfinClient, url: string, findBuild: () => Promise<Build>) => {
  const repositories = await client.getRepositories();
  const known = repositories.find(({ Url }) => Url === url);
  if (known?.Enabled) return findBuild();
  await client.setRepositories(
    known
      ? repositories.map((one) => (one === known ? { ...one, Enabled: true } : one))
      : [...repositories, { Name: "Velmoria", Url: url, Enabled: true }],
  );
  let build: Build | undefined;
  try {
    build = await findBuild();
    return build;
  } finally {
    if (!build) await client.setRepositories(repositories).catch(() => {});
  }
};

/** Has the server install the newest release that fits it. A restart has to follow. */
export const installCompanion = async (client: JellyfinClient, repositoryUrl: string) => {
  const { Version: serverVersion = "" } = await client.getSystemInfo();
  const findBuild = async () => newestCompanion(await readPackages(client), serverVersion);

  let build = await findBuild();
  if (build === undefined && repositoryUrl) build = await findIn(client, repositoryUrl, findBuild);
  if (build === undefined && !repositoryUrl) {
    throw new Error(
      `None of Jellyfin's plugin repositories has Companion for Jellyfin ${serverVersion}. Add the one that has it in Jellyfin's Dashboard → Plugins, or as "pluginRepository" in this app's config.js.`,
    );
  }
  const noBuild = `No Companion build for Jellyfin ${serverVersion} yet.`;
  if (build === null) throw new Error(noBuild);
  if (!build) {
    // Servers leave out what doesn't fit them, so that both causes look the same.
    throw new Error(
      `Jellyfin couldn't read the Velmoria plugin repository. Check that the server can reach the internet, then try again. If it can: ${noBuild}`,
    );
  }

  const { version } = build;
  try {
    await client.installPackage(build);
  } catch (error) {
    if (errorStatus(error) === 500) {
      throw new Error("Jellyfin couldn't download or unpack Companion. Its log says why.");
    }
    // It answers after the download, and goes on with that when nobody waits any more.
    if (!(error instanceof JellyfinTimeoutError)) throw error;
  }
  const isListed = async () =>
    (await client.getPlugins()).some((one) => isCompanion(one) && compareVersions(one.Version ?? "", version) === 0);
  if (await waitUntil(isListed, LISTED)) return { version };
  throw new Error("Jellyfin hasn't finished installing Companion. Check again in a moment.");
};
