import { staticFile } from "../../lib/staticFile";

let base = staticFile("art/");
let files: Readonly<Record<string, string>> = {};
let sampleLine = "I told you the last train would wait for us.";

/** Where a picture shipped with the app is loaded from. */
export const asset = (name: string) => base + (files[name] ?? name);

export const setAssetBase = (path: string) => {
  base = path.endsWith("/") ? path : `${path}/`;
};

/** Puts other files in place of some pictures, and if given another line under the previews of subtitle styles. */
export const setAssetOverrides = (overrides: Readonly<Record<string, string>>, line?: string) => {
  files = overrides;
  if (line !== undefined) sampleLine = line;
};

export const sampleSubtitleLine = () => sampleLine;
