import { spawnSync } from "node:child_process";
import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";

const onPath = (name) =>
  (process.env.PATH ?? "")
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find((file) => {
      try {
        accessSync(file, constants.X_OK);
        return true;
      } catch {
        return false;
      }
    });

/** The Chromium of the setting VELMORIA_CHROMIUM, or one on the PATH. */
export const findChromium = () =>
  process.env.VELMORIA_CHROMIUM ||
  ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"].map(onPath).find(Boolean);

export const findFfmpeg = () => onPath("ffmpeg");

/** The system's own Python, where its Qt has a browser: Debian's is as old as that of televisions of 2022. */
export const findOldBrowser = () => {
  const python = "/usr/bin/python3";
  const { status } = spawnSync(python, ["-c", "import PyQt5.QtWebEngineWidgets"], { stdio: "ignore" });
  return status === 0 ? python : undefined;
};

/** Looks for a program, and lets the system's package manager bring it where that is allowed. */
export const ensureProgram = (find, packageName) => {
  const found = find();
  if (found || process.getuid?.() !== 0 || !onPath("apt-get")) return found;
  console.log(`Installing ${packageName}…`);
  const env = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
  spawnSync("apt-get", ["update"], { stdio: "ignore", env });
  spawnSync("apt-get", ["install", "-y", packageName], { stdio: "ignore", env });
  return find();
};
