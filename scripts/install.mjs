import { spawnSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, lstatSync, readFileSync, writeFileSync } from "node:fs";

const STAMP = "node_modules/.velmoria-installed";

const numbersIn = (version) => version.match(/\d+/g).map(Number);

/** An older Node would install everything, and then fail with a word that tells nobody why. */
const requireNode = () => {
  const { engines } = JSON.parse(readFileSync("package.json", "utf8"));
  const [major, minor] = numbersIn(process.versions.node);
  const isTaken = engines.node.split("||").some((range) => {
    const [leastMajor, leastMinor] = numbersIn(range);
    const isLater = range.includes(">=") && major > leastMajor;
    return isLater || (major === leastMajor && minor >= leastMinor);
  });
  if (isTaken) return;
  console.error(`This needs Node ${engines.node}. Yours is ${process.versions.node}.`);
  process.exit(1);
};

/** Installs the project's packages when they are missing or no longer those of the lock file. */
export const ensureInstalled = () => {
  requireNode();
  // A linked folder belongs to another checkout, which keeps it as it needs it.
  if (lstatSync("node_modules", { throwIfNoEntry: false })?.isSymbolicLink()) return;
  const wanted = createHash("sha256").update(readFileSync("package-lock.json")).digest("hex");
  if (existsSync(STAMP) && readFileSync(STAMP, "utf8") === wanted) return;
  console.log("Installing packages…");
  run("npm", ["ci", "--prefer-offline", "--no-audit", "--no-fund", "--loglevel=error"]);
  writeFileSync(STAMP, wanted);
};

/** Runs a command in this terminal; ends the script with its exit code when it fails. */
export const run = (command, args, env = {}) => {
  const { status, error } = spawnSync(command, args, {
    stdio: "inherit",
    shell: process.platform === "win32",
    env: { ...process.env, ...env },
  });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
};
