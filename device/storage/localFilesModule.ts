import type { LocalFilesModule } from "../../src/platform/localFiles/types";
import { deviceKind } from "../kind";
import { askUser } from "./askUser";
import { drivesIn, filesWithin, nameOf, nodeOf, type PlacedFile, uriOf } from "./drives";
import { asBase64, FILM_MS, isFolder, listed, sizeOf } from "./tree";

const NO_ACCESS = Object.assign(new Error("No access"), { code: "E_NO_ACCESS" });

/** Televisions answer the picker's request with an app that only says that there is none. */
const PICKERS = {
  phone: ["com.google.android.documentsui"],
  tablet: ["com.google.android.documentsui"],
  tv: ["com.android.tv.frameworkpackagestubs"],
};

const FOLDERS = ["Movies", "Camera", "Empty", "Blue stick", "Cancel"] as const;

/**
 * Subtitles pass through here too, and get the film's duration like any other file.
 */
const indexed = ({ volume, folder, name, node }: PlacedFile) => ({
  id: `${folder}${name}`,
  name,
  uri: uriOf(volume, folder + name),
  volume,
  relativePath: folder,
  sizeBytes: sizeOf(node),
  durationMs: FILM_MS,
});

/** The device's files, of which `tree.ts` holds a few. */
export const localFilesModule: LocalFilesModule = {
  async listVideos() {
    // Films are objects and texts are strings, so "Notes.txt" ends up in neither list: it is no
    // film and has no ".vtt" ending.
    const files = drivesIn().flatMap(([volume, { content }]) => filesWithin(volume, content));
    return {
      rows: files.filter(({ node }) => typeof node !== "string").map(indexed),
      subtitles: files.filter(({ name }) => name.endsWith(".vtt")).map(indexed),
      volumes: drivesIn().map(([uuid, { label, primary }]) => ({ uuid, label, primary })),
    };
  },
  async listFolder(uri) {
    const folder = nodeOf(uri);
    if (!isFolder(folder)) throw NO_ACCESS;
    const entries = listed(folder).map((entry) => ({ ...entry, uri: `${uri}/${encodeURIComponent(entry.name)}` }));
    return { name: nameOf(uri), entries };
  },
  async pickFolder() {
    const name = await askUser("Choose a folder", FOLDERS);
    if (!name || name === "Cancel") return null;
    // "Blue stick" stands for the folder "Films" on that drive; the other names are folders at the
    // top of the internal storage.
    return { name, uri: name === "Blue stick" ? uriOf("1a2b-3c4d", "Films") : uriOf("external_primary", name) };
  },
  releaseFolder: async () => {},
  pickerApps: async () => PICKERS[deviceKind],
  async readSubtitle(uri) {
    const text = nodeOf(uri);
    if (typeof text !== "string") throw NO_ACCESS;
    return asBase64(text);
  },
};
