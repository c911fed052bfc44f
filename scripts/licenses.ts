import { readdirSync, readFileSync } from "node:fs";
import { join, resolve } from "node:path";
import type { Plugin } from "vite";

/** The folder of the package that a module belongs to, wherever it is installed. */
const PACKAGE = /^(?:.*\/)?node_modules\/(?:@[^/]+\/)?[^/]+(?=\/)/;

/** Shapes that were taken over from a library as they are. */
const copiedIcons = {
  name: "lucide",
  version: "1.94.0",
  license: "ISC",
  repository: "https://github.com/lucide-icons/lucide",
  text: readFileSync(new URL("../src/ui/icons/LICENSE", import.meta.url), "utf8"),
};

const ON_GITHUB = /^(?:.*github(?:\.com)?[/:])?([\w.-]+\/[\w.-]+?)(?:\.git)?$/;

/** Packages name their repository in many ways; a browser opens one. */
const sourcePage = (repository?: string | { url?: string }) => {
  const address = typeof repository === "string" ? repository : repository?.url;
  const found = ON_GITHUB.exec(address ?? "");
  return found ? `https://github.com/${found[1]}` : undefined;
};

const licenseOf = (folder: string) => {
  const { name, version, license, repository } = JSON.parse(readFileSync(join(folder, "package.json"), "utf8"));
  const file = readdirSync(folder).find((entry) => /^(licen[sc]e|copying)(\.\w+)?$/i.test(entry));
  return {
    name,
    version,
    license: license?.type ?? license ?? "See its source page",
    repository: sourcePage(repository),
    text: file && readFileSync(join(folder, file), "utf8"),
  };
};

/**
 * Tells which packages a build contains, with their licenses. `others` names those that reach the build beside its
 * modules.
 */
export const licenses = (others: string[]): Plugin => ({
  name: "licenses",
  apply: "build",
  generateBundle(_options, bundle) {
    const files = Object.values(bundle).flatMap((file) =>
      file.type === "chunk" ? file.moduleIds : file.originalFileNames,
    );
    const packages = [...files, ...others.map((name) => `node_modules/${name}/`)]
      .map((file) => PACKAGE.exec(file.replace(/^\0/, ""))?.[0])
      .filter((folder) => folder !== undefined)
      .map((folder) => resolve(import.meta.dirname, "..", folder));
    const list = [copiedIcons, ...[...new Set(packages)].map(licenseOf)];
    list.sort((one, other) => one.name.localeCompare(other.name, "en"));
    this.emitFile({ type: "asset", fileName: "licenses.json", source: JSON.stringify(list) });
  },
});
