import { execFileSync } from "node:child_process";
import { readFileSync } from "node:fs";

const { version } = JSON.parse(readFileSync(new URL("../package.json", import.meta.url), "utf8"));

const commit = () => {
  try {
    return execFileSync("git", ["rev-parse", "--short", "HEAD"], {
      cwd: import.meta.dirname,
      encoding: "utf8",
      stdio: ["ignore", "pipe", "ignore"],
    }).trim();
  } catch {
    return ""; // a build from an archive has no history
  }
};

/** What the app learns of its build, by the names that stand for it in the code. */
export const buildValues = ({ staticBase = "", tizen = false, development = false }) => ({
  __VELMORIA_VERSION__: version,
  __VELMORIA_COMMIT__: commit(),
  __VELMORIA_DEFAULT_SERVER__: "",
  __VELMORIA_STATIC_BASE__: staticBase,
  __VELMORIA_COMMUNITY_URL__: process.env.VELMORIA_COMMUNITY_URL ?? "",
  __VELMORIA_COMPANION_ID__: process.env.VELMORIA_COMPANION_ID ?? "",
  __VELMORIA_PLUGIN_REPOSITORY__: process.env.VELMORIA_PLUGIN_REPOSITORY ?? "",
  __VELMORIA_TIZEN__: tizen,
  __VELMORIA_DEVELOPMENT__: development,
});
